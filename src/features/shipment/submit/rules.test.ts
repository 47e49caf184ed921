/*
 * Breaks a sample form in one or two places and checks which complaint comes first from the
 * publish page's rules. `check` works out which fields show, answers well for everything outside
 * the form, and hands it all to `firstIssue`, which stops at the first broken rule. So a case
 * tests the order of the rules as well as their conditions, and a form with nothing wrong gives
 * undefined.
 */
import { expect, test, vi } from 'vitest'
import type { FormPatch } from '../form/new-form'
import type { FieldKey } from '../templates/fields'
import { computeVisibleFieldKeys } from '../templates/visibility'
import { firstIssue, type Facts } from './rule'
import { PUBLISH_PAGE_RULES } from './rules'
import { inDays, sampleForm } from './sample-form'

/**
 * Added by hand for drivers, since a rule is skipped while its field is hidden: without
 * 'rptnoPhone' here, the case of the short phone number would find no issue. Carriers go without
 * them, which is why they pass with no loading time.
 */
const SWITCHED_ON: FieldKey[] = ['loadingTime', 'handlerName', 'rptnoPhone', 'resvPublishTime']

/**
 * What a test gives as `facts` is spread last and replaces the good answers below.
 */
function check(changes: FormPatch[], facts: Partial<Facts> = {}) {
  const form = sampleForm(...changes)
  const keys = [
    ...computeVisibleFieldKeys(form, []),
    ...(form.publishMainBodyType === '10' ? SWITCHED_ON : []),
  ]
  return firstIssue(PUBLISH_PAGE_RULES, {
    form,
    visible: key => keys.includes(key),
    routeStatus: 'success',
    validLimitDays: 30,
    isAgreed: true,
    isDraft: false,
    // Undefined is how a check with its own words says that all is well. For the contract below,
    // it is true.
    checkPriceLimit: async () => undefined,
    checkGuarantee: async () => undefined,
    ensureMainBodyContractSigned: async () => true,
    ...facts,
  })
}

const places = (shippingInfo: FormPatch['shippingInfo']): FormPatch => ({ shippingInfo })
const terms = (settlementInfo: FormPatch['settlementInfo']): FormPatch => ({ settlementInfo })
/**
 * Turns off the rules that apply only where a main body is needed, such as those on the receiver
 * and the invoiced weight.
 */
const NO_INVOICE = terms({ invoiceType: 10 })
/**
 * Brings its own deadline, for `RULES.deadline` would otherwise complain before the rule that a
 * case is about.
 */
const CARRIERS: FormPatch = { publishMainBodyType: '20', settlementInfo: { quoteEtime: inDays(1) } }
/**
 * Without the switch none of the `instalments` rules apply, whatever the amounts are.
 */
const IN_STAGES = terms({ batchPaymentSwitch: '1' })
/**
 * With this code `RULES.mainBodyContract` applies, so the contract is asked about.
 */
const WITH_CONTRACT = terms({ networkMainBodySubjPlfFlagCode: 'BJHV' })

// prettier-ignore
test.each<[string, ...FormPatch[]]>([
  ['请完善装卸货地址', places({ receiveAddrShortName: ' ', loadStime: '' })],
  ['装货时间已过，请重新选择', places({ loadStime: inDays(-1, '23:30:00'), loadEtime: inDays(-1, '23:59:59') })],
  ['请选择卸货时间', places({ unloadEtime: '' })],
  ['卸货时间必须晚于装货时间', places({ unloadStime: inDays(1, '08:00:00') })],
  ['里程为0，请重新选择地址', places({ transportMileage: '0' }), { isFromCarrierOrder: true }],
  ['卸货地缺失，请重新选择地址', places({ receiveLat: '' })],
  ['货源有效期已过，请重新选择', places({ goodsValidEtime: inDays(-1, '23:59:59') })],
  ['货源有效期已过，请重新选择', CARRIERS, places({ goodsValidEtime: inDays(-1, '23:59:59') })],
  ['请先获取运输里程', places({ transportMileage: '' })],
  ['请输入装货地联系人和联系电话', places({ sendPhoneNumber: '' }), { vehicleTypeLength: '' }],
  ['装货联系人请输入2-20个字符，不支持表情符号等', places({ sendLinker: '王 五' })],
  ['请填写卸货联系人信息', places({ receiveLinker: '' })],
  ['请选择车型车长', { vehicleTypeLength: '' }, terms({ transportType: '30' })],
  ['开票货物总重量必填', { goodsItemInfo: { goodsTotalWeight: 0 } }],
  ['请选择网货主体', terms({ networkMainBodyId: '', unitPrice: '' })],
  ['请填写单价', terms({ unitPrice: '0' })],
  ['请填写单价', CARRIERS, terms({ unitPrice: '' })],
  ['装车后付款或卸车后付款至少选择一个', IN_STAGES, terms({ signPaymentSwitch: '0' })],
  ['请输入有效的装车后付款金额', IN_STAGES, terms({ advancePaymentFlag: '0', advancePayment: '0' })],
  ['请选择运费结算时间', NO_INVOICE, terms({ settlementPeriod: '' })],
  ['该网货主体暂不支持分次支付、押回单', WITH_CONTRACT, terms({ receiptPaymentSwitch: '1' })],
  ['请选择货源码', terms({ enquiryRange: '30' })],
  ['货源最长可选有效期为', places({ goodsValidEtime: inDays(31, '00:00:00') })],
  ['请输入正确的联系方式', { rptnoPhone: '1390000' }],
  ['预约发布时间须早于货源有效期', places({ resvPublishTime: inDays(10) })],
  ['预约发布时间不能晚于最晚装货时间，请修改', places({ resvPublishTime: inDays(3) })],
  ['请选择指定承运商', CARRIERS, terms({ enquiryRange: '20' })],
  ['预付金额最多保留2位小数', IN_STAGES, terms({ advancePaymentFlag: '0', advancePayment: '1.234' })],
  ['请输入货损单价', terms({ lossDeductible: { goodsLostValue: '' } })],
  ['请输入0-3499的整数', terms({ lossDeductible: { deductibleType: '2', deductibleValue: '3500' } })],
  ['请输入固定比例', terms({ goodsFixDetCommand: { fixDetType: 2 } })],
  ['请选择回单方式', terms({ receiptPaymentSwitch: '1' })],
  ['首轮报价截止时间不能晚于货源有效期', CARRIERS, terms({ quoteEtime: inDays(11) })],
])('%s', async (text, ...changes) => {
  // Part of the text is enough, as the validity message goes on after the words given here.
  // Several rows break two rules to pin their order: with neither main body nor price, the main
  // body is named.
  expect((await check(changes))?.text).toContain(text)
})

