import type { WaybillEnds } from '@/api/waybills/waybill-addresses'
import { APP_CONSTANTS } from '@/configs/app-constants'
import { post } from '@/service'

type Of<Fields> = Fields & { waybillId: string }
type Side = 'load' | 'unload'
type Coordinate = `${'departure' | 'destination'}${'Lat' | 'Lng'}`

/** Both ends, and the way between them in metres. */
export type DestinationCommand = Of<
  Omit<WaybillEnds, Coordinate> & Partial<Record<Coordinate | 'transportMileage', number>>
>

export interface AttachmentCommandItem {
  /** A new photo has its address for an id. */
  attachmentId: string
  attachmentType: string
  attachmentUrl: string
  /** Its place among the node's photos. */
  attachmentNo?: number
  busId: string
  name: string
  waybillId: string
  waybillAttachmentStatus: '1'
  watermarkTime?: string
}

/** What is left out stays as it is. */
export interface WaybillModification {
  waybillId: string
  /** Without the price difference. */
  unitPrice: number
  aliasCommand: Of<{ goodsAlias: string; waybillAlias: string; remark: string }>
  destinationCommand?: DestinationCommand
  waybillLoadTimeCommand: Of<Partial<Record<`${Side}Time`, string>>>
  /** In tonnes, though the platform tells them in kg. */
  waybillWeightCommand: Of<Partial<Record<`${Side}${'Weight' | 'RoughWeight' | 'Quantity'}`, number>>>
  attachmentCommand?: Of<
    Record<`${'load' | 'unLoad'}${'Insert' | 'Delete'}Attachment`, AttachmentCommandItem[]>
  >
}

const update = post<WaybillModification & { sysType: string }>(
  'shipper',
  '/waybill-opt/update-waybill-info',
  {
    urlPrefix: '/rdk-waybill',
    refusalText: '修改失败，请重试',
  },
)

export const saveWaybillModification = (modification: WaybillModification) =>
  update({ ...modification, sysType: APP_CONSTANTS.sysType })
