/** A goods source in a list. */
export interface GoodsRow {
  goodsId: string
  orderId?: string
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
  transportType?: string
  goodsName?: string
  goodsTotalWeight?: number
  goodsTotalVolume?: number
  loadType?: number
  cgoCnt?: number
  vehicleTypeLength?: string
  pricingUnit?: string
  pricingTotalQuantity?: number
  remainQuantity?: number
  createTime?: string
  resvPublishTime?: string
  resvChgPriceTime?: string
  goodsSourceNoticeList?: { status: number; text?: string }[]
}

/** One side of the route, as `send…` and `receive…`. */
type Place<Side extends 'send' | 'receive'> = {
  [
    Field in
      | 'AddrProvince'
      | 'AddrCity'
      | 'AddrArea'
      | 'AddrProvinceName'
      | 'AddrCityName'
      | 'AddrAreaName'
      | 'AddrDetail'
      | 'AddrShortName'
      | 'ShortName'
      | 'Lnt'
      | 'Lat' as `${Side}${Field}`
  ]?: string
}

export interface GoodsSourceDetail {
  goodsQrCode?: string
  enquiryType?: number
  invoiceType?: number
  transportType?: string
  goodsSource?: Partial<GoodsRow> & {
    carrierOrderNo?: string
    goodsParentId?: string
    createSource?: number
    dsptCreateFlag?: number
    orderFlag?: number
    orderSplit?: number
    publishCompanyName?: string
    customerName?: string
    alias?: string
    validTime?: string
    goodsValidEtime?: string
    validUntil?: string
    quoteEtime?: string
    loadStime?: string
    loadEtime?: string
  }
  goodsInfo?: {
    goodsName?: string
    goodsShortName?: string
    goodsType?: string
    packType?: string
    pricingUnit?: string
    pricingTotalQuantity?: number
    remainQuantity?: number
    goodsTotalWeight?: number
    goodsTotalVolume?: number
    cgoCnt?: number
  }
  /** `transportMileage` in metres. */
  lineAddress?: Place<'send'> &
    Place<'receive'> & { transportMileage?: number; locCnt?: number; loadType?: number; loadMode?: number }
  transportInfo?: {
    vehicleTypeLength?: string
    assignCarTypeLength?: string
    vehicleRelList?: { vehicleTypeCode: string; vehicleLength?: string | string[] }[]
  }
  settlementInfo?: {
    exctaxUnitPrice?: number
    roundingMode?: string
    lossDeductible?: string
    fixDetType?: number
    fixDetAmt?: string
    fixDetRatio?: string
    fixDetReasonType?: string
    fixDetReasonRemark?: string
  }
  /** Where the own company's quote stands. */
  goodsSourceQuoteSupplier?: { quoteRounds?: number; quoteStatus?: number }
  goodsAssignSupplierList?: AssignedDriver[]
  attachmentList?: { attachmentUrl: string }[]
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
