import { post } from '@/service'
import type { GoodsSource } from './goods-detail-types'
import type { AssignedDriver } from './goods-source-types'
import type { Route } from '@/api/places/route-types'
import type { FixedDeduction, Instalments, LossDeductible } from '@/api/pricing/settlement-types'

interface PublishedGoods extends GoodsSource {
  sourceNo?: string
  traceGoodsId?: string
  orgId?: string
  handlerId?: string
  handlerName?: string
  customerId?: string
  shipperCompanyId?: string
  shipperCompanyName?: string
  goodsType?: string
  packType?: string
  tempCtrlRangeType?: string
  carrierVehCnt?: number
  carrierRegCapital?: number
  settMethod?: string
  otherReceiptType?: string
  receiptDeductFlag?: number
  infoFeeSettingFlag?: number
  infoFee?: number
  commissionAmount?: number
  contractName?: string
}

/** What the publishing forms have added to a goods source. */
interface PublishedGoodsExtension extends FixedDeduction, Instalments {
  traceGoodsId?: string
  tmplType?: string
  goodsNameId?: string
  goodsNameAuditStatus?: string
  alias?: string
  customGoodsNo?: string
  goodsSourceRemark?: string
  identifyCode?: string
  identifyCodeName?: string
  rptnoPhone?: string
  handlerId?: string
  handlerName?: string
  resvPublishTime?: string
  freightPaymentMethod?: string
  settWeightType?: string
  zeroRoundingMethod?: string
  otherReceiptType?: string
  receiptDeductAmount?: number | string
  receiptMailDays?: number
  demandTransportDays?: number
  performanceBond?: number
  vehicleQualDesc?: string
  /** 10: yes. */
  needTrackService?: number
}

/** Where the signed receipt is sent. */
type ReceiptAddress = { receiptAddrStreet?: string } & {
  [
    Field in
      | 'AddrId'
      | 'ProvCode'
      | 'ProvName'
      | 'CityCode'
      | 'CityName'
      | 'DistCode'
      | 'DistName'
      | 'TownStreetName'
      | 'DetlAddr'
      | 'Lng'
      | 'Lat'
      | 'ConerName'
      | 'ConerPhone' as `receiptLoc${Field}`
  ]?: string
}

interface PublishedAddress extends Route, ReceiptAddress {
  lineId?: string
  sendLocInstId?: string
  sendLocInstName?: string
  recvLocInstId?: string
  recvLocInstName?: string
  resvPublishTime?: string
  /** Business hours: loading from and until, unloading from and until. */
  item1?: string
  item2?: string
  item3?: string
  item4?: string
}

interface PublishedVehicle {
  goodsId?: string
  vehicleTypeCode: string
  vehicleTypeName?: string
  vehicleLength?: string
  vehicleLengthList?: string[]
  refVolume?: number
  refWeight?: number
}

interface AssignedCarrier {
  companyId?: string
  companyName?: string
  socialCreditCode?: string
  companyCode?: string
  registeredCapital?: number
  carrierRegCapital?: number
}

/** A goods source as the publishing forms take it, to publish it once more. */
export interface RepostedGoods {
  traceGoodsId?: string
  goodsSource?: PublishedGoods
  goodsSourceExt?: PublishedGoodsExtension
  mvqeGoodsAddress?: PublishedAddress
  /** Carriers stand in the first list, or without one in the second. */
  mvqeGoodsAssignCarrierList?: AssignedCarrier[]
  goodsAssignSupplierList?: (AssignedDriver & AssignedCarrier)[]
  mvqeGoodsAttachmentList?: {
    attachmentType?: string
    attachmentUrl?: string
    attachmentName?: string
    creatorId?: string
  }[]
  mvqeIdentifyCodeRel?: { identifyCode?: string }
  /** Each with one length, as they were chosen. */
  mtGoodsVehicleRelList?: PublishedVehicle[]
  /** Each with the list of its lengths. */
  mtGoodsVehicleResultRelList?: PublishedVehicle[]
  settlementInfo?: FixedDeduction &
    Instalments & {
      goodsFixDetCommand?: FixedDeduction
      lossDeductible?: LossDeductible
      otherReceiptType?: string
      settlementPeriod?: string
      settMethod?: string
      zeroRoundingMethod?: string
      quoteEtime?: string
      transportType?: string
    }
  transportInfo?: { transportType?: string }
}

/** For a goods source, or for the part of a carrier order that is passed on with it. */
export const queryGoodsInfo = post<
  { goodsId?: string; goodsParentId?: string; orderId?: string; orderSplit?: string },
  RepostedGoods
>('shipper', '/goods/goods-source/query-goods-detail-repeat')
