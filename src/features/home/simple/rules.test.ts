/*
 * Checks which complaint, if any, the simple form's rules give first. Each case changes a sample
 * form, turns it into the quick form of a personal shipper and runs the rules on the result.
 */
import { expect, test } from 'vitest'
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import type { FormPatch } from '@/features/shipment/form/new-form'
import { toQuickPublishForm } from '@/features/shipment/form/quick-form'
import { complaintAbout, inDays, sampleForm } from '@/features/shipment/submit/sample-form'
import { SIMPLE_FORM_RULES } from './rules'

/**
 * The rules want province and city on both sides, so the cases start from a form that has all
 * four.
 */
const REGIONS = {
  sendAddrProvince: '31',
  sendAddrCity: '3101',
  receiveAddrProvince: '32',
  receiveAddrCity: '3205',
}

const complaintIn = (change: FormPatch) =>
  complaintAbout(
    toQuickPublishForm(sampleForm({ shippingInfo: REGIONS }, change), 'personal'),
    SIMPLE_FORM_RULES,
  )

// prettier-ignore
test.each<[Partial<ShippingInfo>, string | undefined]>([
  [{ sendLinker: '', sendPhoneNumber: '', unloadStime: '', unloadEtime: '' }, undefined],
  [{ receiveAddrCity: '' }, '装卸货地区信息不完整，请重新选择地址'],
  [{ sendLat: '', receiveLnt: '' }, '装货地、卸货地缺失，请重新选择地址'],
  [{ loadStime: inDays(-2), loadEtime: inDays(-1) }, '装货时间已过，请重新选择'],
  [{ unloadStime: '' }, '请完善卸货时间'],
  [{ unloadStime: inDays(1, '08:00:00') }, '卸货时间必须晚于装货时间'],
  [{ sendPhoneNumber: '19400000001' }, '请输入正确的装货联系电话'],
])('%o: %s', async (shippingInfo, complaint) => {
  // Unit '30' keeps the quantity filled. With '10' the first row would end in the complaint of the
  // test below.
  expect(await complaintIn({ goodsItemInfo: { pricingUnit: '30' }, shippingInfo })).toBe(complaint)
})

// Here the quantity reaches the rules empty while the goods have a name, and that pair is what the
// rule looks for.
test('goods that came by the tonne are not sent without a number of vehicles', async () => {
  expect(await complaintIn({ goodsItemInfo: { pricingUnit: '10' } })).toBe('请输入总数量')
})
