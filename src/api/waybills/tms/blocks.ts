// The blocks of a TMS waybill, as it is sent and as it is told. Distances are metres, times "YYYY-MM-DD HH:mm:ss".

type Figure = number | string

export interface TmsBase {
  alias?: string
  waybillAlias?: string
  customerId?: string
  customerName?: string
  carrierBelongOrgId?: string
  handlerId?: string
  /** Their name. */
  handler?: string
  openingTime?: string
  lineMileage?: Figure
}

/** One end of a way as the transport management spells it: "departureCityName", "destinationDetail" … */
export type TmsPlace<End extends string> = Partial<Record<`${End}${TmsPlaceField}`, string>>
type TmsPlaceField =
  | `${'Province' | 'City' | 'Area'}${'Code' | 'Name'}`
  | `Contacts${'Name' | 'Phone'}`
  | 'AddrId'
  | 'ShortName'
  | 'Detail'
  | 'Lng'
  | 'Lat'

type Departure = TmsPlace<'departure'> & { estDepartureStartTime?: string; estDepartureEndTime?: string }
type Destination = TmsPlace<'destination'> & { estArriveStartTime?: string; estArriveEndTime?: string }

interface Listed {
  createSeqNo?: number
  arriveNextLocDistc?: number
}

/** `depNo` marks the first loading, `destNo` the last unloading. */
export type TmsDeparture = Departure & Listed & { depNo?: boolean }
export type TmsDestination = Destination & Listed & { destNo?: boolean }

export interface TmsRoute extends Departure, Destination {
  transportMileage?: Figure
  lineId?: string
  lineShortName?: string
  lineMileage?: Figure
  takeUpTime?: Figure
}

/** In tonnes, cubic metres and pieces. */
export interface TmsGoods {
  goodsName?: string
  goodsType?: string
  packType?: string
  goodsNameAuditStatus?: Figure
  pricingMethod?: string
  goodsTotalWeight?: Figure | null
  goodsTotalVolume?: Figure | null
  singleCarQuantity?: Figure | null
  createSeqNo?: number
}

/** The measures come back under any of these names. */
export type TmsStoredGoods = TmsGoods & { goodsNameId?: string } & Partial<
    Record<
      | 'totalWeight'
      | 'totalWt'
      | 'totalVolume'
      | 'totalVol'
      | 'quantity'
      | 'sglVehTotalCnt'
      | 'requiredVehicleCount',
      Figure
    >
  >

export interface TmsCapacity {
  driverCapacityRelationId?: string
  /** Both are the driver's code. */
  driverId?: string
  driverCode?: string
  driverUserId?: string
  driverName?: string
  driverMobile?: string
  driverIdCardNo?: string
  /** 1: the driver's costs are invoiced. */
  clctInvoiceFlag?: Figure
  /** 10: the driver sees the waybill, 20: they don't. */
  visType?: Figure
  carCode?: string
  plateNo?: string
  plateColor?: string
  trailerCarCode?: string
  trailerPlateNo?: string
  trailerPlateColor?: string
  carrierCustomerId?: string
  carrierName?: string
}

type Work = 'load' | 'unload'

/** The first photo and the weighing ticket of either side, by their keys in the file storage. */
export type TmsAttachmentName = `${Work}${'' | 'Weighing'}Attachment`

export interface TmsAttachment {
  attachment?: string
  attachmentName?: string
  attachmentUrl?: string
  attachmentId?: string
}

export type TmsTransport = Partial<
  Record<`${Work | 'sign'}Time` | `${TmsAttachmentName}${'' | 'Name'}` | 'remark', string> &
    Record<`${Work}Weight`, Figure> &
    Record<`${Work}AttachmentList`, TmsAttachment[]>
>
