// The terms of a shipment, which travel with it from the form to the receipt. Each is typed as the form keeps it.
import { codes } from './codes'

/** A special invoice comes through a network main body. */
export const InvoiceType = codes({ SPECIAL: [20, '开专票'], NONE: [10, '不开票'] })
export const EnquiryType = codes({ FIXED: ['20', '一口价'], BARGAIN: ['10', '议价'] })
export const EnquiryRange = codes({
  PUBLIC: ['10', '全平台'],
  DESIGNATED: ['20', '指定'],
  GOODS_CODE: ['30', '熟车'],
})
/** Who is looked for; the platform's `publishMainBodyType`. */
export const CapacityType = codes({ DRIVER: ['10', '找司机'], CARRIER: ['20', '找承运商'] })
/** Entrusted goods are left to the platform's dispatch. */
export const EntrustType = codes({ OWN: [10, '自主找车'], ENTRUSTED: [20, '委托找车'] })
/** Whether a price holds the price difference, which is the tax. */
export const PriceDifferenceType = codes({ EXCLUSIVE: [10, '不含税'], INCLUSIVE: [20, '含税'] })
/** What a price is for. A company has its own list and words; these serve for figures that come without it. */
export const PricingUnit = codes({
  TONNE: ['10', '吨'],
  CONTAINER: ['20', '柜'],
  VEHICLE: ['30', '车'],
  CUBIC_METRE: ['40', '方'],
  WAGON: ['50', '节'],
  KILOGRAM: ['60', '公斤'],
  BAR: ['70', '根'],
  PIECE: ['80', '件'],
  BOX: ['110', '箱'],
})
/** The dictionary "transport_type" knows more of them, and has the last word on their names. */
export const TransportType = codes({
  ROAD: ['3', '公路运输'],
  RAIL: ['4', '铁路运输'],
  WATER: ['5', '水路运输'],
  MULTIMODAL: ['7', '多式联运'],
})
/** Whether one company sees to the whole transport. */
export const FullProcessFlag = codes({ YES: [10, '是'], NO: [20, '否'] })
/** Whether all drivers of the platform find the goods in their hall; its `plfDriverReceiveFlag`. */
export const GoodsHall = { SHOWN: 10, HIDDEN: 20 } as const
/** Whether a carrier has to report where their vehicles are. */
export const TrackService = { NEEDED: 10, NONE: 20 } as const

export const Switch = { ON: '1', OFF: '0' } as const
/** Whether an amount is payable after loading. It reads the other way round than a switch. */
export const Advance = { DUE: '0', NONE: '1' } as const
/** What comes off every freight: an amount, or per cent. */
export const FixDeductType = { NONE: 0, AMOUNT: 1, RATIO: 2 } as const
/** How much may be lost on the road for free: per mille, or kilograms a vehicle. */
export const LossDeductType = { NONE: '0', RATIO: '1', WEIGHT: '2' } as const
/** What the driver has to mail back before the rest of their freight is paid. */
export const ReceiptType = codes({
  NONE: ['11', '无需回单'],
  SIGNED_COPY: ['31', '签单返回'],
  ORIGINAL: ['21', '原件返回'],
})

/** Loading and unloading: done at some of several stops. */
export const WaybillStatus = codes({
  CREATED: ['100', '待确认', 'brand'],
  ACCEPTED: ['120', '已确认', 'brand'],
  LOADING: ['316', '装货中', 'brand'],
  LOADED: ['410', '已装货', 'brand'],
  UNLOADING: ['416', '卸货中', 'brand'],
  UNLOADED: ['420', '已卸货', 'brand'],
  SIGNED: ['500', '已签收', 'success'],
  CANCELLING: ['535', '取消中', 'danger'],
  CANCELLED: ['540', '已取消', 'quiet'],
})
