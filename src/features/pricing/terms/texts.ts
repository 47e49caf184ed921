// The terms of a settlement in words, for the details of goods sources and waybills.
import type { FixedDeduction, Instalments, LossDeductible } from '@/api/pricing/settlement-types'
import { Switch, Advance, FixDeductType, LossDeductType } from '@/configs/trade-codes'
import { formatFigure, yuan } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { FIX_DEDUCT_REASON_OTHER, getFixDeductReasonLabel } from '../fix-deduct'

/** Such as "3‰". */
export const acceptedLoss = ({ deductibleType, deductibleValue }: LossDeductible) =>
  asText(deductibleValue) + (isSameCode(deductibleType, LossDeductType.RATIO) ? '‰' : 'KG/车')

/**
 * The accepted loss is worded twice by the same function, so both places carry the same unit: a
 * RATIO rule of 3 reads 3‰ in each.
 */
export const lossRequirement = (rule: LossDeductible) =>
  `本单货主可接受${acceptedLoss(rule)}的路损，如果装货净重与卸货净重的磅差大于${acceptedLoss(rule)}，则每吨收取${asText(rule.goodsLostValue)}元/吨的亏吨费用。`

/**
 * Each part is decided by its own flag, so an amount left beside a flag that is off still reads 无.
 * The middle part has no amount of its own: it is what remains after the other two.
 */
export const instalmentRows = (parts: Instalments) => [
  {
    label: '预付',
    value: isSameCode(parts.advancePaymentFlag, Advance.DUE) ? `${asText(parts.advancePayment)}元` : '无',
  },
  {
    label: '到付',
    value: isSameCode(parts.signPaymentSwitch, Switch.ON) ? '除预付和回单付以外未付运费' : '无',
  },
  {
    label: '回单付',
    value: isSameCode(parts.receiptPaymentSwitch, Switch.ON) ? `${asText(parts.receiptAmount)}元` : '无',
  },
]

/**
 * The type decides which figure is read: fixDetAmt for AMOUNT, fixDetRatio for RATIO, and neither
 * for another type, even if one is filled in.
 */
export function formatFixDeductRule({ fixDetType, fixDetAmt, fixDetRatio }: FixedDeduction) {
  if (isSameCode(fixDetType, FixDeductType.AMOUNT))
    return `按固定金额扣款，${yuan(fixDetAmt, { missing: '-' })}`
  return isSameCode(fixDetType, FixDeductType.RATIO)
    ? `按固定比例扣款，${formatFigure(fixDetRatio, { decimals: 2, unit: '%', missing: '-' })}`
    : '不扣款'
}

export function formatFixDeductReason({ fixDetReasonType, fixDetReasonRemark }: FixedDeduction) {
  const remark = asText(fixDetReasonRemark)
  // Here the remark is the reason itself, so the label is left out. Without a remark the line
  // below still shows the label.
  if (remark && isSameCode(fixDetReasonType, FIX_DEDUCT_REASON_OTHER)) return remark
  // Empty parts are dropped before joining, so a lone label or remark gets no stray comma, and '-'
  // stands when both are empty.
  return [getFixDeductReasonLabel(fixDetReasonType), remark].filter(Boolean).join('，') || '-'
}
