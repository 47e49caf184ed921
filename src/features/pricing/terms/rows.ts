/*
 * Turns a loss allowance and a fixed deduction into labelled rows, with the wording taken from
 * ./texts. Only the loss row can be opened, and only when it has something to deduct.
 */
import type { FixedDeduction, LossDeductible } from '@/api/pricing/settlement-types'
import { shownRows } from '@/components/card/info'
import { asText } from '@/utils/text'
import { acceptedLoss, formatFixDeductReason, formatFixDeductRule } from './texts'

/** What will come off an invoiced freight, in the details of goods sources and waybills. */
export function deductionRows(
  loss: LossDeductible | null | undefined,
  fixed: FixedDeduction,
  openLoss: () => unknown,
) {
  // Both a type above 0 and a value are needed; otherwise the row reads 不扣款 and gets no onOpen.
  const deductsLoss = loss && Number(loss.deductibleType) > 0 && asText(loss.deductibleValue) !== ''
  return shownRows([
    {
      label: '亏吨免赔系数',
      ...(deductsLoss ? { value: acceptedLoss(loss), onOpen: openLoss } : { value: '不扣款' }),
    },
    { label: '固定扣款设置', value: formatFixDeductRule(fixed) },
    Number(fixed.fixDetType) > 0 && { label: '固定扣款原因', value: formatFixDeductReason(fixed) },
  ])
}
