// What speaks against a term; undefined when nothing does.
import type { LossDeductible, PublishFormData } from '@/api/shipment/shipment-types'
import { FixDeductType, LossDeductType, ReceiptType } from '@/configs/trade-codes'
import { CONTACT_NAME_COMPLAINT, CONTACT_NAME_PATTERN } from '@/features/places/address/contact-name'
import {
  fetchFixDeductThreshold,
  fixDeductRules,
  isFixDeductWithinThreshold,
  maxFixDeductAmount,
} from '@/features/pricing/fix-deduct'
import { loadPriceTypeName } from '@/features/pricing/price-types'
import { DEFAULT_ROUNDING_MODE, exclusivePrice } from '@/features/pricing/tax'
import { checkPayment, type Freight } from '@/features/pricing/terms/payment-limits'
import { firstComplaint, type Rule } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { priceTermsOf, pricingUnitOf } from '../price/price-request'
import { hasPrice, type Deposit, type Terms } from './terms'
import { WORDS, type Place } from './words'

/**
 * Callers must await the result, as some checks ask the platform. The terms are what is judged,
 * the form supplies the price, and the place selects the wording and, for a deposit, whether the
 * recipient's name is checked.
 */
export type TermCheck = (
  terms: Terms,
  form: PublishFormData,
  place: Place,
) => string | undefined | Promise<string | undefined>

/** Kilograms: just under a tenth of a full vehicle. */
const MAX_LOSS_WEIGHT = 3499
/**
 * Also the placeholder of the weight field in `figures.ts`, so a new maximum changes both texts.
 */
export const LOSS_WEIGHT_RANGE = `请输入0-${MAX_LOSS_WEIGHT}的整数`

/**
 * Read from the form at every call, so that a payment is measured against the current price. The
 * advance and the deposit share it.
 */
export const freightOf = (form: PublishFormData): Freight => ({
  pricingUnit: pricingUnitOf(form),
  unitPrice: form.settlementInfo.unitPrice,
  enquiryType: form.settlementInfo.enquiryType,
})

export const checkRounding: TermCheck = terms => (terms.zeroRoundingMethod ? undefined : '请选择运费抹零方式')

const { RATIO, WEIGHT } = LossDeductType

// The full form of the classic home has others: `lossComplaint` in `subs/home/shipment/rules.ts`.
// prettier-ignore
const lossRules = (place: Place): Rule<LossDeductible>[] => [
  [({ deductibleType: type }) => !type, '请选择亏吨扣款'],
  [({ deductibleType: type, deductibleValue: value }) => type === RATIO && !value, '请输入亏吨免赔系数'],
  [({ deductibleType: type, deductibleValue: value }) => type === RATIO && !/^\d{1,2}(\.\d)?$/.test(value), WORDS[place].badLossRatio],
  [({ deductibleType: type, deductibleValue: value }) => type === WEIGHT && !value, WORDS[place].noLossWeight],
  [({ deductibleType: type, deductibleValue: value }) => type === WEIGHT && (/\D/.test(value) || Number(value) > MAX_LOSS_WEIGHT), LOSS_WEIGHT_RANGE],
]

/**
 * The rules go from a missing type to a missing value to a malformed one, so the order decides
 * which complaint comes first. A ratio has one or two digits and at most one decimal: 12.5 passes,
 * 1.25 doesn't.
 */
export const checkLoss: TermCheck = (terms, _, place) =>
  firstComplaint(lossRules(place), terms.lossDeductible)

export const checkFixed: TermCheck = async ({ goodsFixDetCommand: rule }, form, place) => {
  const words = WORDS[place]
  const malformed = firstComplaint(fixDeductRules(words), rule)
  // A rule without a type, or a form without a price, ends here with undefined: there is nothing
  // to hold against the threshold. checkStoredTerm can judge the term again once a price is there.
  if (malformed || !rule.fixDetType || !hasPrice(form)) return malformed

  // Neither request needs the other's result, so they run together.
  const [pricingUnitName = '', threshold] = await Promise.all([
    loadPriceTypeName(pricingUnitOf(form)),
    fetchFixDeductThreshold(),
  ])
  // The threshold applies to the price without tax. A deduction of 24 on 1200 is exactly 2% and
  // passes, but it is too high once a tax rate of 9 lowers the base.
  const exctaxUnitPrice = exclusivePrice(
    form.settlementInfo.unitPrice,
    priceTermsOf(form, DEFAULT_ROUNDING_MODE),
  )
  const limit = { exctaxUnitPrice, pricingUnitName, threshold }
  if (isFixDeductWithinThreshold(rule, limit)) return undefined
  // An amount is answered with the highest one allowed at this price, a ratio with the threshold
  // itself.
  return rule.fixDetType === FixDeductType.AMOUNT
    ? words.amountTooHigh(maxFixDeductAmount(limit))
    : words.ratioTooHigh(threshold)
}

/**
 * An empty phone passes, since the recipient is optional; only a typed one must match.
 */
export const hasBadPhone = ({ place: { receiptLocConerPhone: phone } }: Deposit) =>
  Boolean(phone) && !VALIDATION_PATTERNS.phone.test(phone)

// Only the page checks the recipient's name. The sheet takes any, so the form must accept it, too.
// prettier-ignore
const depositRules = (place: Place): Rule<Deposit>[] => [
  [({ type }) => !type, '请选择回单方式'],
  [({ amount }) => !amount, '请输入回单金额'],
  [({ place: { receiptLocConerName: name } }) => place === 'page' && name && !CONTACT_NAME_PATTERN.test(name), `收件人${CONTACT_NAME_COMPLAINT}`],
  [hasBadPhone, '请输入正确的手机号'],
]

export const checkDeposit: TermCheck = async ({ deposit }, form, place) => {
  // Without a deposit, whatever is left in the other fields doesn't matter. An empty type is not
  // the same as none: it goes on to the rules, which ask for a choice.
  if (deposit.type === ReceiptType.NONE) return undefined
  // The platform is asked only when the local rules find nothing, so an incomplete deposit sends
  // no request.
  return (
    firstComplaint(depositRules(place), deposit) ??
    (await checkPayment('deposit', deposit.amount, freightOf(form))).complaint
  )
}
