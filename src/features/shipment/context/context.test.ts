/*
 * Tests the publish page's context as a whole, mounted in a small app, with the network, the user,
 * the rights and the page's lifecycle replaced. A test saves a draft or sets the platform's
 * answers, opens a form, lets the requests settle, and then changes the form or plays the page's
 * events by hand. What it looks at is how the parts affect each other: defaults, invoice, main
 * body, price, template and the stored draft. Several tests open a second form over the same
 * draft, so the order of hiding, showing and unmounting matters in them.
 */
import { createPinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick, ref, type App } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { getPlatformParamValue } from '@/features/platform/parameters'
import { useGlobalMessageStore } from '@/store/global-message'
import { loadRights, may } from '@/store/rights'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import type { EntryType } from '../form/entry'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { picturesOf } from '../goods/pictures'
import { withMainBody } from '../route/main-body'
import { sampleForm } from '../submit/sample-form'
import { providePublishPageContext, type PublishHost, type PublishPageContext } from './context'

/**
 * Hoisted, because the mock factories below run before the rest of the module and need this
 * object. Listeners for showing are collected in a list, while for the other events only the one
 * registered last is kept.
 */
const page = vi.hoisted(() => ({ shown: [] as (() => void)[], hide() {}, pressBack() {}, unload() {} }))
const show = () => page.shown.forEach(listener => listener())
vi.mock('@/kit/network')
// Only the lifecycle hooks are replaced; the other exports of the module stay real.
vi.mock('@/kit/pages', async original => ({
  ...(await original<object>()),
  onShow: (listener: () => void) => page.shown.push(listener),
  onHide: (listener: () => void) => (page.hide = listener),
  onBackPress: (listener: () => void) => (page.pressBack = listener),
  onUnload: (listener: () => void) => (page.unload = listener),
}))
// The user is there from the start, so loading them has nothing to do. Id 7 turns up later as the
// form's handlerId.
vi.mock('@/store/user', () => ({
  useUserStore: () => ({
    companyModel: { companyId: '1' },
    userModel: { userBaseId: '7' },
    loadUserInfo() {},
  }),
}))
vi.mock('@/store/rights', async original => ({
  ...(await original<object>()),
  loadRights: vi.fn(),
  may: vi.fn(),
}))
vi.mock('@/features/platform/parameters')

const { answer, sent } = fakePlatform()
/**
 * A real wait of 20 ms, long enough for the faked requests and the watchers behind them to finish.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 20))

let app: App
// Every right is granted unless a test says otherwise. Tests that need a form starting without an
// invoice turn this off before they open it.
beforeEach(() => {
  vi.mocked(loadRights).mockResolvedValue([])
  vi.mocked(may).mockReturnValue(true)
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
// Reaches only the app opened last, so a test that opens several has to unmount the earlier ones
// itself.
afterEach(() => app.unmount())

/**
 * A form of type draft is given none of its own, so that it has to start from the stored draft.
 * The list of show listeners begins anew with each call; whoever still needs those of a page below
 * must keep them first.
 */
function open(entryType: EntryType = 'normal', given = {}, host: Partial<PublishHost> = {}) {
  let context!: PublishPageContext
  page.shown = []
  app = createApp({
    setup() {
      const form = entryType === 'draft' ? undefined : { ...createDefaultPublishForm(), ...given }
      context = providePublishPageContext({
        form,
        entryType,
        scene: 'professional',
        templateConfig: ref([]),
        ...host,
      })
      return () => null
    },
  })
  app.use(createPinia()).mount(document.createElement('div'))
  // The platform would show the page after mounting it, so the listeners registered during setup
  // are called here.
  show()
  return context
}

/**
 * Answers as if the user had saved these defaults for the bulk template. Each id equals the
 * field's name, which lets the tests recognise the items when they are sent back.
 */
function keepDefaults(values: Record<string, string>) {
  const model = Object.entries(values).map(([name, cfgItemValue]) => ({
    cfgItemCode: `BULK_${name}`,
    cfgItemValue,
    id: name,
  }))
  answer({ '/lgc-user-cfg/query-list': { model } })
}