// prettier-ignore
test.each<[string, ...FormPatch[]]>([
  ['a whole form'],
  ['bargaining without a price', terms({ enquiryType: '10', unitPrice: '' })],
  ['designated drivers without a vehicle', { vehicleTypeLength: '' }, terms({ enquiryRange: '20' })],
  ['a train without a vehicle', CARRIERS, { vehicleTypeLength: '' }, terms({ transportType: '30' })],
  ['no invoice, without body, weight or receiver', NO_INVOICE, terms({ networkMainBodyId: '' }), { goodsItemInfo: { goodsTotalWeight: 0 } }, places({ receiveLinker: '' })],
  ['carriers without contacts or times, valid for long', CARRIERS, places({ sendLinker: '', loadStime: '', goodsValidEtime: inDays(400) })],
  ['a carrier order without coordinates', { isFromCarrierOrder: true }, places({ sendLat: '' })],
  ['the last valid day', places({ goodsValidEtime: inDays(30, '23:59:59') })],
])('passes: %s', async (_, ...changes) => {
  // The last row is the near side of the limit: day 30 at 23:59:59 passes, while day 31 at
  // 00:00:00 is refused above.
  expect(await check(changes)).toBeUndefined()
})

test.each([
  ['loading', 'address', '正在获取运输里程，请稍候'],
  ['error', 'address', '运输里程获取失败，请点击「重新」后再试'],
  ['rateError', 'networkMainBody', '运费差价率获取失败，请点击「重试」后再试'],
] as const)('a route whose status is "%s" leads to its row', async (routeStatus, field, text) => {
  // The field matters as much as the text, for a failed rate leads to the main body and not to the
  // address.
  expect(await check([], { routeStatus })).toMatchObject({ field, text })
})

test('without goods there is no margin to fetch again', async () => {
  // With no goods name `hasPlacesAndGoods` fails, so the rule on 'rateError' is passed over and
  // the one on goods speaks.
  const goodsless = { goodsItemInfo: { goodsName: '' } }
  expect(await check([goodsless], { routeStatus: 'rateError' })).toMatchObject({ text: '请选择货物信息' })
})

test('the platform is asked only when all before holds, and an unsigned contract stops without a word', async () => {
  // `isAgreed` is false as well, but the agreement comes last in the list, so it must not show up
  // in either result.
  const facts = { ensureMainBodyContractSigned: vi.fn(async () => false), isAgreed: false }
  const tooLow = await check([WITH_CONTRACT], { ...facts, checkPriceLimit: async () => '过低' })
  expect(tooLow).toEqual({ field: 'unitPrice', text: '过低', open: 'editor' })
  // The price limit stands before the contract, and its complaint ends the loop before the
  // contract is asked about.
  expect(facts.ensureMainBodyContractSigned).not.toHaveBeenCalled()
  // An empty text is still an issue, because `firstIssue` lets a rule pass only on undefined.
  expect(await check([WITH_CONTRACT], facts)).toEqual({ field: 'networkMainBody', text: '' })
})

test('a quote deadline that has passed stops publishing, but not saving', async () => {
  const late = [CARRIERS, terms({ quoteEtime: inDays(-1) })]
  expect(await check(late)).toMatchObject({ field: 'quoteEtime', text: '首轮报价截止时间须晚于当前时间' })
  // A draft skips the comparison with the clock, but it would still need some deadline.
  expect(await check(late, { isDraft: true })).toBeUndefined()
})
