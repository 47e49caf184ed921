// What a shipment needs before it is saved or published, in the order in which the user is told.
import type { PublishFormData, ShippingInfo } from '@/api/shipment/shipment-types'
import { Advance, EnquiryRange, Switch } from '@/configs/trade-codes'
import { NOT_AGREED } from '@/features/guarantee/useGuarantee'
import type { Side } from '@/features/places/address/address'
import { CONTACT_NAME_PATTERN } from '@/features/places/address/contact-name'
import { isContractSignMainBody } from '@/features/pricing/main-bodies/contract'
import { toTimestamp } from '@/utils/dates'
import { isDesignated } from '../dispatch/reach'
import {
  isBargaining,
  isFindCarrier,
  isFindDriver,
  isSpecialInvoice,
  isVehicleModelOptional,
  needsMainBody,
} from '../form/kinds'
import { checkLossPrice } from '../goods/entry-rules'
import { checkAddressCoordinates } from '../route/route'
import { checkAdvance } from '../terms/advance'
import { checkStoredTerm } from '../terms/table'
import { hasPrice } from '../terms/terms'
import { validateReservedPublishTime } from '../times/reserved-times'
import { goodsValidLimitMessage, isBeyondGoodsValidLimit } from '../validity/valid-limit'
import { firstIssue, type Facts, type PublishRule, type Remedy, type RuleGroup } from './rule'

const lacks = (...texts: string[]) => texts.some(text => !text.trim())
const isBadName = (name: string) => name.trim() && !CONTACT_NAME_PATTERN.test(name.trim())
const isAfter = (time: string, other: string) => toTimestamp(time) > toTimestamp(other)
const hasCome = (time: string) => toTimestamp(time) <= Date.now()

const timesPage = (side: Side): Remedy => ({ type: side })
const contactPage = (side: Side): Remedy => ({ type: side, isNeedContact: true })

const hasAddressRules = (_: PublishFormData, facts: Facts) => !facts.skipAddressRules

const reservedTimeComplaint = ({ resvPublishTime, goodsValidEtime }: ShippingInfo) =>
  validateReservedPublishTime({
    resvPublishTimeRaw: resvPublishTime,
    goodsValidEndTimestamp: toTimestamp(goodsValidEtime),
  })

// prettier-ignore
const priceRules = (field: 'unitPrice' | 'carrierUnitPrice'): PublishRule[] => [
  { field, when: form => !isBargaining(form) && !Number(form.settlementInfo.unitPrice), text: '请填写单价', open: 'editor' },
  { field, says: (_, facts) => facts.checkPriceLimit(), open: 'editor' },
]