test('defaults are no edit, and spare what the user was quicker to choose', async () => {
  keepDefaults({
    settlementPeriod: '7',
    settlementPeriodCheck: '10',
    fixDetCheck: '10',
    fixDetType: '2',
    fixDetRatio: '3',
    fixDetAmt: '50',
  })
  const { form, isEdited } = open()
  // Typed before the defaults have arrived, so the stored 7 must not replace it. Of the two
  // deductions only the ratio is taken over, since the stored type is 2, and the amount of 50
  // stays out.
  form.settlementInfo.settlementPeriod = '30'
  await settled()
  expect(form.settlementInfo).toMatchObject({
    invoiceType: 20,
    settlementPeriod: '30',
    goodsFixDetCommand: { fixDetType: 2, fixDetRatio: '3', fixDetAmt: '' },
  })
  // This takes back the only thing the user typed. The defaults that filled other fields must not
  // count as an edit.
  form.settlementInfo.settlementPeriod = ''
  expect(isEdited.value).toBe(false)
})

test('a default waits for its field to show; taking its tick away saves only that', async () => {
  // Without the rights the form starts with no invoice, where the rounding has no field. The
  // stored 1 must wait until the invoice is switched on.
  vi.mocked(may).mockReturnValue(false)
  keepDefaults({ zeroRoundingMethod: '1', zeroRoundingMethodCheck: '10' })
  const { form, defaults } = open()
  await settled()
  expect(form.settlementInfo).toMatchObject({ invoiceType: 10, zeroRoundingMethod: '0' })
  form.settlementInfo.invoiceType = 20
  await settled()
  expect(form.settlementInfo.zeroRoundingMethod).toBe('1')

  // Only the tick's own item is sent, with 20 for off. The stored rounding method is not part of
  // the request, so it remains for later.
  defaults.saveFlags.zeroRounding = false
  await defaults.saveAfterPublish()
  expect(sent('/batch-save-or-update')?.data).toEqual({
    cfgData: [
      { cfgItemCode: 'BULK_zeroRoundingMethodCheck', cfgItemValue: '20', id: 'zeroRoundingMethodCheck' },
    ],
  })
})

test('a default that is saved again leaves nothing of the old one', async () => {
  keepDefaults({ receiptCheck: '10', otherReceiptType: '31', receiptLocConerPhone: '13900000001' })
  const { form, defaults } = open()
  await settled()
  // The emptied phone number has to be sent as an empty text; if it were left out, the old number
  // would survive beside the new values.
  form.shippingInfo.receiptLocConerPhone = ''
  await defaults.saveAfterPublish()
  expect(sent('/batch-save-or-update')?.data).toMatchObject({
    cfgData: [
      { cfgItemValue: '10' },
      { cfgItemValue: '31' },
      { id: 'receiptLocConerPhone', cfgItemValue: '' },
    ],
  })
})

test('a default deposit stays away from a main body that takes none, and is kept for the others', async () => {
  keepDefaults({
    receiptCheck: '10',
    otherReceiptType: '31',
    receiptAmount: '50',
    settlementPeriodCheck: '10',
  })
  const { form, reset, defaults, hideField } = open()
  await settled()
  expect(form.settlementInfo.receiptPaymentSwitch).toBe('1')
  // The defaults have already switched the deposit on. After the change of main body they are
  // suggested once more, and this second round must leave it off.
  reset({ settlementInfo: withMainBody(form, { mainId: '8', bodyName: '京华', subjPlfFlagCode: 'BJHV' }) })
  // Whenever the rows change, the defaults are suggested again.
  hideField('remark')
  await nextTick()
  expect(form.settlementInfo.receiptPaymentSwitch).toBe('0')
  await defaults.saveAfterPublish()
  // Nothing is sent, as switching it off here was not the user's wish for other shipments.
  expect(sent('/batch-save-or-update')).toBeUndefined()
})

test('the goods’ pictures go with the invoice, from the goods page too', async () => {
  const { form, invoice } = open()
  await settled()
  form.goodsItemInfo.attachmentList = [{ attachmentOssKey: 'k', url: 'u', attachmentName: '' }]
  // The pictures were set straight on the form, as the goods page would do, and not through the
  // context.
  await invoice.switchInvoiceType(10)
  expect(picturesOf(form.goodsItemInfo)).toEqual([])
})

