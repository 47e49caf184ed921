/*
 * Checks that `useDispatch` keeps entrusting, scope, designated drivers and the hall flag
 * consistent when company settings, permissions, the invoice type or the user's choices change. A
 * test first prepares the platform's answers, then calls `open`, which builds a real shipment
 * form, waits for the settings and returns the form's state together with the dispatch methods.
 * Effects that arrive later are awaited with `settled` before the test looks at them. Messages to
 * the user are caught by one shared spy.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { useGlobalMessageStore } from '@/store/global-message'
import { usePermissionStore } from '@/store/permission'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { useDispatch } from './useDispatch'

/**
 * Mock factories run before the imports, so the spy they use has to be hoisted as well.
 */
const show = vi.hoisted(() => vi.fn())
vi.mock('@/kit/network')
vi.mock('@/kit/toast', () => ({ toast: { show, error: show } }))
// Without a login and a company id, `loadForceOpenGoodsConfig` returns an empty list and nothing
// would ever be forced.
vi.mock('@/store/token', () => ({ useTokenStore: () => ({ isLogin: true }) }))
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))

const { answer } = fakePlatform()
/**
 * A timer fires after pending promises and Vue's queued watchers, so chained reactions are done by
 * then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 10))
/**
 * To be called before `open`, which waits for this setting to be loaded.
 */
const force = (goodsEffRange: string, isForceOpenGoods = '1') =>
  answer({ configKeys: { model: { isForceOpenGoods, goodsEffRange } } })
const DESIGNATED: FormPatch = {
  assignSupplierList: [{ driverId: '1', driverName: '王建国' }],
  settlementInfo: { enquiryRange: '20' },
}