// prettier-ignore
const RULES: RuleGroup[] = [
  // Where it goes
  {
    applies: hasAddressRules,
    rules: [
      { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendAddrShortName, s.receiveAddrShortName), text: '请完善装卸货地址' },
    ],
  },
  {
    applies: (form, facts) => hasAddressRules(form, facts) && facts.visible('loadingTime'),
    rules: [
      { field: 'address', when: ({ shippingInfo: s }) => lacks(s.loadStime, s.loadEtime), text: '请选择装货时间', open: timesPage('load') },
      { field: 'address', when: ({ shippingInfo: s }) => lacks(s.unloadStime, s.unloadEtime), text: '请选择卸货时间', open: timesPage('unload') },
      { field: 'address', when: ({ shippingInfo: s }) => !isAfter(s.unloadStime, s.loadStime), text: '卸货时间必须晚于装货时间' },
    ],
  },

  // How far that is
  {
    rules: [
      { field: 'address', when: (_, { routeStatus }) => routeStatus === 'loading', text: '正在获取运输里程，请稍候' },
      { field: 'address', when: (_, { routeStatus }) => routeStatus === 'error', text: '运输里程获取失败，请点击「重新」后再试' },
      { field: 'address', when: ({ shippingInfo: s }) => s.transportMileage === '0', text: '里程为0，请重新选择地址' },
    ],
  },
  {
    applies: ({ shippingInfo: s, isFromCarrierOrder }) => !isFromCarrierOrder && !lacks(s.sendAddrDetail, s.receiveAddrDetail),
    rules: [
      { field: 'address', says: ({ shippingInfo: s }) => checkAddressCoordinates(s).toastMessage },
      { field: 'address', when: ({ shippingInfo: s }) => !Number(s.transportMileage), text: '请先获取运输里程' },
    ],
  },

  // Whom the driver meets
  {
    applies: (form, facts) => hasAddressRules(form, facts) && isFindDriver(form),
    rules: [
      { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendLinker, s.sendPhoneNumber), text: '请输入装货地联系人和联系电话', open: contactPage('load') },
      { field: 'address', when: ({ shippingInfo: s }) => isBadName(s.sendLinker), text: '装货联系人请输入2-20个字符，不支持表情符号等' },
      { field: 'address', when: ({ shippingInfo: s }) => isBadName(s.receiveLinker), text: '卸货联系人请输入2-20个字符，不支持表情符号等' },
      {
        field: 'address', when: form => isSpecialInvoice(form) && lacks(form.shippingInfo.receiveLinker, form.shippingInfo.receivePhoneNumber),
        text: '请填写卸货联系人信息', open: contactPage('unload'),
      },
    ],
  },

  // What it is
  {
    rules: [
      { field: 'goodsName', when: form => lacks(form.goodsItemInfo.goodsName), text: '请选择货物信息' },
      { field: 'vehicleModel', when: form => !isVehicleModelOptional(form) && lacks(form.vehicleTypeLength), text: '请选择车型车长' },
      { field: 'goodsName', when: form => needsMainBody(form) && !form.goodsItemInfo.goodsTotalWeight, text: '开票货物总重量必填', open: 'editor' },
    ],
  },

  // What it costs
  {
    rules: [
      { field: 'networkMainBody', when: ({ settlementInfo: s }) => !s.networkMainBodyId, text: '请选择网货主体' },
      ...priceRules('unitPrice'),
      ...priceRules('carrierUnitPrice'),
    ],
  },

  // How it is paid
  {
    applies: ({ settlementInfo: s }) => s.batchPaymentSwitch === Switch.ON,
    rules: [
      { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag !== Advance.DUE && s.signPaymentSwitch !== Switch.ON, text: '装车后付款或卸车后付款至少选择一个' },
      { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag === Advance.DUE && lacks(s.advancePayment), text: '请输入装车后付款金额' },
      { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.advancePaymentFlag === Advance.DUE && !(Number(s.advancePayment) > 0), text: '请输入有效的装车后付款金额' },
    ],
  },
  {
    rules: [
      { field: 'settWeightType', when: ({ settlementInfo: s }) => !s.settWeightType, text: '请选择结算重量指定' },
      { field: 'settlementPeriod', when: ({ settlementInfo: s }) => lacks(s.settlementPeriod), text: '请选择运费结算时间' },
      { field: 'zeroRoundingMethod', when: ({ settlementInfo: s }) => !s.zeroRoundingMethod, text: '请选择自动抹零' },
    ],
  },

  // What the platform allows of that
  {
    applies: ({ settlementInfo: s }) => isContractSignMainBody(s.networkMainBodySubjPlfFlagCode),
    rules: [
      { field: 'batchPaymentSwitch', when: ({ settlementInfo: s }) => s.batchPaymentSwitch === Switch.ON || s.receiptPaymentSwitch === Switch.ON, text: '该网货主体暂不支持分次支付、押回单' },
      { field: 'networkMainBody', when: async (_, facts) => !(await facts.ensureMainBodyContractSigned()), text: '' },
    ],
  },
  {
    applies: needsMainBody,
    rules: [
      { field: 'batchPaymentSwitch', says: async form => form.settlementInfo.batchPaymentSwitch === Switch.ON && (await checkAdvance(form)).complaint },
      { field: 'goodsName', says: (form, { visible }) => checkLossPrice(form, visible), open: 'editor' },
      { field: 'lossDeductible', says: form => checkStoredTerm('lossDeductible', form) },
      { field: 'goodsFixDetCommand', says: form => hasPrice(form) && checkStoredTerm('fixDet', form) },
      { field: 'receiptPaymentSwitch', says: form => checkStoredTerm('receipt', form) },
    ],
  },

  // Who sees it, and when
  {
    rules: [
      { field: 'goodsCode', when: form => form.settlementInfo.enquiryRange === EnquiryRange.GOODS_CODE && !form.identifyCode, text: '请选择货源码' },
      // Before the deadline, which has to lie within it.
      { field: 'goodsValidTime', when: ({ shippingInfo: s }, { isDraft }) => !isDraft && s.goodsValidEtime && hasCome(s.goodsValidEtime), text: '货源有效期已过，请重新选择', open: 'editor' },
      { field: 'quoteEtime', when: ({ settlementInfo: s }) => !s.quoteEtime, text: '请选择首轮报价截止时间' },
      { field: 'quoteEtime', when: ({ settlementInfo: s }, { isDraft }) => !isDraft && hasCome(s.quoteEtime), text: '首轮报价截止时间须晚于当前时间' },
      { field: 'goodsValidTime', when: ({ shippingInfo: s }) => !s.goodsValidEtime, text: '请选择货源有效期' },
      { field: 'quoteEtime', when: form => isAfter(form.settlementInfo.quoteEtime, form.shippingInfo.goodsValidEtime), text: '首轮报价截止时间不能晚于货源有效期' },
    ],
  },
  {
    applies: isFindDriver,
    rules: [
      { field: 'goodsValidTime', says: ({ shippingInfo: s }, { validLimitDays: days }) => isBeyondGoodsValidLimit(s.goodsValidEtime, days) && goodsValidLimitMessage(days) },
      { field: 'handlerName', when: form => !form.handlerId, text: '请选择经办人' },
      { field: 'rptnoPhone', when: form => !/^(\d{11})?$/.test(form.rptnoPhone), text: '请输入正确的联系方式' },
      { field: 'resvPublishTime', says: form => reservedTimeComplaint(form.shippingInfo) },
    ],
  },
  {
    applies: isFindCarrier,
    rules: [
      { field: 'enquiryRange', when: form => isDesignated(form) && !form.assignCarrierList.length, text: '请选择指定承运商' },
    ],
  },

  // What if it is damaged
  {
    rules: [
      { field: 'insuranceEntity', says: (_, facts) => facts.checkGuarantee().then(text => text !== NOT_AGREED && text) },
      // On a small phone the tick stands a screen below the card's heading.
      { field: 'guaranteeTick', says: (_, facts) => facts.checkGuarantee() },
    ],
  },

  // What is agreed to
  { rules: [{ field: 'agreement', when: (_, { isAgreed }) => !isAgreed, text: '请阅读并同意相关协议' }] },
]

export const validatePublishForm = (facts: Facts) => firstIssue(RULES, facts)
