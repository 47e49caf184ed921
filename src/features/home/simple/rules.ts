/*
 * Lists what the simple form must satisfy before it is sent, in the order in which complaints come
 * up: places, times, contacts, mileage, then goods and terms. A rule complains when its `when` is
 * truthy, or with the text that its `says` returns. Shared rules are taken over as they are or
 * with a few fields replaced.
 */
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { readAddress } from '@/features/places/address/spellings'
import { checkAddressCoordinates } from '@/features/shipment/route/route'
import type { PublishRule, RuleList } from '@/features/shipment/submit/rule'
import { GOODS_AND_TERMS_RULES, isAfter, lacks, RULES } from '@/features/shipment/submit/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'

/**
 * Made once for each side, and placed in the list right after the contact name of that side.
 */
const phoneRule = (side: Side): PublishRule => ({
  field: 'address',
  when(form) {
    // Trimmed first, so a phone of mere blanks counts as left out.
    const phone = readAddress(side, form.shippingInfo).phone.trim()
    // An empty phone is falsy and raises nothing. '19400000001' at the loading place fails the
    // pattern and gives '请输入正确的装货联系电话'.
    return phone && !VALIDATION_PATTERNS.phone.test(phone)
  },
  text: `请输入正确的${SIDE_WORDS[side]}联系电话`,
})

/** Contacts and the time to unload may be left out, but not be wrong. */
// prettier-ignore
export const SIMPLE_FORM_RULES: RuleList = [
  { ...RULES.places, when: ({ shippingInfo: s }) => lacks(s.sendAddrDetail, s.receiveAddrDetail) },
  { field: 'address', when: ({ shippingInfo: s }) => lacks(s.sendAddrProvince, s.sendAddrCity, s.receiveAddrProvince, s.receiveAddrCity), text: '装卸货地区信息不完整，请重新选择地址' },
  { field: 'address', says: ({ shippingInfo: s }) => checkAddressCoordinates(s).toastMessage },

  { field: 'address', when: ({ shippingInfo: s }) => lacks(s.loadStime, s.loadEtime), text: '请选择装货时间' },
  { ...RULES.loadingStillAhead, field: 'address', open: { type: 'load' } },
  { field: 'address', when: ({ shippingInfo: s }) => lacks(s.unloadStime) !== lacks(s.unloadEtime), text: '请完善卸货时间' },
  { field: 'address', when: ({ shippingInfo: s }) => !lacks(s.unloadStime) && !isAfter(s.unloadStime, s.loadStime), text: '卸货时间必须晚于装货时间' },

  RULES.loadingContactName, phoneRule('load'), RULES.unloadingContactName, phoneRule('unload'),
  RULES.mileageAnswered, RULES.mileageMeasured,
  { field: 'goodsName', when: ({ goodsItemInfo: g }) => g.goodsName && !g.pricingTotalQuantity, text: '请输入总数量', open: 'editor' },
  ...GOODS_AND_TERMS_RULES,
]
