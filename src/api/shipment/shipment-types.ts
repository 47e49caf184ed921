// A shipment under the platform's field names. Every code has one type, and a text that is missing is ''.
import type { VehicleRequirement } from '../cargo/vehicles'
import type { InsuranceEntity } from '../guarantee/insurance-entity'
import type { FreightDiffRateAlert } from '../pricing/freight-margins'

/** Bulk goods, general cargo, steel, and the quick form of the simple home. The classic forms have none: ''. */
export type PublishTemplateType = '10' | '20' | '30' | '50' | ''
/** '10' looks for drivers, '20' for carriers. */
export type CapacityType = '10' | '20'
/** '1' is on. */
type Switch = '0' | '1'

type Texts<Name extends string> = Record<Name, string>
type Region = `${'Province' | 'City' | 'Area' | 'Street'}${'' | 'Name'}`

/** Where the signed receipt is mailed. */
export type ReceiptLoc = Texts<
  | `receiptLoc${'Prov' | 'City' | 'Dist'}${'Code' | 'Name'}`
  | `receiptLoc${'AddrId' | 'TownStreetName' | 'DetlAddr' | 'ConerName' | 'ConerPhone' | 'Lng' | 'Lat'}`
  | 'receiptAddrStreet'
>

/** Both places, with their contacts, their units and their business hours. */
type Places = Texts<
  | `${'send' | 'receive'}Addr${Region | 'Id' | 'ShortName' | 'Detail'}`
  | `${'send' | 'receive'}${'Lnt' | 'Lat' | 'Linker' | 'PhoneNumber'}`
  | `${'send' | 'recv'}LocInst${'Id' | 'Name'}`
  | `${'load' | 'unload'}${'Start' | 'End'}Time`
>

/** When to load and to unload, "YYYY-MM-DD HH:mm:ss"; a day ends at 23:59:59. */
export type ShippingTimes = Texts<`${'load' | 'unload'}${'Stime' | 'Etime'}`>

export interface ShippingInfo extends Places, ShippingTimes, ReceiptLoc {
  lineId: string
  /** Told with a line from the address book; the mileage is in km. */
  lineShortName?: string
  lineMode?: string
  lineMileage?: string
  /** '20' saves the place to the address book. A copy of a goods source says nothing about it. */
  saveSendAddressStatus?: '10' | '20'
  saveReceiveAddressStatus?: '10' | '20'
  /** Metres; '0' while coordinates are missing, '' until it is known. */
  transportMileage: string
  goodsValidEtime: string
  resvPublishTime: string
}

export interface LossDeductible {
  /** None, per mille, or kilograms per vehicle. */
  deductibleType: '0' | '1' | '2'
  deductibleValue: string
  goodsLostValue: string
}

export interface FixedDeduction {
  /** None, an amount, or per cent. */
  fixDetType: 0 | 1 | 2
  fixDetAmt: string
  fixDetRatio: string
  fixDetReasonType: string
  fixDetReasonRemark: string
}

export interface SettlementInfo {
  /** 10 no invoice, 20 a special invoice through a network main body. */
  invoiceType: 10 | 20
  networkMainBodyId: string
  networkMainBodyName: string
  /** Limits instalments and asks for a contract; never sent. */
  networkMainBodySubjPlfFlagCode: string
  /** Per cent. */
  taxRate: string

  /** '10' bargaining, '20' a fixed price. */
  enquiryType: '10' | '20'
  /** Yuan per pricing unit. */
  unitPrice: string
  /** The unit for which that was typed; never sent. */
  priceUnit: string
  /** 20 when the price includes the price difference. */
  priceDifferenceType: 10 | 20

  /** The whole platform, those designated, or the holders of the goods code. */
  enquiryRange: '10' | '20' | '30'
  /** 10 shows it in the drivers' goods hall. */
  plfDriverReceiveFlag: 10 | 20
  /** 20 entrusts it to the platform's dispatch. */
  entrustType: 10 | 20
  entrustUnitPrice?: number
  entrustAmount?: number

  /** '10' online, '20' offline. */
  freightPaymentMethod: string
  /** Working days. */
  settlementPeriod: string
  settWeightType: string
  zeroRoundingMethod: string
  lossDeductible: LossDeductible
  goodsFixDetCommand: FixedDeduction

