// What a shipment needs before it is saved or published. Each form lists those that it asks for.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Advance, EnquiryRange, Switch } from '@/configs/trade-codes'
import { NOT_AGREED } from '@/features/guarantee/useGuarantee'
import type { Side } from '@/features/places/address/address'
import { CONTACT_NAME_PATTERN } from '@/features/places/address/contact-name'
import { isContractSignMainBody } from '@/features/pricing/main-bodies/contract'
import { toTimestamp } from '@/utils/dates'
import { isDesignated } from '../dispatch/reach'
import { checkLossPrice } from '../goods/entry-rules'
import {
  hasPlacesAndGoods,
  isBargaining,
  isFindCarrier,
  isFindDriver,
  isVehicleModelOptional,
  needsMainBody,
} from '../model/kinds'
import { checkAddressCoordinates } from '../route/route'
import { checkAdvance } from '../terms/advance'
import { checkStoredTerm } from '../terms/table'
import { hasPrice } from '../terms/terms'
import { validateReservedPublishTime, validityOf } from '../times/reserved-times'
import { goodsValidLimitMessage, isBeyondGoodsValidLimit } from '../validity/valid-limit'
import { only, type PublishRule, type Remedy, type RuleList } from './rule'

/**
 * True as soon as one of the texts is blank, and spaces alone count as blank. `!lacks(a, b)`
 * therefore means that both are filled in, which `mileageMeasured` relies on before it looks at
 * coordinates. A '0' is not lacking: that is why a mileage of '0' and an advance payment of '0'
 * have rules of their own.
 */
export const lacks = (...texts: string[]) => texts.some(text => !text.trim())
/**
 * A blank name is not a bad one: the result is then '', which counts as no complaint, and a
 * missing contact is left to `loadingContact` and `unloadingContact`. So a form that needs no
 * receiver can leave the name empty, yet a name that is entered has to fit. Spaces around it are
 * ignored, while one inside, as in '王 五', is refused.
 */
const isBadName = (name: string) => name.trim() && !CONTACT_NAME_PATTERN.test(name.trim())
/**
 * Strictly later: for two equal times it is false. The callers use this both ways. Unloading at
 * the very moment of loading is refused, because `times` complains when this is not true, while a
 * quote deadline equal to the end of the validity passes, because `deadlineWithinValidity`
 * complains when it is. Turning `>` into `>=` would reverse both.
 */
export const isAfter = (time: string, other: string) => toTimestamp(time) > toTimestamp(other)
/**
 * The present moment counts as passed: a deadline of 14:30:00 is refused from 14:30:00 on. The
 * clock is read at each check, so a form that was fine when it was filled in can fail later. The
 * rules that use this leave drafts alone, and an empty time is kept from it by their own condition
 * or, for the deadline, by the rule just before.
 */
const hasCome = (time: string) => toTimestamp(time) <= Date.now()

/**
 * Complaints about times are shown at the address, so what opens is the page of that place and not
 * an editor. `PUBLISH_PAGE_RULES` puts this in place of the 'editor' of `loadingStillAhead` for
 * the same reason, having moved that rule to the address.
 */
const timesPage = (side: Side): Remedy => ({ type: side })
/**
 * Leads to the same side as `timesPage`, but with the flag that tells the two queries apart. It
 * goes with the rules on a missing contact, which complain when either the name or the phone
 * number is blank, so one remedy has to serve for both.
 */
export const contactPage = (side: Side): Remedy => ({ type: side, isNeedContact: true })

/**
 * Gives the complaint itself and not a yes or no, so it belongs under `says`; an empty result lets
 * the form pass. The form's reserved time is put in after the spread and so wins over anything of
 * that name from `validityOf`. Only the validity is looked at here. The end of loading has its own
 * entry in `reservedTime`, because it counts only where the loading time shows.
 */
const reservedTimeComplaint = (form: PublishFormData) =>
  validateReservedPublishTime({ ...validityOf(form), resvPublishTimeRaw: form.shippingInfo.resvPublishTime })

