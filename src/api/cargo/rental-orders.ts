import { post } from '@/service'
import type { PageQuery } from '@/service/paging'

/** How the company pays for the vehicles that it rents. */
export const RentBuyMethod = { FULL_PAY: 1, FINANCE_SERVICE: 2 } as const
export type RentBuyMethod = (typeof RentBuyMethod)[keyof typeof RentBuyMethod]

export interface RentalOrder {
  subOrderNo: string
  vehModelName?: string
  vin?: string
  plateNo?: string
  /** The steps in their order. */
  stateInfos?: { stateDesc: string; stateTime?: string; finished: boolean }[]
}

/** `custCertNo` is the company's social credit code, `custType` 2 a company. */
export const listRentalOrders = post<
  PageQuery<{ buyMtd: RentBuyMethod; custCertNo: string; custType: 2 }>,
  RentalOrder[] | null
>('fourPl', '/jwb-orch-platform/order/list-sub-vehicle-detail')