  batchPaymentSwitch: Switch
  signPaymentSwitch: Switch
  /** Reads the other way round: '0' once an amount is payable after loading. */
  advancePaymentFlag: Switch
  advancePayment: string
  /** No receipt, the original back, or a signed copy back. */
  otherReceiptType: '11' | '21' | '31'
  receiptPaymentSwitch: Switch
  receiptAmount: string
  receiptDeductFlag: 0 | 1
  receiptDeductAmount: string
  receiptMailDays: number

  /** '3' is by road. */
  transportType: string
  settMethod: string
  settUnit: string
  quoteEtime: string

  /** Agreed elsewhere; they only pass through a form that begins with an earlier goods source. */
  infoFeeSettingFlag?: number
  infoFee?: number
  commissionAmount?: number
  contractName?: string
}

export interface GoodsAttachment {
  attachmentType: string
  attachmentUrl: string
  attachmentName: string
  creatorId?: string
}

/** The figures of goods as the user has confirmed them. */
export interface QuantityCheckSnapshot {
  pricingUnit: string
  pricingTotalQuantity: number
  goodsTotalWeight: number | null
  goodsTotalVolume: number | null
}

export interface GoodsItemInfo {
  goodsName: string
  goodsNameId: string
  /** '30' for one of the company's common goods. */
  goodsNameAuditStatus: string
  goodsType: string
  packType: string
  pricingUnit: string
  pricingTotalQuantity: number
  /** Tonnes. */
  goodsTotalWeight: number
  /** Cubic metres. */
  goodsTotalVolume?: number
  entrustAmount?: number
  carrierVehCnt?: number
  remainQuantity?: number
  /** 0 for none. */
  tempCtrlRangeType: number
  goodsRemark: string
  goodsAttachments: GoodsAttachment[]
  /** The same pictures with the addresses at which they show; the platform reads `goodsAttachments`. */
  attachmentList?: { attachmentOssKey: string; url: string; attachmentName: string }[]
  _quantityCheckConfirmedSnapshot?: QuantityCheckSnapshot | null
}

export interface DesignatedDriver {
  driverId: string
  driverName: string
  /** The vehicle that they are to come with. */
  vehiclePlateNo?: string
}

export interface DesignatedCarrier {
  companyId: string
  companyName: string
  socialCreditCode: string
  /** In 10,000 yuan. */
  registeredCapital?: number
  /** '1' for one that the company often works with. */
  usualTag?: string
}

/** What is asked of a carrier. */
export interface CarrierRequirement {
  /** In 10,000 yuan. */
  registeredCapitalReq?: string
  /** Days. */
  transportTimeReq?: string
  /** Yuan. */
  performanceBond?: string
  vehicleQualification?: string
  trackService?: Switch
}

/** Which goods source or order a form stands for, when it is no new one. */
export interface ShipmentIdentity {
  /** Of the goods source that is submitted again. */
  goodsId?: string
  goodsParentId?: string
  sourceNo?: string
  isFromCarrierOrder?: boolean
  carrierOrderFindCarrier?: boolean
  orderRepeatOrderId?: string
  orderRepeatOrderSplit?: string
  shipperCompanyId?: string
}

/** A shipment while it is filled in. */
export interface PublishFormData extends ShipmentIdentity, VehicleRequirement {
  tmplType: PublishTemplateType
  publishMainBodyType: CapacityType
  /** The platform takes two requests with the same one for the same goods source. */
  traceGoodsId: string
  /** Of an order that the assistant drafted. */
  orderSn: string
  /** It began as a copy of an earlier goods source. */
  isFromGoodsRepost?: boolean

  alias: string
  customGoodsNo: string
  orgId: string
  orgShortName: string

  shippingInfo: ShippingInfo
  goodsItemInfo: GoodsItemInfo
  settlementInfo: SettlementInfo
  insuranceEntity?: InsuranceEntity

  assignSupplierList: DesignatedDriver[]
  assignCarrierList: DesignatedCarrier[]
  carrierRequirement?: CarrierRequirement
  identifyCode: string
  identifyCodeName: string

  customerId: string
  customerName: string
  handlerId: string
  handlerName: string
  /** Whom drivers call first. */
  rptnoPhone: string
  goodsSourceRemark: string
  /** The ready-made phrases that went into the remark. */
  tagList: string[]
  receiptAddressLabel: string
  /** How the margin of the main body differs; null once that body has gone. */
  freightDiffRateAlert?: FreightDiffRateAlert | null
}
