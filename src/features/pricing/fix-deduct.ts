// A fixed deduction comes off every freight. It may not exceed a share of one vehicle's.
import { Big } from 'big.js'
import type { FixedDeduction } from '@/api/pricing/settlement-types'
import { FixDeductType } from '@/configs/trade-codes'
import { getPlatformParamValue } from '@/features/platform/parameters'
import type { Rule } from '@/utils/rules'
import { asText, lengthOf } from '@/utils/text'

/**
 * Amount and ratio stay text, so that an empty input differs from 0 and the decimals can be
 * checked as typed.
 */
export interface FixDeductRule {
  fixDetType: (typeof FixDeductType)[keyof typeof FixDeductType]
  fixDetAmt: string
  fixDetRatio: string
  fixDetReasonType: string
  fixDetReasonRemark: string
}

export const FIX_DEDUCT_REASON_OTHER = '60'
export const FIX_DEDUCT_REASON_OPTIONS = [
  { value: '10', label: '固定损耗费' },
  { value: '20', label: '固定服务费' },
  { value: '30', label: '固定杂费' },
  { value: '40', label: '场地使用费' },
  { value: '50', label: '过磅费' },
  { value: FIX_DEDUCT_REASON_OTHER, label: '其他' },
]
/**
 * The messages below spell out this limit and the next one as text, so a change here needs a
 * change there.
 */
export const FIX_DEDUCT_MAX_AMOUNT = 99_999.99
export const FIX_DEDUCT_MAX_REMARK = 50
export const FIX_DEDUCT_AMOUNT_TOO_HIGH = '您的预估固定扣款金额过高，请重新调整固定扣款项'
const FIX_DEDUCT_THRESHOLD_PARAM = '260509226'
const FIX_DEDUCT_DEFAULT_THRESHOLD = 2
const FIX_DEDUCT_VEHICLE_QUANTITY = 35

/**
 * A function, so that each caller gets an object of its own.
 */
export const emptyFixDeductRule = (): FixDeductRule => ({
  fixDetType: FixDeductType.NONE,
  fixDetAmt: '',
  fixDetRatio: '',
  fixDetReasonType: '',
  fixDetReasonRemark: '',
})

type Holder = FixedDeduction & { goodsFixDetCommand?: FixedDeduction }

/** The platform tells the rule in any of three places: the first real deduction counts. */
export function pickFixDeductRule(goods: Holder & { goodsSourceExt?: Holder; settlementInfo?: Holder }) {
  // Within a place, a nested goodsFixDetCommand hides the fields beside it. Types that are
  // missing, 0 or '0' are falsy as numbers and are skipped.
  const told = [goods.goodsSourceExt, goods.settlementInfo, goods]
    .map(holder => holder?.goodsFixDetCommand ?? holder)
    .find(rule => Number(rule?.fixDetType))
  // When no place tells a real deduction, this yields the type NONE.
  return {
    fixDetType: Number(told?.fixDetType ?? FixDeductType.NONE) as FixDeductRule['fixDetType'],
    fixDetAmt: asText(told?.fixDetAmt),
    fixDetRatio: asText(told?.fixDetRatio),
    fixDetReasonType: asText(told?.fixDetReasonType),
    fixDetReasonRemark: asText(told?.fixDetReasonRemark),
  }
}

/** Another type begins empty. */
export const withFixDeductType = (rule: FixDeductRule, fixDetType: FixDeductRule['fixDetType']) =>
  fixDetType === rule.fixDetType ? rule : { ...emptyFixDeductRule(), fixDetType }

/**
 * A remark explains one reason only, so another reason clears it; choosing the same one again
 * keeps it.
 */
export const withFixDeductReason = (rule: FixDeductRule, fixDetReasonType: string) =>
  fixDetReasonType === rule.fixDetReasonType ? rule : { ...rule, fixDetReasonType, fixDetReasonRemark: '' }

export const getFixDeductReasonLabel = (reason: unknown) =>
  FIX_DEDUCT_REASON_OPTIONS.find(({ value }) => value === asText(reason))?.label ?? ''

/**
 * The pattern refuses signs, blanks, exponents and a third decimal, which Number alone would let
 * through or ignore. "0.00" fits the pattern but fails as not above 0.
 */
const isUpTo = (text: string, max: number) =>
  /^\d+(\.\d{1,2})?$/.test(text) && Number(text) > 0 && Number(text) <= max
/**
 * Without a deduction, a reason that is left over asks for no remark.
 */
const isOther = (rule: FixDeductRule) => rule.fixDetType && rule.fixDetReasonType === FIX_DEDUCT_REASON_OTHER

export const FIX_DEDUCT_WORDS = {
  noAmount: '请输入固定金额',
  badAmount: '固定金额格式不正确，请输入>0 的数字，最多2位小数，上限99999.99',
  noRatio: '请输入固定比例',
  badRatio: '固定比例格式不正确，请输入0-100的数字，最多2位小数',
  noReason: '请选择扣款原因',
  noRemark: '请输入扣款原因',
}

/**
 * An empty amount or ratio also fails isUpTo, so the entry for a missing value stands before the
 * one for a malformed value. Reason and remark are asked for only when there is a deduction.
 */