test.each([1, 2])(
  'back with an invoice, which %i companies can write, the goods are closed to all drivers again',
  async count => {
    // Both ends of the route and a distance are given, so that main bodies can be looked up. The
    // outcome has to be the same whether the platform offers one or two.
    answer({
      '/get-dis-and-time': { model: { transportMileage: 120_000 } },
      '/get-mainBody': { model: ['8', '9'].slice(0, count).map(mainBodyId => ({ mainBodyId })) },
    })
    const { form, invoice, reset } = open()
    reset({
      shippingInfo: {
        sendAddrProvince: '32',
        sendAddrDetail: '太仓港',
        sendLnt: '121',
        sendLat: '31',
        receiveAddrProvince: '33',
        receiveAddrDetail: '萧山',
        receiveLnt: '120',
        receiveLat: '30',
      },
    })
    await settled()
    await invoice.switchInvoiceType(10)
    expect(form.settlementInfo.plfDriverReceiveFlag).toBe(10)
    await invoice.switchInvoiceType(20)
    expect(form.settlementInfo).toMatchObject({ invoiceType: 20, plfDriverReceiveFlag: 20 })
  },
)

test('goods for designated drivers stay theirs, whatever becomes of the invoice and its main body', async () => {
  vi.mocked(may).mockReturnValue(false)
  const { form, invoice, route } = open()
  await settled()
  form.settlementInfo.enquiryRange = '20'
  // The steps run one after another on the same form, so each starts from what the one before has
  // left.
  const steps = [
    route.clearMainBody,
    () => invoice.switchInvoiceType(20),
    () => invoice.switchInvoiceType(10),
  ]
  for (const step of steps) {
    await step()
    expect(form.settlementInfo.enquiryRange).toBe('20')
  }
})

test('the alert about the margin is that of the form’s main body', async () => {
  const { form } = open()
  await settled()
  answer({ '/freight-diff-rate-alert/query': { model: { defaultRate: 9 } } })
  form.settlementInfo.networkMainBodyId = '8'
  await settled()
  expect(form.freightDiffRateAlert).toEqual({ defaultRate: 9 })
  // Without a main body the alert must go too, or it would still speak for the one before.
  form.settlementInfo.networkMainBodyId = ''
  await settled()
  expect(form.freightDiffRateAlert).toBeNull()
})

test('an address chosen while the form still starts is kept, and so is what arrived meanwhile', async () => {
  const { form } = open()
  // Hiding the page stands for the visit to the address page, which writes to the draft while the
  // form is still loading.
  page.hide()
  saveShipmentDraft('shippingInfo', { sendAddrDetail: '太仓港' })
  await new Promise(resolve => setTimeout(resolve, 350))
  show()
  // The address comes from the draft, the other two values from what loaded in the meantime.
  // Neither may overwrite the other when the page is shown again.
  expect(form).toMatchObject({
    handlerId: '7',
    shippingInfo: { sendAddrDetail: '太仓港' },
    settlementInfo: { invoiceType: 20 },
  })
})

test('the tax rate for carriers never lands in a form that looks for drivers again', async () => {
  // The rate is held back until tell is called, which lets the answer arrive after the user has
  // already switched back.
  let tell!: (rate: string) => void
  vi.mocked(getPlatformParamValue).mockReturnValue(new Promise(resolve => (tell = resolve)))
  const { form, changeCapacityType } = open()
  // Not awaited on purpose: the switch back has to overtake it.
  void changeCapacityType('20')
  await changeCapacityType('10')
  tell('9')
  await settled()
  expect(form.settlementInfo).toMatchObject({ taxRate: '', invoiceType: 20 })
  // By now the rate is known, so the same switch fills it in, and the invoice goes to 10 with it.
  await changeCapacityType('20')
  expect(form.settlementInfo).toMatchObject({ taxRate: '9', invoiceType: 10 })
})

test('another template empties the form, which no longer stands for saved goods or their order', async () => {
  const { form, isEdited, changeTemplate } = open('submit', {
    goodsId: 'G1',
    sourceNo: 'O1',
    alias: '月度保供',
  })
  // An edit is made first, to show that the change of template clears both the value and the mark
  // of being edited.
  form.goodsItemInfo.goodsTotalVolume = 12
  await changeTemplate('20')
  expect(form).toMatchObject({
    goodsId: undefined,
    sourceNo: undefined,
    alias: '',
    tmplType: '20',
    goodsItemInfo: { pricingUnit: '30' },
  })
  expect([form.goodsItemInfo.goodsTotalVolume, isEdited.value]).toEqual([undefined, false])
})

