/*
 * Holds a sample form against the rules of the full form and compares the complaint, undefined
 * meaning that the form passes. Each change is put into the sample and then goes through
 * toClassicForm, so the cases also depend on what that conversion does to the form.
 */
import { expect, test } from 'vitest'
import { DRIVER_GUARANTEE_PRODUCT_ID } from '@/features/guarantee/codes'
import { toClassicForm } from '@/features/shipment/form/classic-form'
import type { FormPatch } from '@/features/shipment/form/new-form'
import { complaintAbout, inDays, sampleForm } from '@/features/shipment/submit/sample-form'
import { FULL_FORM_RULES } from './rules'

/**
 * The customer name is given beforehand because publishing asks for it; a change can still
 * override it, as the last test does.
 */
const check = (change: FormPatch, isDraft = false) =>
  complaintAbout(toClassicForm(sampleForm({ customerName: '云栈建材' }, change)), FULL_FORM_RULES, isDraft)

/**
 * The default price of 3500 is valid, so the allowance decides the outcome unless a case brings
 * its own price.
 */
const loss = (deductibleType: '1' | '2', deductibleValue: string, goodsLostValue = '3500'): FormPatch => ({
  settlementInfo: { lossDeductible: { deductibleType, deductibleValue, goodsLostValue } },
})
/**
 * The service charge is 200. A price of 200 is refused because nothing would be left, while 200.01
 * passes. The guarantee has to be bought, be the driver's and have this product id, or the rule
 * wouldn't look at the freight at all.
 */
const insuredByDriver = (unitPrice: string): FormPatch => ({
  goodsItemInfo: { pricingUnit: '30' },
  settlementInfo: { unitPrice },
  insuranceEntity: {
    buyGuarantee: '1',
    buyerType: '20',
    productId: DRIVER_GUARANTEE_PRODUCT_ID,
    anticipateServiceCharge: '200',
  },
})
/**
 * The cases with this show that an empty loss allowance and a missing validity are no obstacle
 * without an invoice.
 */
const NO_INVOICE = { invoiceType: 10 } as const
const BY_WEIGHT = '亏吨免赔系数格式不正确,请输入0-1000的正整数'

// prettier-ignore
test.each<[string, FormPatch, string | undefined]>([
  ['a period of 30', { settlementInfo: { settlementPeriod: '30' } }, undefined],
  ['a period of 31', { settlementInfo: { settlementPeriod: '31' } }, '请完善必填信息'],
  ['a period of 05', { settlementInfo: { settlementPeriod: '05' } }, '请完善必填信息'],
  ['no price', { settlementInfo: { unitPrice: '' } }, '请填写单价'],
  ['a loss of 1000 kg', loss('2', '1000'), undefined],
  ['a loss of 1001 kg', loss('2', '1001'), BY_WEIGHT],
  ['a loss of 01 kg', loss('2', '01'), BY_WEIGHT],
  ['a loss of 1.25 ‰', loss('1', '1.25'), '亏吨免赔系数格式不正确,请输入小数点前2位、小数点后1位的数字'],
  ['a loss that costs nothing', loss('1', '12.5', '0'), '货损单价格式不正确'],
  ['a loss that no longer shows', { settlementInfo: { ...loss('2', '').settlementInfo, ...NO_INVOICE } }, undefined],
  ['one phone for both places', { shippingInfo: { receivePhoneNumber: '13900000001' } }, '装卸货联系人电话相同，请重新修改'],
  ['no validity, without invoice', { shippingInfo: { goodsValidEtime: '' }, settlementInfo: NO_INVOICE }, undefined],
  ['a publishing after the loading', { shippingInfo: { resvPublishTime: inDays(3) }, settlementInfo: NO_INVOICE }, '预约发布时间不能晚于最晚装货时间，请修改'],
  ['a freight that only pays its guarantee', insuredByDriver('200'), '请调整运费金额，使运费大于保障服务金额'],
  ['a freight of a cent more', insuredByDriver('200.01'), undefined],
  ['a carrier order without regions', { isFromCarrierOrder: true }, '地址信息不完整，请重新进入页面'],
])('%s', async (_, change, complaint) => expect(await check(change)).toBe(complaint))

// The same empty name is tried both ways, as whenPublishing skips its rules for a draft.
test('only publishing asks for the customer', async () => {
  expect(await check({ customerName: '' })).toBe('请选择客户名称')
  expect(await check({ customerName: '' }, true)).toBeUndefined()
})
