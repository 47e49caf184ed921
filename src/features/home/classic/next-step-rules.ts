import { isFindDriver, needsMainBody } from '@/features/shipment/model/kinds'
import { only, type RuleList } from '@/features/shipment/submit/rule'
import { contactPage, lacks, RULES } from '@/features/shipment/submit/rules'

/** What must be filled in before the full form opens. Rules without a text open the field's page at once. */
// prettier-ignore
export const NEXT_STEP_RULES: RuleList = [
  { field: 'address', when: form => lacks(form.shippingInfo.sendAddrDetail), text: '', open: { type: 'load' } },
  { field: 'address', when: form => lacks(form.shippingInfo.receiveAddrDetail), text: '', open: { type: 'unload' } },
  { field: 'goodsName', when: form => lacks(form.goodsItemInfo.goodsName), text: '', open: 'editor' },
  { field: 'goodsName', when: form => form.isFromCarrierOrder && !form.goodsItemInfo.pricingTotalQuantity, text: '', open: 'editor' },
  RULES.invoicedWeight,
  RULES.guarantee,

  only(
    isFindDriver,
    { field: 'loadingTime', when: ({ shippingInfo: s }) => lacks(s.loadStime, s.loadEtime), text: '请选择装货时间', open: 'editor' },
    RULES.loadingStillAhead,
    { field: 'unloadingTime', applies: needsMainBody, when: ({ shippingInfo: s }) => lacks(s.unloadStime, s.unloadEtime), text: '开网货票时请选择卸货时间', open: 'editor' },
  ),
  RULES.price,
  RULES.mileageAnswered,
  RULES.priceLimit,
  RULES.mainBody,

  RULES.unloadingContact,
  { ...RULES.loadingContactName, open: contactPage('load') },
  { ...RULES.unloadingContactName, open: contactPage('unload') },
  { ...RULES.differentPhones, open: contactPage('load') },
  RULES.mileageMeasured,
]