beforeEach(() => {
  // A fresh store per test, else the permission list set in one would still hold in the next.
  setActivePinia(createPinia())
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

async function open(given: FormPatch = {}) {
  const first = createDefaultPublishForm()
  // Set before `given`, so a test can override it. Invoice type 20 is the one that range '10'
  // forces, since the setting's codes run opposite to the form's.
  first.settlementInfo.invoiceType = 20
  applyPatch(first, given)
  const shipment = useShipmentForm(first, ref([]))
  const switchedByUser = ref(false)
  const openVehicles = vi.fn()
  const dispatch = useDispatch(shipment, switchedByUser, openVehicles)
  await settled()
  return { ...shipment, ...dispatch, terms: shipment.form.settlementInfo, switchedByUser, openVehicles }
}

// The form has invoice type 20. ' 20, 10' is split and trimmed into both codes, so type 20 is
// among the forced ones; '20' alone forces only type 10 and leaves this form at 10. The last row
// matches the range, but capacity '20' is exempt.
test.each([
  ['10', '1', '10', 20],
  [' 20, 10', '1', '10', 20],
  ['20', '1', '10', 10],
  ['', '1', '10', 10],
  ['10', '0', '10', 10],
  ['10', '1', '20', 10],
] as const)(
  'range "%s", switch %s, capacity %s: entrust type %i',
  async (range, isOn, publishMainBodyType, type) => {
    force(range, isOn)
    const { terms, isEdited } = await open({ publishMainBodyType })
    // Forcing is not the user's doing, so it must not mark the form as edited.
    expect([terms.entrustType, isEdited.value]).toEqual([type, false])
  },
)

test('forcing drops designated drivers, and asks for the vehicle that they would have brought', async () => {
  force('10')
  const { form, terms, mayDesignate } = await open(DESIGNATED)
  expect(terms).toMatchObject({ entrustType: 20, enquiryRange: '10', plfDriverReceiveFlag: 10 })
  expect([form.assignSupplierList, mayDesignate.value]).toEqual([[], false])
  expect(show).toHaveBeenCalledWith('请选择车型车长')
})

// Range '10' forces invoice type 20, so the form starts out entrusted. On the change to type 10,
// entrusting stays if the user made the switch and ends otherwise; the flag is used up either way.
test.each([
  [true, 20],
  [false, 10],
])('an invoice type that is not forced, chosen by the user (%s): entrust type %i', async (byUser, type) => {
  force('10')
  const { terms, switchedByUser } = await open()
  switchedByUser.value = byUser
  terms.invoiceType = 10
  await settled()
  expect([terms.entrustType, switchedByUser.value]).toEqual([type, false])
})

test('who may not designate drivers loses them', async () => {
  const { form, terms } = await open(DESIGNATED)
  // Having this entry takes the right away. It arrives after the form is open, so the drivers must
  // go then too, and the leading blank must not prevent the match.
  usePermissionStore().permissionList = [{ id: '1', styleName: ' btnZdsjDelete' }]
  await settled()
  expect([terms.enquiryRange, form.assignSupplierList]).toEqual(['10', []])
})

// A price of 0 makes the debt of 9 irrelevant, while 0.5 lets it count. A debt that can't be
// queried blocks entrusting just as one that is owed does, and rail is refused even though it is
// free.
test.each([
  ['nothing is owed', 0.5, { model: { entrustFee: 0 } }, '3', 20],
  ['it is free', 0, { model: { entrustFee: 9 } }, '3', 20],
  ['a fee is owed', 0.5, { model: { entrustFee: 9 } }, '3', 10],
  ['the debt is unknown', 0.5, { succeed: false }, '3', 10],
  ['it goes by rail', 0, {}, '4', 10],
])('entrusting when %s', async (_, unitPrice, due, transportType, type) => {
  // The user declines whatever is asked, so rows ending in 20 got there without needing a yes.
  vi.spyOn(useGlobalMessageStore(), 'isConfirmed').mockResolvedValue(false)
  answer({ '/fund-fee-config/list': { model: [{ unitPrice }] }, '/query-need-pay': due })
  const { terms, confirmFindCar } = await open({ settlementInfo: { transportType } })
  await confirmFindCar({ hall: true, entrust: true })
  expect(terms.entrustType).toBe(type)
})

test('entrusting ends a designation, and leads to the vehicles that nobody has named', async () => {
  answer({ '/fund-fee-config/list': { model: [{ unitPrice: 0 }] } })
  const { form, terms, confirmFindCar, openVehicles } = await open(DESIGNATED)
  await confirmFindCar({ hall: true, entrust: true })
  await settled()
  expect(terms).toMatchObject({ entrustType: 20, enquiryRange: '10', plfDriverReceiveFlag: 10 })
  expect(form.assignSupplierList).toEqual([])
  expect(show).toHaveBeenLastCalledWith('请选择车型车长')
  expect(openVehicles).toHaveBeenCalledOnce()
})

test('entrusting says that the price is fixed from now on, where bargaining was chosen', async () => {
  answer({ '/fund-fee-config/list': { model: [{ unitPrice: 0 }] } })
  const { terms, confirmFindCar } = await open({ settlementInfo: { enquiryType: '10' } })
  await confirmFindCar({ hall: true, entrust: true })
  await settled()
  expect(terms.enquiryType).toBe('20')
  expect(show).toHaveBeenLastCalledWith('询价方式已重置为一口价')
})

test('designating ends the entrusting, also one that is still being checked', async () => {
  const { terms, confirmFindCar, selectScope } = await open({ settlementInfo: { entrustType: 20 } })
  selectScope('20')
  expect(terms).toMatchObject({ enquiryRange: '20', entrustType: 10, plfDriverReceiveFlag: 20 })
  selectScope('10')
  // Deliberately not awaited: the designation comes while the check is still running, and its late
  // result must not entrust the goods again.
  const checking = confirmFindCar({ hall: true, entrust: true })
  selectScope('20')
  await checking
  expect(terms).toMatchObject({ enquiryRange: '20', entrustType: 10 })
})
