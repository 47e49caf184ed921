import { post } from '@/service'
import type { FixedDeduction } from '@/api/pricing/settlement-types'

export const GoodsOptType = {
  SUBMIT: '180',
  ENTRUST: '50',
  DELETE: '60',
  CANCEL: '70',
  CHANGE_PRICE: '80',
  APPOINT_DRIVER: '90',
  CONFIRM_QUOTE: '100',
  PAY_ENTRUST: '110',
  PAY_BOND: '120',
  CARRIER_QUOTE: '140',
} as const
export type GoodsOptType = (typeof GoodsOptType)[keyof typeof GoodsOptType]

export interface GoodsChange {
  /** Which form it comes from. */
  type?: string
  modifyInctaxPrice?: number | string
  modifyExctaxPrice?: number | string
  modifyTotalQuantity?: number | string
  /** When the new price counts: "YYYY-MM-DD HH:mm:ss", empty for now. */
  resvEffTime?: string
  resvPublishInfo?: { resvPublishTime: string }
  enquiryRangeInfo?: { enquiryRange: string; plfDriverReceiveFlag: number | string }
  vehicleTypeLength?: string
  goodsVehicleRelList?: object[]
  goodsFixDetCommand?: FixedDeduction
}

export interface DriverAssignment {
  designatedType: 10
  driverId: string
  driverName?: string
  driverMobile?: string
  driverType?: string
  vehiclePlateNo?: string
  vehiclePlateColor?: string
  realNameAuth?: string
  licenseType?: string
  driverCapacityRelationId?: string
}

export interface GoodsOperation {
  goodsId: string
  /** Beside the known ones "101": takes a carrier's quote, "102": has carriers quote once more. */
  optType: GoodsOptType | '101' | '102'
  /** Why it is cancelled or deleted. */
  reason?: string
  delegationCommand?: {
    entrustUnitPrice: number
    entrustQuantity: number
    entrustAmount: number
    inctaxUnitPrice?: number
    exctaxUnitPrice?: number
  }
  goodsModifyPriceInfo?: GoodsChange
  /** The same as in `goodsModifyPriceInfo`. */
  goodsFixDetCommand?: FixedDeduction
  goodsAssignSupplierInfo?: DriverAssignment[]
  confirmQuoteInfo?: {
    /** "10": another round, "20": the deal. */
    confirmType: '10' | '20'
    currQuoteRounds: number
    /** Of the quotes. */
    id: string[]
    nextOfferDeadlineTime: string
  }
}

export const optGoodsSource = post<GoodsOperation, unknown>('shipper', '/goods/goods-source/opt-goods-source')