/**
 * Two rows for one value: whichever shows, the price is read from `settlementInfo.unitPrice`.
 * `price` and `priceLimit` make a rule for each, and the one whose row is hidden is skipped, so
 * the user is led to the row on the screen. A form that shows its price under another key would go
 * unchecked until that key is added here. All of `price` runs before `priceLimit`, so no limit is
 * asked for while a needed price is missing or '0'.
 */
const PRICE_FIELDS = ['unitPrice', 'carrierUnitPrice'] as const

// prettier-ignore
export const RULES = {
  // Places and times
  places: { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendAddrShortName, s.receiveAddrShortName), text: '请完善装卸货地址' },
  times: only(
    (_, { visible }) => visible('loadingTime'),
    { field: 'address', when: ({ shippingInfo: s }) => lacks(s.loadStime, s.loadEtime), text: '请选择装货时间', open: timesPage('load') },
    { field: 'address', when: ({ shippingInfo: s }) => lacks(s.unloadStime, s.unloadEtime), text: '请选择卸货时间', open: timesPage('unload') },
    { field: 'address', when: ({ shippingInfo: s }) => !isAfter(s.unloadStime, s.loadStime), text: '卸货时间必须晚于装货时间' },
  ),
  /** For a form that may have lain as a draft for days. */
  loadingStillAhead: {
    field: 'loadingTime', when: ({ shippingInfo: s }, { isDraft }) => !isDraft && s.loadEtime && hasCome(s.loadEtime),
    text: '装货时间已过，请重新选择', open: 'editor',
  },

  // Mileage
  mileageAnswered: [
    { field: 'address', when: (_, { routeStatus }) => routeStatus === 'loading', text: '正在获取运输里程，请稍候' },
    { field: 'address', when: (_, { routeStatus }) => routeStatus === 'error', text: '运输里程获取失败，请点击「重新」后再试' },
    { field: 'networkMainBody', applies: hasPlacesAndGoods, when: (_, { routeStatus }) => routeStatus === 'rateError', text: '运费差价率获取失败，请点击「重试」后再试' },
    { field: 'address', when: ({ shippingInfo: s }) => s.transportMileage === '0', text: '里程为0，请重新选择地址' },
  ],
  mileageMeasured: only(
    ({ shippingInfo: s, isFromCarrierOrder }) => !isFromCarrierOrder && !lacks(s.sendAddrDetail, s.receiveAddrDetail),
    { field: 'address', says: ({ shippingInfo: s }) => checkAddressCoordinates(s).toastMessage },
    { field: 'address', when: ({ shippingInfo: s }) => !Number(s.transportMileage), text: '请先获取运输里程' },
  ),

  // Contacts
  loadingContact: {
    field: 'address', applies: isFindDriver, when: ({ shippingInfo: s }) => lacks(s.sendLinker, s.sendPhoneNumber),
    text: '请输入装货地联系人和联系电话', open: contactPage('load'),
  },
  loadingContactName: { field: 'address', when: ({ shippingInfo: s }) => isBadName(s.sendLinker), text: '装货联系人请输入2-20个字符，不支持表情符号等' },
  unloadingContactName: { field: 'address', when: ({ shippingInfo: s }) => isBadName(s.receiveLinker), text: '卸货联系人请输入2-20个字符，不支持表情符号等' },
  unloadingContact: {
    field: 'address', applies: needsMainBody, when: ({ shippingInfo: s }) => lacks(s.receiveLinker, s.receivePhoneNumber),
    text: '请填写卸货联系人信息', open: contactPage('unload'),
  },
  differentPhones: {
    field: 'address', applies: needsMainBody, when: ({ shippingInfo: s }) => !lacks(s.sendPhoneNumber) && s.sendPhoneNumber.trim() === s.receivePhoneNumber.trim(),
    text: '装卸货联系人电话相同，请重新修改',
  },

  // Goods and vehicle
  goods: { field: 'goodsName', when: form => lacks(form.goodsItemInfo.goodsName), text: '请选择货物信息' },
  vehicle: { field: 'vehicleModel', when: form => !isVehicleModelOptional(form) && lacks(form.vehicleTypeLength), text: '请选择车型车长' },
  invoicedWeight: { field: 'goodsName', when: form => needsMainBody(form) && !form.goodsItemInfo.goodsTotalWeight, text: '开票货物总重量必填', open: 'editor' },

  // Price
  mainBody: { field: 'networkMainBody', when: ({ settlementInfo: s }) => !s.networkMainBodyId, text: '请选择网货主体' },
  price: PRICE_FIELDS.map(field => ({ field, when: form => !isBargaining(form) && !Number(form.settlementInfo.unitPrice), text: '请填写单价', open: 'editor' })),
  priceLimit: PRICE_FIELDS.map(field => ({ field, says: (_, facts) => facts.checkPriceLimit(), open: 'editor' })),

  // Payment
  instalments: only(
    ({ settlementInfo: s }) => s.batchPaymentSwitch === Switch.ON,
    { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag !== Advance.DUE && s.signPaymentSwitch !== Switch.ON, text: '装车后付款或卸车后付款至少选择一个' },
    { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag === Advance.DUE && lacks(s.advancePayment), text: '请输入装车后付款金额' },
    { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag === Advance.DUE && !(Number(s.advancePayment) > 0), text: '请输入有效的装车后付款金额' },
  ),
  settlementWeight: { field: 'settWeightType', when: ({ settlementInfo: s }) => !s.settWeightType, text: '请选择结算重量指定' },
  settlementPeriod: { field: 'settlementPeriod', when: ({ settlementInfo: s }) => lacks(s.settlementPeriod), text: '请选择运费结算时间' },
  rounding: { field: 'zeroRoundingMethod', when: ({ settlementInfo: s }) => !s.zeroRoundingMethod, text: '请选择自动抹零' },

  // Terms that the platform limits
  mainBodyContract: only(
    ({ settlementInfo: s }) => isContractSignMainBody(s.networkMainBodySubjPlfFlagCode),
    { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.batchPaymentSwitch === Switch.ON || s.receiptPaymentSwitch === Switch.ON, text: '该网货主体暂不支持分次支付、押回单' },
    { field: 'networkMainBody', when: async (_, facts) => !(await facts.ensureMainBodyContractSigned()), text: '' },
  ),
  advance: { field: 'batchPaymentSwitch', applies: needsMainBody, says: async form => form.settlementInfo.batchPaymentSwitch === Switch.ON && (await checkAdvance(form)).complaint },
  lossPrice: { field: 'goodsName', applies: needsMainBody, says: (form, { visible }) => checkLossPrice(form, visible), open: 'editor' },
  lossDeduction: { field: 'lossDeductible', applies: needsMainBody, says: form => checkStoredTerm('lossDeductible', form) },
  fixedDeduction: { field: 'goodsFixDetCommand', applies: needsMainBody, says: form => hasPrice(form) && checkStoredTerm('fixDet', form) },
  receipt: { field: 'receiptPaymentSwitch', applies: needsMainBody, says: form => checkStoredTerm('receipt', form) },

  // Who may take the goods, and until when
  goodsCode: { field: 'goodsCode', when: form => form.settlementInfo.enquiryRange === EnquiryRange.GOODS_CODE && !form.identifyCode, text: '请选择货源码' },
  validityAhead: { field: 'goodsValidTime', when: ({ shippingInfo: s }, { isDraft }) => !isDraft && s.goodsValidEtime && hasCome(s.goodsValidEtime), text: '货源有效期已过，请重新选择', open: 'editor' },
  deadline: [
    { field: 'quoteEtime', when: ({ settlementInfo: s }) => !s.quoteEtime, text: '请选择首轮报价截止时间' },
    { field: 'quoteEtime', when: ({ settlementInfo: s }, { isDraft }) => !isDraft && hasCome(s.quoteEtime), text: '首轮报价截止时间须晚于当前时间' },
  ],
  validity: { field: 'goodsValidTime', when: ({ shippingInfo: s }) => !s.goodsValidEtime, text: '请选择货源有效期' },
  deadlineWithinValidity: { field: 'quoteEtime', when: form => isAfter(form.settlementInfo.quoteEtime, form.shippingInfo.goodsValidEtime), text: '首轮报价截止时间不能晚于货源有效期' },
  validityLimit: {
    field: 'goodsValidTime', applies: isFindDriver,
    // Within the limit this is false, which `complaintOf` turns into undefined, and the rule
    // passes. Beyond it, the message with the number of days becomes the complaint. With a limit
    // of 30, the end of day 30 passes and the start of day 31 doesn't. An empty validity has been
    // caught by `validity`, which stands earlier in the list under the same field.
    says: ({ shippingInfo: s }, { validLimitDays: days }) => isBeyondGoodsValidLimit(s.goodsValidEtime, days) && goodsValidLimitMessage(days),
  },
  handler: { field: 'handlerName', when: form => !form.handlerId, text: '请选择经办人' },
  reportPhone: { field: 'rptnoPhone', when: form => !/^(\d{11})?$/.test(form.rptnoPhone), text: '请输入正确的联系方式' },
  reservedTime: [
    { field: 'resvPublishTime', says: reservedTimeComplaint },
    {
      field: 'resvPublishTime', applies: (_, { visible }) => visible('loadingTime'),
      // Both times must be there before they are compared: a form with no reservation, or with no
      // end of loading, passes. With loading until 18:00, a reservation for 19:00 is refused,
      // since the goods would appear after the last chance to load them. The condition above keeps
      // out a loading time that is still in the form but no longer shows, which the user could not
      // correct.
      when: ({ shippingInfo: s }) => s.resvPublishTime && s.loadEtime && !isAfter(s.loadEtime, s.resvPublishTime),
      text: '预约发布时间不能晚于最晚装货时间，请修改',
    },
  ],
  designatedCarriers: { field: 'enquiryRange', applies: isFindCarrier, when: form => isDesignated(form) && !form.assignCarrierList.length, text: '请选择指定承运商' },

  // Cargo guarantee
  guarantee: [
    { field: 'insuranceEntity', says: (_, facts) => facts.checkGuarantee().then(text => text !== NOT_AGREED && text) },
    // On a small phone the tick stands a screen below the card's heading.
    { field: 'guaranteeTick', says: (_, facts) => facts.checkGuarantee() },
  ],

  // Agreements
  agreement: { field: 'agreement', when: (_, { isAgreed }) => !isAgreed, text: '请阅读并同意相关协议' },
} satisfies Record<string, PublishRule | PublishRule[]>

