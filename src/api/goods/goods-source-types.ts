import type { FixedDeduction } from '@/api/pricing/settlement-types'

/** A goods source in a list. */
export interface GoodsRow extends FixedDeduction {
  goodsId: string
  orderId?: string
  goodsSourceName?: string
  /** "10" saved, "20" in review, "30" published, "40" refused, "50" done, "60" partly done, "70" expired, "80" cancelled. */
  goodsStatus: string
  /** 10: looks for drivers, 20: looks for carriers. */
  publishMainBodyType: number
  /** 10: published by the company itself, 20: entrusted to the platform. */
  entrustType?: number
  /** 10: drivers quote, 20: fixed price. */
  enquiryType?: number
  /** 10: open to all, 20: to chosen drivers. */
  enquiryRange?: number
  /** 10: none, 20: special VAT invoice. */
  invoiceType?: number
  subentrustStatus?: number
  fullProcessFlag?: number
  agentAuth?: string
  goodsQrCode?: string
  tmplType?: string
  startSiteShortName?: string
  endSiteShortName?: string
  exctaxUnitPrice?: number
  inctaxUnitPrice?: number
  priceDifferenceType?: number
  taxRate?: number
  roundingMode?: string
  networkMainBodyId?: string
  transportType?: string
  goodsName?: string
  tempCtrlRangeDscr?: string
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  loadType?: number
  cgoCnt?: number
  vehicleTypeLength?: string
  pricingUnit?: string
  pricingTotalQuantity?: number
  remainQuantity?: number
  createTime?: string
  goodsValidEtime?: string
  resvPublishTime?: string
  resvChgPriceTime?: string
  /** In which round carriers quote. */
  currQuoteRounds?: number
  goodsSourceNoticeList?: { status: number; text?: string }[]
}

/** A driver, or a carrier's company, for whom a goods source is meant. */
export interface AssignedDriver {
  driverId?: string
  driverName?: string
  driverMobile?: string
  driverType?: string
  companyName?: string
  vehiclePlateNo?: string
  vehiclePlateColor?: string
  licenseType?: string
  coldChainVehicleFlag?: string
  realNameAuth?: string
  carType?: string
  carLength?: string
}
