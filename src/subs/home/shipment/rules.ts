/*
 * Says what the full shipment form must satisfy and which complaint each failure gives. The list
 * joins shared rules, some with their text replaced, with rules made here from the form's own
 * fields and from the checks of loss, guarantee and settlement period. Rules wrapped in
 * whenPublishing don't hold for drafts, and those wrapped in only hold for some forms, such as one
 * from a carrier order. The patterns and checks for typed values are exported apart from the list.
 */
import type { LossDeductible, PublishFormData } from '@/api/shipment/shipment-types'
import { Advance, LossDeductType, PricingUnit, Switch } from '@/configs/trade-codes'
import { DRIVER_GUARANTEE_PRODUCT_ID, GuaranteeBuyerType } from '@/features/guarantee/codes'
import { estimateFreight } from '@/features/shipment/form/freight-estimate'
import { isFindDriver } from '@/features/shipment/model/kinds'
import { only, type PublishRule, type RuleList } from '@/features/shipment/submit/rule'
import { isAfter, lacks, RULES } from '@/features/shipment/submit/rules'
import { FREIGHT_TOO_LOW } from '@/features/shipment/terms/advance'
import { firstComplaint, type Rule } from '@/utils/rules'

/**
 * The required rows share this text, so the complaint doesn't tell them apart. It also stands for
 * a settlement period that is filled in but out of range, such as '31'.
 */
const INCOMPLETE = '请完善必填信息'

/**
 * Whole days from 1 to 30 without a leading zero: '30' passes, '31' and '05' don't. Blanks around
 * the number do no harm.
 */
export const isSettlementPeriod = (days: string) => /^([1-9]|[12]\d|30)$/.test(days.trim())
/**
 * At most seven digits and two decimals. The pattern alone would accept '0' and '0.00', so the
 * value is compared as well. Nothing is trimmed here, so a blank makes the price fail.
 */
export const isLossPrice = (price: string) => /^\d{1,7}(\.\d{1,2})?$/.test(price) && Number(price) > 0

/** How the loss that is let pass is typed, by the kind of the deduction. */
export const LOSS_ALLOWANCES = {
  [LossDeductType.NONE]: undefined,
  [LossDeductType.WEIGHT]: {
    unit: 'KG/车',
    pattern: /^(\d|[1-9]\d{1,2}|1000)$/,
    advice: '请输入0-1000的正整数',
  },
  [LossDeductType.RATIO]: {
    unit: '‰',
    pattern: /^\d{1,2}(\.\d)?$/,
    advice: '请输入小数点前2位、小数点后1位的数字',
  },
}

/** The sheets and pages of the other forms have others: `lossRules` in `features/shipment/terms/checks.ts`. */
function lossComplaint(loss: LossDeductible) {
  const allowance = LOSS_ALLOWANCES[loss.deductibleType]
  // A loss without a deduction has no allowance, and its other fields are not looked at.
  if (!allowance) return undefined
  // Both fields must be filled before the format of either is judged, so an empty one is asked for
  // and not called malformed. By weight '0' and '1000' pass, '1001' and '01' don't; by ratio
  // '12.5' passes and '1.25' has a decimal too many.
  const rules: Rule<LossDeductible>[] = [
    [({ deductibleValue }) => !deductibleValue, '请输入亏吨免赔系数'],
    [({ goodsLostValue }) => !goodsLostValue, '请输入货损单价'],
    [
      ({ deductibleValue }) => !allowance.pattern.test(deductibleValue),
      `亏吨免赔系数格式不正确,${allowance.advice}`,
    ],
    [({ goodsLostValue }) => !isLossPrice(goodsLostValue), '货损单价格式不正确'],
  ]
  return firstComplaint(rules, loss)
}