test('the rest of a carrier order stays that under another template', async () => {
  // Unlike saved goods, this order keeps its number, its origin and its goods. Only the alias,
  // which belongs to the form, is emptied.
  const order = { sourceNo: 'O1', isFromCarrierOrder: true, goodsItemInfo: { goodsName: '螺纹钢' } }
  const { form, changeTemplate } = open('findDriver', { ...order, alias: '月度保供' })
  await changeTemplate('20')
  expect(form).toMatchObject({ ...order, alias: '', tmplType: '20' })
})

test('without an invoice, the goods code and a choice of any vehicle go', async () => {
  const { form } = open()
  await settled()
  // Both values are allowed as long as there is an invoice, so the first expectation proves that
  // the wider range alone doesn't remove them.
  Object.assign(form, { identifyCode: 'C', vehicleTypeLength: '不限车长' })
  form.settlementInfo.enquiryRange = '30'
  await settled()
  expect(form).toMatchObject({ identifyCode: 'C', vehicleTypeLength: '不限车长' })
  form.settlementInfo.invoiceType = 10
  await settled()
  expect(form).toMatchObject({
    identifyCode: '',
    vehicleTypeLength: '',
    settlementInfo: { enquiryRange: '10' },
  })
})

/**
 * The price of 60 includes the difference at a rate of 9 percent. Taking it out gives 60 × (1 −
 * 0.09) = 54.60, the figure that several cases below expect.
 */
const PRICED: FormPatch = {
  traceGoodsId: 'T',
  goodsItemInfo: { pricingUnit: '30' },
  settlementInfo: { invoiceType: 20, taxRate: '9', priceDifferenceType: 20, unitPrice: '60' },
}

// prettier-ignore
test.each<[string, (context: PublishPageContext) => unknown, string]>([
  ['another unit', ({ form }) => (form.goodsItemInfo.pricingUnit = '10'), ''],
  ['a unit that came with its price', ({ reset }) => reset({ goodsItemInfo: { pricingUnit: '10' }, settlementInfo: { unitPrice: '2' } }), '2'],
  ['another shipment', ({ reset }) => reset({ traceGoodsId: 'U', goodsItemInfo: { pricingUnit: '10' } }), '60'],
  ['不开票', ({ invoice }) => invoice.switchInvoiceType(10), '54.60'],
  ['不开票 while the main body is missing', async ({ invoice, route }) => { route.clearMainBody(); await nextTick(); await invoice.switchInvoiceType(10) }, '54.60'],
  ['找承运商 and 找司机 again', async ({ changeCapacityType }) => { await changeCapacityType('20'); await changeCapacityType('10') }, '54.60'],
  ['a tap on 不含差价', ({ price }) => price.write('60', false), '60'],
])('60 yuan a lorry with the difference, then %s', async (_, change, unitPrice) => {
  const context = open()
  await settled()
  context.reset(PRICED)
  // Lets the watchers take in the priced form first, so that the change under test is seen as a
  // step of its own.
  await nextTick()
  await change(context)
  await settled()
  expect(context.form.settlementInfo.unitPrice).toBe(unitPrice)
  // The user must be told exactly when the price was emptied, and not when it was merely converted
  // or kept.
  expect(Boolean(useGlobalMessageStore().message)).toBe(!unitPrice)
})

test('without a price nobody waits for its limit', async () => {
  const { price } = open()
  await settled()
  // This limit never settles. If the check waited for it with no price entered, the timer would
  // win the race and yield 'waiting'.
  vi.spyOn(price.reference, 'settleLimit').mockReturnValue(new Promise(() => {}))
  expect(await Promise.race([price.checkLimit(), settled().then(() => 'waiting')])).toBeUndefined()
})

test('a draft that the app was closed over on the goods page has no price for another unit', () => {
  open()
  // The stored price was made for unit 30, while the goods already say 10, as if the app had
  // closed between the two changes.
  const { goodsItemInfo, ...draft } = sampleForm(PRICED, { settlementInfo: { priceUnit: '30' } })
  saveShipmentDraft('all', { ...draft, goodsItemInfo: { ...goodsItemInfo, pricingUnit: '10' } })
  app.unmount()
  expect(open('draft').form.settlementInfo.unitPrice).toBe('')
  expect(useGlobalMessageStore().message).toBeDefined()
})

