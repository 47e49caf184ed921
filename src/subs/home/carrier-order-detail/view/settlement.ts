/*
 * Builds the settlement section from the order, its goods source and, for a shipper, the statement
 * and its files. `settlementRows` joins blocks whose conditions are independent of each other, so
 * a manual, invoiced order gets both its unit price and its deduction. Only the carrier's rows and
 * the statement's exclude each other.
 */
import type { Attachment } from '@/api/pictures/attachments'
import type { FixedDeduction } from '@/api/pricing/settlement-types'
import { shownRows, type Info } from '@/components/card/info'
import { FixDeductType, FullProcessFlag } from '@/configs/trade-codes'
import { findsCarrier, isFullProcess, isInvoiced } from '@/features/goods/kinds'
import { labelOf } from '@/features/platform/dictionaries'
import { getFixDeductReasonLabel } from '@/features/pricing/fix-deduct'
import { getPriceUnitSuffix } from '@/features/pricing/price-types'
import { AS_SENT, formatFigure, formatRatePercent, yuan } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import type { Statement } from '../loads'
import type { Shown } from './shown'

/**
 * The attachment types by which `statementRows` sorts file names into the two rows.
 */
const CONTRACT = 10
const SHEET = 20

function formatUnitPriceText({ unitPrice, pricingUnit }: Shown['order']) {
  // Price and unit only make sense together, so if either is missing the row shows a dash.
  const suffix = getPriceUnitSuffix(pricingUnit)
  return asText(unitPrice) && suffix ? asText(unitPrice) + suffix : '-'
}

function deductionRows(rule: FixedDeduction = {}) {
  // As a number, a type of '0' is falsy in `type &&` below and brings no reason row; as text it
  // would count as set. A type that is neither an amount nor a ratio reads as no deduction.
  const type = Number(rule.fixDetType ?? FixDeductType.NONE)
  const amount =
    {
      [FixDeductType.AMOUNT]: formatFigure(rule.fixDetAmt, { unit: '元', missing: '-' }),
      [FixDeductType.RATIO]: formatFigure(rule.fixDetRatio, { unit: '%', missing: '-' }),
    }[type] ?? '不扣款'
  const remark = rule.fixDetReasonRemark ? `（${rule.fixDetReasonRemark}）` : ''
  return shownRows([
    { label: '固定扣款', value: amount },
    type && {
      label: '扣款原因',
      value: getFixDeductReasonLabel(rule.fixDetReasonType) + remark,
    },
  ])
}

/**
 * The price shows only where the goods source says outright that it is not full process. The
 * substitute that `asParent` makes sets that flag, so such orders show their price too.
 */
const carrierRows = ({ order, parent, words }: Shown) =>
  shownRows([
    isSameCode(parent.goodsSource?.fullProcessFlag, FullProcessFlag.NO) && {
      label: '含税单价',
      value: yuan(order.inctaxUnitPrice, AS_SENT),
      isStrong: true,
    },
    { label: '结算方式', value: labelOf(words.settlementMethods, order.settMethod) },
  ])

/** What hasn't loaded has no rows: a dash would say that there is none. */
function statementRows(files?: Attachment[], statement?: Statement) {
  // A file without a name adds nothing, not even a separator: the names a, none and b give 'a、b'.
  // Before the files have loaded the result is undefined.
  const namesOf = (type: number) =>
    files
      ?.flatMap(file => (isSameCode(file.attachmentType, type) ? (file.attachmentName ?? []) : []))
      .join('、')
  // An empty list of files is truthy, so once loading is done both file rows are handed on, even
  // with no names in them.
  return shownRows([
    files && { label: '合同', value: namesOf(CONTRACT) },
    files && { label: '对账单', value: namesOf(SHEET) },
    statement && { label: '对账金额', value: yuan(statement.amount, AS_SENT), isStrong: true },
    statement && { label: '备注', value: statement.remark },
  ])
}

/**
 * The two unit prices come from the goods source, the estimated freight and the rate from the
 * order.
 */
const fullProcessRows = ({ order, parent: { goodsSource } }: Shown) => [
  { label: '单价(不含差价)', value: yuan(goodsSource?.exctaxUnitPrice, AS_SENT) },
  { label: '单价(含差价)', value: yuan(goodsSource?.inctaxUnitPrice, AS_SENT) },
  { label: '预计运费(不含差价)', value: yuan(order.estTotalFreightFeeWithoutTax, AS_SENT) },
  { label: '预计运费(含差价)', value: yuan(order.estTotalFreightFeeWithTax, AS_SENT) },
  { label: '全流程运费差价率', value: formatRatePercent(order.fpFreightDiffRate) },
]

export function settlementRows(shown: Shown, files?: Attachment[], statement?: Statement): Info[] {
  const { goodsSource: goods = {}, settlementInfo: terms } = shown.parent
  // The deduction rule may be nested in `goodsFixDetCommand`; otherwise the settlement terms
  // themselves are read as the rule. Without either, the default of `deductionRows` applies.
  return shownRows([
    shown.isManual && { label: '单价(不含税)', value: formatUnitPriceText(shown.order), isStrong: true },
    ...(isInvoiced(goods) ? deductionRows(terms?.goodsFixDetCommand ?? terms) : []),
    ...(shown.isCarrier ? carrierRows(shown) : statementRows(files, statement)),
    ...(isFullProcess(goods) && findsCarrier(goods) ? fullProcessRows(shown) : []),
  ])
}
