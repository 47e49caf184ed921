// The rows of the cards "支付信息" and "油气信息".
import type { OilQuota, WaybillDetail } from '@/api/waybills/waybills'
import { shownRows } from '@/components/card/info'
import { WaybillStatus } from '@/configs/trade-codes'
import { AS_SENT, decimalOf, yuan } from '@/utils/figures'
import { asText } from '@/utils/text'
import { isCorrectable } from '../../corrections/allowed'
import { lacksOilQuota } from '../../freight/oil'
import { isConsigned, mayView, viewed } from '../../model/consigned'
import { isFreightUnpaid, isTmsWaybill } from '../../model/kinds'
import { hasStatus } from '../../model/readers'
import { canOpenFreightModify } from '../../model/rules'
import type { WaybillField } from '../../rights'
import type { GuaranteeView } from './guarantee'
import { rateText } from './words'

/**
 * What the functions for these rows share: the waybill, the unit its price is quoted in, and the
 * check on single fields.
 */
export interface Shown {
  waybill: WaybillDetail
  /** Such as "吨". */
  unit: string
  /**
   * Governs the taxed rate and the pool totals; prices and freight that depend on consignment go
   * through `mayView` and `viewed` instead.
   */
  isFieldVisible: (field: WaybillField) => boolean
}

/** Where the rows lead. */
export type Ways = Record<'flow' | 'price' | 'settlement', () => unknown>

/**
 * A missing discount becomes NaN and "0" becomes 0; both count as no discount.
 */
const isDiscounted = (waybill: WaybillDetail) => Boolean(Number(waybill.freightDiscountAmount))

/** A coupon may leave nothing to pay. */
const amountToPay = (waybill: WaybillDetail) =>
  isDiscounted(waybill) && asText(waybill.freightActualAmount)
    ? waybill.freightActualAmount
    : waybill.freightAmount

/**
 * Serves the freight row and the row of what is to be paid, so a coupon lowers the figure in both.
 */
const toPayText = (waybill: WaybillDetail) =>
  viewed(waybill, 'freightAmount', yuan(amountToPay(waybill), AS_SENT))

/** No money has moved before the driver has accepted. The flow names the freight. */
export const flowOf = (waybill: WaybillDetail, ways: Ways) =>
  hasStatus(waybill, WaybillStatus.CREATED) || !mayView(waybill, 'freightAmount') ? undefined : ways.flow

/**
 * The unit price leads on only if the freight can be modified, the waybill is correctable and the
 * price may be seen. Otherwise the row has no link.
 */
export const priceWayOf = (waybill: WaybillDetail, ways: Ways) =>
  canOpenFreightModify(waybill) && isCorrectable(waybill) && mayView(waybill, 'unitPrice')
    ? ways.price
    : undefined

/**
 * The rows of a waybill without an invoice. The strong row reads "需支付" for a consigned or unpaid
 * waybill and "已支付" otherwise; it disappears when the company's own waybill is cancelled. The
 * total payable is added only for a transport-management waybill that is not consigned, and where
 * the field may be seen.
 */
export const noInvoiceRows = ({ waybill, unit, isFieldVisible }: Shown, payableTotal: string, ways: Ways) =>
  shownRows([
    {
      label: `单价/${unit}`,
      value: viewed(waybill, 'unitPrice', yuan(waybill.unitPrice, AS_SENT)),
      // The carrier changes it together with the names of their waybill.
      onOpen: isConsigned(waybill) ? priceWayOf(waybill, ways) : undefined,
    },
    isDiscounted(waybill) && {
      label: '优惠券',
      value: `${asText(waybill.couponName)} -${yuan(waybill.freightDiscountAmount, AS_SENT)}`,
    },
    { label: '运费(不含差价)', value: toPayText(waybill), onOpen: flowOf(waybill, ways) },
    // What others have paid each other stays between them.
    (isConsigned(waybill) || !hasStatus(waybill, WaybillStatus.CANCELLED)) && {
      label: isConsigned(waybill) || isFreightUnpaid(waybill) ? '需支付' : '已支付',
      value: toPayText(waybill),
      isStrong: true,
    },
    !isConsigned(waybill) &&
      isTmsWaybill(waybill) &&
      isFieldVisible('handleTotalAmount') && { label: '应付总运费', value: payableTotal },
  ])

/**
 * The order is the order on the card, and the consigned rows split off the first entry by
 * position. `as const` keeps the field names literal, so that they can index the pool's figures.
 */
export const POOL_ROWS = [
  ['应付总运费', 'shipperTotalAmount'],
  ['申请总金额', 'applyAmount'],
  ['已申请司机总金额', 'driverApplyAmount'],
  ['未申请司机总金额', 'driverUnpaidAmount'],
] as const

/**
 * The rows of an invoiced waybill that the company carries itself. An absent guarantee drops its
 * rows and adds nothing to the total.
 */
export function invoicedRows({ waybill, unit, isFieldVisible }: Shown, guarantee: GuaranteeView, ways: Ways) {
  const pool = waybill.bmsPriceInfo
  // Both parts are rounded before they are added, so that the total matches amounts shown with two
  // decimals: 100.014 and 5.014 give 100.01 + 5.01 = 105.02, where rounding the sum would give
  // 105.03. A missing charge adds 0, but without a freight figure there is no total at all.
  const total = decimalOf(waybill.inctaxFreightAmount)
    ?.round(2)
    .plus(decimalOf(guarantee?.serviceCharge)?.round(2) ?? 0)
  // The pool rows need both the pool figures and the right to the total payable. The driver's
  // freight opens the settlement only after signing.
  return shownRows([
    {
      label: `单价/${unit}`,
      value: yuan(waybill.unitPrice, AS_SENT),
      onOpen: priceWayOf(waybill, ways),
    },
    {
      label: '预计运费(不含差价)',
      value: yuan(waybill.freightAmount, AS_SENT),
      onOpen: flowOf(waybill, ways),
    },
    {
      label: '应付司机运费',
      value: yuan(pool?.handleTotalAmount, AS_SENT),
      onOpen: hasStatus(waybill, WaybillStatus.SIGNED) ? ways.settlement : undefined,
    },
    isFieldVisible('taxRate') && { label: '运费差价率', value: rateText(waybill.taxRate) },
    ...(pool && isFieldVisible('handleTotalAmount')
      ? POOL_ROWS.map(([label, field]) => ({ label, value: yuan(pool[field], AS_SENT) }))
      : []),
    guarantee && { label: '货物保障服务金额', value: yuan(guarantee.serviceCharge, AS_SENT) },
    guarantee?.buyer && { label: '货物保障服务购买方', value: guarantee.buyer },
    { label: '合计', value: yuan(total, AS_SENT), isStrong: true },
  ])
}

/** A waybill without a quota has none to use; until the platform has answered, nothing is claimed. */
export function oilRows(oil?: Partial<OilQuota>) {
  // With `oil` undefined the figure stays undefined; with an answer, even an empty one, a missing
  // figure counts as 0.
  const amount = (figure: unknown) => yuan(oil && (figure ?? 0), AS_SENT)
  return shownRows([
    { label: '使用油气返利', value: amount(oil?.oilDiscountAmt) },
    !lacksOilQuota(oil) && { label: '运单派油额度', value: amount(oil?.oilQuota) },
    { label: '可用油气额度', value: amount(oil?.availableOilQuota) },
    { label: '使用油气额度', value: amount(oil?.usedOilQuota) },
  ])
}