// prettier-ignore
test.each<[string, (context: PublishPageContext) => unknown]>([
  ['不开票', ({ invoice }) => invoice.switchInvoiceType(10)],
  ['another unit', ({ form }) => (form.goodsItemInfo.pricingUnit = '10')],
])('a price that the user types again on a form above, after %s there, stays theirs on the home', async (_, change) => {
  open()
  saveShipmentDraft('all', sampleForm(PRICED))
  app.unmount()
  // The home's show listeners are kept here, because opening the form above replaces the list.
  // They are called later to play the return.
  const home = { ...open('draft'), app, comeBack: page.shown }
  await settled()
  page.hide()
  const above = open('normal', getShipmentDraft()!)
  await settled()
  await change(above)
  await settled()
  // Makes sure that the change really touched the price, by converting or emptying it, before the
  // same 60 is typed again.
  expect(above.form.settlementInfo.unitPrice).not.toBe('60')
  above.price.write('60', false)
  page.hide()
  // To the home the price looks unchanged at 60, although the invoice or the unit around it is
  // different. It must take the price as it stands and neither convert nor empty it a second time.
  home.comeBack.forEach(listener => listener())
  await settled()
  // The form above is unmounted after the test, so only the home has to go here.
  home.app.unmount()
  expect(home.form).toEqual(above.form)
  expect(home.form.settlementInfo.unitPrice).toBe('60')
})

test('saved goods that were only looked at leave the draft as it was, and published ones leave nothing', () => {
  const insuranceEntity = { buyGuarantee: '1', unitValue: '500' } as const
  const home = { ...createDefaultPublishForm(), alias: '月度保供', insuranceEntity }
  home.goodsItemInfo.goodsNameId = '1'
  saveShipmentDraft('all', home)
  const saved = { goodsId: '85', goodsItemInfo: { ...home.goodsItemInfo, goodsNameId: '2' } }
  const lookAtSaved = () => open('submit', { ...saved, traceGoodsId: 'saved' })

  lookAtSaved()
  // While they are open the saved goods do take the draft's place, so leaving has to put the
  // earlier one back.
  expect(getShipmentDraft()?.goodsId).toBe('85')
  page.pressBack()
  page.unload()
  expect(getShipmentDraft()).toEqual(home)

  app.unmount()
  const { discardDraft } = lookAtSaved()
  // After publishing, the same way out must restore nothing, neither the saved goods nor the draft
  // from before.
  discardDraft()
  page.pressBack()
  page.unload()
  expect(getShipmentDraft()).toBeNull()
})

/**
 * The least a simple home needs: its kind of shipper is undefined and its requests do nothing.
 */
const SIMPLE = {
  shipperKind: () => undefined,
  requestCreateProfessional() {},
  requestSwitchProfessional() {},
}

test('after a start the simple home goes on with a draft, but not with saved goods', () => {
  const startWith = (draft: object) => {
    saveShipmentDraft('all', { ...createDefaultPublishForm(), alias: '月度保供', ...draft })
    return open('draft', {}, { simple: SIMPLE }).form.alias
  }
  expect(startWith({})).toBe('月度保供')
  app.unmount()
  // A goodsId marks the draft as saved goods, so the home starts with an empty form and the alias
  // is gone.
  expect(startWith({ goodsId: '85' })).toBe('')
})

test('a form that follows the draft keeps its invoice, takes over a resubmission, and brings nothing sent back', async () => {
  open()
  saveShipmentDraft('all', { ...createDefaultPublishForm(), alias: '月度保供' })
  app.unmount()
  const { form, discardDraft } = open('draft')
  await settled()
  // With all rights a new form would get invoice 20, but the 10 in the draft counts as chosen and
  // stays.
  expect(form).toMatchObject({ alias: '月度保供', settlementInfo: { invoiceType: 10 } })

  page.hide()
  saveShipmentDraft('all', { ...createDefaultPublishForm(), goodsId: '85' })
  show()
  // The resubmission replaces the whole form, so the alias from before must not shine through.
  expect(form).toMatchObject({ goodsId: '85', alias: '' })

  discardDraft()
  // Hiding normally writes the form to the draft. After the discard it must not, or the goods just
  // sent would come back.
  page.hide()
  expect(getShipmentDraft()).toBeNull()
  show()
  expect([form.goodsId, getShipmentDraft()?.goodsId]).toEqual([undefined, undefined])
})
