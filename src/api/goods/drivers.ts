import { post } from '@/service'
import type { AssignedDriver } from './goods-source-types'

/** The drivers chosen for a goods source who can still be taken back. */
export const cancelAssignDriverPageQuery = post<
  { goodsId: string; designatedType: '10'; driverNameOrPhoneNumber?: string },
  AssignedDriver[]
>('shipper', '/goods-supplier/query-cancelable-drivers')

/** True when all were taken back, else the ids of those who were and those who weren't. */
export const cancelGoodsSourceDriver = post<
  { goodsId: string; driverIds: string[] },
  true | { cancelResult?: boolean; cancelableDriverList?: string[]; nonCancelableDriverList?: string[] }
>('shipper', '/goods-source-assign/cancel-goods-source-driver')
