// What the user makes of a goods source, what speaks against it, and what is sent.
import { Big } from 'big.js'
import type { VehicleRequirement } from '@/api/cargo/vehicles'
import { GoodsOptType, type GoodsChange, type GoodsOperation } from '@/api/goods/goods-operations'
import type { CodeOf } from '@/configs/codes'
import { EnquiryRange, FixDeductType, GoodsHall } from '@/configs/trade-codes'
import { quantityDecimals } from '@/features/cargo/units'
import { emptyFixDeductRule } from '@/features/pricing/fix-deduct'
import { validateReservedPublishTime } from '@/features/shipment/times/reserved-times'
import { fieldPart } from '@/hooks/command/shared-form'
import { formatFigure } from '@/utils/figures'
import { joined } from '@/utils/text'
import {
  amountComplaint,
  deductionComplaint,
  MAX_QUANTITY,
  reservedTimeComplaint,
  toFreightChange,
  unchanged,
  type TypedChange,
} from '../price/freight-change'
import { formatDate } from '@/utils/dates'
import type { ModifiableGoods } from './modifiable'

type Scope = ModifiableGoods['scope']

export interface Modification extends TypedChange {
  /** '' publishes it at once. */
  publishTime: string
  scope: Scope
  isScopeTold: boolean
  vehicles: VehicleRequirement
}

export const unmodified = (goods: ModifiableGoods): Modification => ({
  ...unchanged(goods),
  publishTime: goods.reservation?.time ?? '',
  scope: { ...goods.scope },
  isScopeTold: goods.isScopeTold,
  vehicles: { vehicleTypeLength: '', goodsVehicleRelList: [] },
})

const deductionText = ({ deduction: rule }: Modification) =>
  joined(
    ' ',
    rule.fixDetType === FixDeductType.AMOUNT && `${rule.fixDetAmt}元`,
    rule.fixDetType === FixDeductType.RATIO && `${rule.fixDetRatio}%`,
    rule.fixDetReasonRemark,
  )

/** What others may have changed meanwhile. */
export const MODIFICATION_PARTS = [
  fieldPart<Modification>('单价', 'price', {
    show: ({ price }) => formatFigure(price, { unit: '元' }),
    isLasting: true,
  }),
  fieldPart<Modification>('总数量', 'quantity', { show: ({ quantity }) => formatFigure(quantity) }),
  fieldPart<Modification>('固定扣款', 'deduction', { show: deductionText }),
  fieldPart<Modification>('预约发布时间', 'publishTime'),
  fieldPart<Modification>('找车范围', 'scope', {
    show: ({ scope, isScopeTold }) => (isScopeTold ? EnquiryRange.wordOf(scope.enquiryRange) : ''),
    isLasting: true,
  }),
]

/** One step up or down, and never below what is published. */
export function stepQuantity(quantity: string, direction: 1 | -1, goods: ModifiableGoods) {
  const step = quantityDecimals(goods.pricingUnitName) ? 0.001 : 1
  const next = Big(quantity || goods.pricingTotalQuantity).plus(direction * step)
  return String(Math.min(Math.max(next.toNumber(), goods.pricingTotalQuantity), MAX_QUANTITY))
}

const isForAll = (enquiryRange: string) => enquiryRange === EnquiryRange.PUBLIC

/** Invoiced goods that were for designated drivers stay out of the goods hall when they are opened to all. */
export function changeRange(was: Scope, enquiryRange: CodeOf<typeof EnquiryRange>, goods: ModifiableGoods) {
  if (enquiryRange === was.enquiryRange) return was
  // Back to what is stored: goods for regular drivers would else be left for designated ones, of whom there are none.
  if (isForAll(enquiryRange) === isForAll(goods.scope.enquiryRange)) return goods.scope
  const isInHall =
    enquiryRange === EnquiryRange.PUBLIC &&
    !(goods.isInvoiced && was.enquiryRange === EnquiryRange.DESIGNATED)
  return { enquiryRange, plfDriverReceiveFlag: isInHall ? GoodsHall.SHOWN : GoodsHall.HIDDEN }
}

export const asksForVehicles = ({ scope }: Modification, goods: ModifiableGoods) =>
  !goods.isSimple && goods.lacksVehicle && scope.enquiryRange === EnquiryRange.PUBLIC

/** A price of 0 is none. */
export const figuresComplaint = (change: Modification, goods: ModifiableGoods) =>
  amountComplaint({ ...change, price: Number(change.price) ? change.price : '' }, goods)

/** A time that the user has left alone isn't theirs to correct. */
const publishTimeComplaint = ({ publishTime }: Modification, { reservation }: ModifiableGoods) =>
  publishTime !== reservation?.time &&
  validateReservedPublishTime({ ...reservation?.validity, resvPublishTimeRaw: publishTime })

export const timesOrDeductionComplaint = async (change: Modification, goods: ModifiableGoods) =>
  reservedTimeComplaint(change, goods) ||
  publishTimeComplaint(change, goods) ||
  deductionComplaint(change, goods)

function scopeToSend(
  { scope }: Modification,
  { scope: was }: ModifiableGoods,
): GoodsChange['enquiryRangeInfo'] {
  // What is meant for designated drivers stays out of the goods hall.
  if (scope.enquiryRange === EnquiryRange.DESIGNATED)
    return { enquiryRange: EnquiryRange.DESIGNATED, plfDriverReceiveFlag: String(GoodsHall.HIDDEN) }
  const isSame =
    scope.enquiryRange === was.enquiryRange && scope.plfDriverReceiveFlag === was.plfDriverReceiveFlag
  return isSame ? undefined : scope
}

/** To remove a stored deduction, an empty one is sent. */
function deductionToSend({ deduction }: Modification, { deduction: was }: ModifiableGoods) {
  if (!was || !(deduction.fixDetType || was.fixDetType)) return undefined
  if (!deduction.fixDetType) return emptyFixDeductRule()
  return { ...deduction, [deduction.fixDetType === FixDeductType.AMOUNT ? 'fixDetRatio' : 'fixDetAmt']: '' }
}

export function toOperation(change: Modification, goods: ModifiableGoods): GoodsOperation {
  const { modifyTotalQuantity, resvEffTime, modifyInctaxPrice, modifyExctaxPrice } = toFreightChange(
    change,
    goods,
  )
  const operation = { goodsId: goods.goodsId, optType: GoodsOptType.CHANGE_PRICE }
  const figures = { modifyTotalQuantity, ...(change.price && { modifyInctaxPrice, modifyExctaxPrice }) }
  if (goods.isSimple) return { ...operation, goodsModifyPriceInfo: figures }

  const goodsFixDetCommand = deductionToSend(change, goods)
  const goodsModifyPriceInfo = {
    ...figures,
    resvEffTime,
    resvPublishInfo: goods.reservation && { resvPublishTime: formatDate(change.publishTime) },
    enquiryRangeInfo: scopeToSend(change, goods),
    ...(asksForVehicles(change, goods) && change.vehicles),
    goodsFixDetCommand,
  }
  return { ...operation, goodsModifyPriceInfo, goodsFixDetCommand }
}