/** A driver pays for their own guarantee out of their freight. */
function guaranteeEatsFreight(form: PublishFormData) {
  const { insuranceEntity: guarantee, settlementInfo, goodsItemInfo } = form
  const isDrivers =
    guarantee?.buyGuarantee === Switch.ON &&
    guarantee.buyerType === GuaranteeBuyerType.DRIVER &&
    guarantee.productId === DRIVER_GUARANTEE_PRODUCT_ID
  // Priced by the vehicle, the unit price is already the whole freight; by any other unit it has
  // to be estimated from the form.
  const freight = Number(
    goodsItemInfo.pricingUnit === PricingUnit.VEHICLE ? settlementInfo.unitPrice : estimateFreight(form),
  )
  // The order matters: isDrivers proves that there is a guarantee whose charge can be read. A
  // freight of 0, or one that isn't a number, raises no complaint here. Equal amounts do: at a
  // charge of 200 a freight of 200 is refused and 200.01 passes.
  return isDrivers && freight > 0 && freight <= Number(guarantee.anticipateServiceCharge)
}

/**
 * For rules that a draft may break, such as the one for the customer name. A rule left outside
 * this wrapper also stops the saving of a draft.
 */
const whenPublishing = (...rules: RuleList) => only((_, { isDraft }) => !isDraft, ...rules)

// prettier-ignore
const REQUIRED_ROWS: PublishRule[] = [
  { ...RULES.goods, text: INCOMPLETE },
  { ...RULES.vehicle, text: INCOMPLETE },
  { field: 'enquiryType', when: ({ settlementInfo: s }) => !s.enquiryType, text: INCOMPLETE },
  { field: 'loadingTime', when: ({ shippingInfo: s }) => lacks(s.loadStime, s.loadEtime), text: INCOMPLETE },
  { ...RULES.settlementWeight, text: INCOMPLETE },
  { field: 'settlementPeriod', when: ({ settlementInfo: s }) => !isSettlementPeriod(s.settlementPeriod), text: INCOMPLETE },
  { ...RULES.rounding, text: INCOMPLETE },
]

// prettier-ignore
const WHOLE_CARRIER_ORDER = only(
  form => form.isFromCarrierOrder,
  { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendAddrProvince, s.sendAddrCity, s.receiveAddrProvince, s.receiveAddrCity), text: '地址信息不完整，请重新进入页面' },
  { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendLat, s.sendLnt, s.receiveLat, s.receiveLnt), text: '地址坐标信息不完整，请重新进入页面' },
  { field: 'goodsName', when: ({ goodsItemInfo: g }) => lacks(g.goodsNameId, g.goodsNameAuditStatus), text: '货物信息不完整，请重新进入页面' },
  { field: 'enquiryRange', when: ({ settlementInfo: s }) => !s.enquiryRange, text: '询价范围不能为空' },
)

// prettier-ignore
export const FULL_FORM_RULES: RuleList = [
  RULES.places,
  whenPublishing(RULES.mainBodyContract),
  RULES.deadline, RULES.designatedCarriers, { ...RULES.mainBody, open: 'editor' },

  REQUIRED_ROWS, RULES.price, RULES.priceLimit,
  { field: 'unloadingTime', when: ({ shippingInfo: s }) => s.unloadStime && !isAfter(s.unloadStime, s.loadStime), text: '卸货时间必须晚于装货时间' },
  RULES.loadingStillAhead,
  whenPublishing(RULES.guarantee, { field: 'insuranceEntity', when: guaranteeEatsFreight, text: FREIGHT_TOO_LOW }),

  RULES.invoicedWeight,
  RULES.loadingContact, RULES.loadingContactName, RULES.unloadingContactName, RULES.unloadingContact, RULES.differentPhones,
  RULES.agreement,
  RULES.validity, RULES.validityAhead, RULES.validityLimit, RULES.deadlineWithinValidity,
  whenPublishing({ field: 'customerName', when: form => lacks(form.customerName), text: '请选择客户名称' }),

  { field: 'lossDeductible', says: form => lossComplaint(form.settlementInfo.lossDeductible) },
  RULES.fixedDeduction,
  // The price may have changed since the instalments were set.
  only(form => form.settlementInfo.advancePaymentFlag === Advance.DUE, RULES.advance), RULES.receipt,

  WHOLE_CARRIER_ORDER,
  RULES.goodsCode, only(isFindDriver, RULES.reservedTime),
]