/** All that follows the places, for the forms that are made of the publish page's sections. */
// prettier-ignore
export const GOODS_AND_TERMS_RULES: RuleList = [
  RULES.goods, RULES.vehicle, RULES.invoicedWeight,
  RULES.mainBody, RULES.price, RULES.priceLimit,
  RULES.instalments, RULES.settlementWeight, RULES.settlementPeriod, RULES.rounding,
  RULES.mainBodyContract, RULES.advance, RULES.lossPrice, RULES.lossDeduction, RULES.fixedDeduction, RULES.receipt,
  // The validity comes before the deadline, which has to lie within it.
  RULES.goodsCode, RULES.validityAhead, RULES.deadline, RULES.validity, RULES.deadlineWithinValidity, RULES.validityLimit,
  RULES.handler, RULES.reportPhone, RULES.reservedTime, RULES.designatedCarriers,
  RULES.guarantee, RULES.agreement,
]

// prettier-ignore
export const PUBLISH_PAGE_RULES: RuleList = [
  RULES.places, RULES.times, RULES.mileageAnswered, RULES.mileageMeasured,
  only(isFindDriver, RULES.loadingContact, RULES.loadingContactName, RULES.unloadingContactName, RULES.unloadingContact),
  { ...RULES.loadingStillAhead, field: 'address', applies: isFindDriver, open: timesPage('load') },
  ...GOODS_AND_TERMS_RULES,
]
