/*
 * Holds the rules for the deductions and the subsidy: when a reason or a remark is required, when
 * the driver has to agree, and which hints belong to a field. Amounts stay as typed and become
 * numbers only where they are compared. Complaints depend on the entered values alone, while the
 * hints and the threshold also need what a calculation said.
 */
import { decimalOf } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText, lengthOf } from '@/utils/text'
import { signedAmountText, typedAmount } from '../amounts/figures'

/** What comes off the arrival's freight and what is added to it; amounts as typed. */
export interface Deductions {
  kuiTonsDet: string
  fixDet: string
  roundAmt: string
  roundMtd?: string
  subsFrtfee: string
  othDet: string
  frtfeeDetReasonType?: number
  frtfeeDetReason?: string
}

/** What the calculation says about them. */
export interface DeductionTips {
  kuiTonsDeductibleDesc?: string
  fixDetCalcBasis?: string
  /**
   * In yuan, and 0 means no limit. With 200, an other deduction of 200 passes and 200.01 needs the
   * driver.
   */
  othDetDriverConfirmThreshold: number
}

export const TYPED_AMOUNTS = { subsFrtfee: '补贴运费', othDet: '其他扣款' }
export type TypedAmount = keyof typeof TYPED_AMOUNTS

export const DEDUCTION_REASON_OTHER = 6
export const DEDUCTION_REASON_OPTIONS = [
  { value: 1, label: '时效扣款' },
  { value: 2, label: '亏吨扣款' },
  { value: 3, label: '场内罚款' },
  { value: 4, label: '违规扣款' },
  { value: 5, label: '货物损坏扣款' },
  { value: DEDUCTION_REASON_OTHER, label: '其他' },
]
/**
 * The complaint in RULES spells this number out, so the two have to change together.
 */
export const MAX_REMARK = 50

/**
 * With an amount of 0 no remark is needed either, whatever reason is still chosen.
 */
export const needsReason = ({ othDet }: Deductions) => typedAmount(othDet) > 0
export const needsRemark = (values: Deductions) =>
  needsReason(values) && values.frtfeeDetReasonType === DEDUCTION_REASON_OTHER

/**
 * At most one of these applies at a time: no reason chosen, the reason for others without a
 * remark, or that reason with too long a remark. Exactly 50 characters pass.
 */
const RULES: Rule<Deductions>[] = [
  [values => needsReason(values) && !values.frtfeeDetReasonType, '扣款原因必选'],
  [values => needsRemark(values) && !asText(values.frtfeeDetReason), '选择其他扣款时，请输入备注'],
  [values => needsRemark(values) && lengthOf(asText(values.frtfeeDetReason)) > MAX_REMARK, '50个字符以内'],
]

export const complaintAbout = (values: Deductions) => firstComplaint(RULES, values)

/** The driver has to agree to so high an other deduction. */
export const isAboveThreshold = (
  { othDet }: Deductions,
  { othDetDriverConfirmThreshold: most }: DeductionTips,
) => most > 0 && typedAmount(othDet) > most

/**
 * An empty array means no hint. Only the one on othDet follows what is typed; the others repeat
 * texts of the calculation.
 */
export const hintsOn = (values: Deductions, tips: DeductionTips) => ({
  kuiTonsDet: tips.kuiTonsDeductibleDesc
    ? ['修改装卸货吨数后，亏吨扣款金额会重新计算', tips.kuiTonsDeductibleDesc]
    : [],
  fixDet: tips.fixDetCalcBasis ? [tips.fixDetCalcBasis] : [],
  subsFrtfee: [],
  othDet: isAboveThreshold(values, tips) ? [`超${tips.othDetDriverConfirmThreshold}元需司机同意`] : [],
})

/** The subsidy less all deductions. */
export const deductAndMakeUp = (sums: { subsFrtfee?: number; deductSubtotal?: number }) =>
  signedAmountText(decimalOf(sums.subsFrtfee || 0)?.minus(sums.deductSubtotal || 0))
