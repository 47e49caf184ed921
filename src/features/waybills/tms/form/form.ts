// A TMS waybill while it is written: one record for both steps. Figures are texts as typed, in tonnes and kilometres.
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import type { ImageUploadItem } from '@/features/pictures/fields/useImageList'
import { SIDES } from '@/features/places/address/address'
import { formatDate } from '@/utils/dates'
import { newFees, type TmsFees } from '../../fees/fees'
import { newGoodsRow, type Measures, type TmsGoodsRow } from './goods'
import { newStop, type TmsStop } from './stops'

/** What is left of a carrier order, in its own unit. */
export interface OrderRest {
  goodsId: string
  unitName: string
  remainQuantity: number
}

export type Origin =
  | { scene: 'manual' | 'resend' }
  | { scene: 'carrier'; order: OrderRest }
  | { scene: 'edit'; waybillId: string; stored: TmsWaybillDetail }

export interface Named {
  id: string
  name: string
}

/** One of the company's common lines. */
export interface TmsLine extends Named {
  takeUpTime?: number | string
}

export interface TmsDriver {
  /** Of the driver's record with the company: the same person may have several. */
  relationId: string
  code: string
  userId: string
  name: string
  phone: string
  idCardNo: string
}

export interface TmsVehicle {
  code: string
  plateNo: string
  plateColor: string
  type: string
}

export interface Capacity {
  driver?: TmsDriver
  vehicle?: TmsVehicle
  trailer?: TmsVehicle
  carrier?: Named
  isVisibleToDriver: boolean
  /** 司机成本票, as the switch stands. */
  invoicesDriverCosts: boolean
}

/** Stands for an id that the platform hasn't told. */
export const UNTOLD_ID = 'detail'

export interface TransportPhoto extends ImageUploadItem {
  /** Of one that the waybill already has. */
  attachmentId?: string
}

/** What happened at loading, or at unloading. */
export interface Handling {
  time: string
  weight: string
  photos: TransportPhoto[]
  /** One at most. */
  tickets: TransportPhoto[]
}

export interface Transport {
  load: Handling
  unload: Handling
  signTime: string
}

export interface TmsWaybillForm {
  origin: Origin
  /** At least two; all loading comes before all unloading. */
  stops: TmsStop[]
  /** The line that the stops follow. */
  line?: TmsLine
  lineMileage: string
  /** The road over all stops, in metres. */
  transportMileage?: number
  alias: string
  customer?: Named
  handler?: Named
  openingTime: string
  orgId: string
  orgName: string
  goods: TmsGoodsRow[]
  /** The totals of the waybill that this one comes from. Each counts until its measure is typed in a row. */
  storedTotals: Partial<Measures>
  pricingMethod: string
  fees: TmsFees
  capacity: Capacity
  transport: Transport
  remark: string
}

const newHandling = (): Handling => ({ time: '', weight: '', photos: [], tickets: [] })

export const newTransport = (): Transport => ({ load: newHandling(), unload: newHandling(), signTime: '' })

export const newTmsForm = (given: Partial<TmsWaybillForm> = {}): TmsWaybillForm => ({
  origin: { scene: 'manual' },
  stops: SIDES.map(side => newStop(side)),
  lineMileage: '',
  alias: '',
  openingTime: formatDate(new Date()),
  orgId: '',
  orgName: '',
  goods: [newGoodsRow()],
  storedTotals: {},
  pricingMethod: '10',
  fees: newFees(),
  capacity: { isVisibleToDriver: true, invoicesDriverCosts: false },
  transport: newTransport(),
  remark: '',
  ...given,
})

export const editedIdOf = ({ origin }: TmsWaybillForm) =>
  origin.scene === 'edit' ? origin.waybillId : undefined

export const orderOf = ({ origin }: TmsWaybillForm) => (origin.scene === 'carrier' ? origin.order : undefined)

export const PAGE_LABELS = {
  manual: '创建TMS运单',
  carrier: '创建TMS运单',
  resend: 'TMS运单再发一单',
  edit: '修改TMS运单',
}

export const titleOf = (scene: Origin['scene']) => PAGE_LABELS[scene === 'edit' ? 'edit' : 'manual']