export const fixDeductRules = (words: typeof FIX_DEDUCT_WORDS): Rule<FixDeductRule>[] => [
  [rule => rule.fixDetType === FixDeductType.AMOUNT && !rule.fixDetAmt, words.noAmount],
  [
    rule => rule.fixDetType === FixDeductType.AMOUNT && !isUpTo(rule.fixDetAmt, FIX_DEDUCT_MAX_AMOUNT),
    words.badAmount,
  ],
  [rule => rule.fixDetType === FixDeductType.RATIO && !rule.fixDetRatio, words.noRatio],
  [rule => rule.fixDetType === FixDeductType.RATIO && !isUpTo(rule.fixDetRatio, 100), words.badRatio],
  [rule => rule.fixDetType && !rule.fixDetReasonType, words.noReason],
  [rule => isOther(rule) && !rule.fixDetReasonRemark.trim(), words.noRemark],
  [
    rule => isOther(rule) && lengthOf(rule.fixDetReasonRemark) > FIX_DEDUCT_MAX_REMARK,
    '扣款原因不可超过 50 个字符',
  ],
]

export const FIX_DEDUCT_RULES = fixDeductRules(FIX_DEDUCT_WORDS)

export const fixDeductRatioTooHigh = (threshold: number | string) =>
  `您的预估固定扣款比例不可超过${threshold}%，请重新调整固定扣款项`

/** In per cent of one vehicle's freight; '' when the platform names none. */
export async function fetchFixDeductRatioThreshold() {
  const text = asText(await getPlatformParamValue(FIX_DEDUCT_THRESHOLD_PARAM, { platformCode: '40' }))
  // An empty text counts as 0 here and is returned as ''; a text that is no number becomes '' as
  // well.
  return Number.isFinite(Number(text)) ? text : ''
}

/**
 * The fallback to 2 per cent applies to '' only: '0' is a text that isn't empty, so it stays 0.
 */
export const fetchFixDeductThreshold = async () =>
  Number((await fetchFixDeductRatioThreshold()) || FIX_DEDUCT_DEFAULT_THRESHOLD)

/** The hint below a ratio while it is typed; '' for none. */
export const checkFixDeductRatioThreshold = (ratio: string, threshold: string) =>
  threshold && isUpTo(ratio, 100) && Number(ratio) > Number(threshold) ? fixDeductRatioTooHigh(threshold) : ''

/** '' for an amount that will do. */
export function validateFixDeductAmount(text: string, max = FIX_DEDUCT_MAX_AMOUNT) {
  // Blanks around the amount are forgiven here, whereas FIX_DEDUCT_RULES checks the amount as it
  // stands.
  if (!text.trim()) return '请输入固定扣款金额'
  return isUpTo(text.trim(), max) ? '' : `请输入>0的数字，上限${max.toFixed(2)}，最多2位小数`
}

/** How many of a pricing unit are taken to fill one vehicle. */
function fixDeductVehicleFactor(unitName: string) {
  // The vehicle quantity is in tonnes, so a price per kilogram is multiplied by 35,000.
  if (unitName.includes('公斤')) return FIX_DEDUCT_VEHICLE_QUANTITY * 1000
  // One of these characters anywhere in the name is enough. For any other unit, such as 车, the
  // price is taken as that of the whole vehicle.
  return /[吨方节根件]/.test(unitName) ? FIX_DEDUCT_VEHICLE_QUANTITY : 1
}

interface FixDeductLimit {
  exctaxUnitPrice: number
  pricingUnitName: string
  /**
   * In per cent: 2 means 2% of the freight.
   */
  threshold: number
}

/**
 * Big keeps the product exact in decimals, but throws on NaN, so callers check the price first. A
 * price of 12.345 per 吨 at 2 per cent gives 8.6415.
 */
const allowedAmount = ({ exctaxUnitPrice, pricingUnitName, threshold }: FixDeductLimit) =>
  Big(exctaxUnitPrice).times(fixDeductVehicleFactor(pricingUnitName)).times(threshold).div(100)

/** Rounded down, so that the amount it names is itself allowed. */
export const maxFixDeductAmount = (limit: FixDeductLimit) =>
  limit.exctaxUnitPrice > 0 && limit.threshold > 0
    ? Math.min(allowedAmount(limit).round(2, Big.roundDown).toNumber(), FIX_DEDUCT_MAX_AMOUNT)
    : FIX_DEDUCT_MAX_AMOUNT

/** For a rule that is well formed. Without a price there is nothing to exceed. */
export function isFixDeductWithinThreshold(
  { fixDetType, fixDetAmt, fixDetRatio }: FixDeductRule,
  against: FixDeductLimit,
) {
  // Written as a negation so that a NaN price also ends here instead of reaching Big.
  if (!fixDetType || !(against.exctaxUnitPrice > 0)) return true
  // A ratio and the threshold are both shares of the freight, so neither price nor unit matters.
  if (fixDetType === FixDeductType.RATIO) return Number(fixDetRatio) <= against.threshold
  // The limit is compared unrounded: against 8.6415, 8.64 passes and 8.65 doesn't. An empty amount
  // would make Big throw, hence the need for a well-formed rule.
  return allowedAmount(against).gte(fixDetAmt)
}
