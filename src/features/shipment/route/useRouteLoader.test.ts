/*
 * Runs the route loader on a real shipment form against a faked platform, and looks at the status,
 * main body and rate that result. Each test opens a form, waits for the first load, and mostly
 * moves the unloading place to set off another. The answers are laid out by path, so a test
 * replaces just those it is about.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, ref, type EffectScope } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { CLASSIC } from '@/configs/publish-templates'
import { shownToast, toast } from '@/kit/toast'
import { applyPatch } from '@/utils/records'
import { createDefaultPublishForm, type FormPatch } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { useRouteLoader } from './useRouteLoader'

vi.mock('@/kit/network')
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))

const { answer, request } = fakePlatform()
/**
 * A real pause, long enough for the watchers and the chain of faked requests to finish.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 20))
const MILEAGE = '/get-dis-and-time'
const BODIES = '/get-mainBody'
const RATE = '/getFreightDifferRate'
const BROKEN = { succeed: false }
/**
 * Only F carries a platform flag; the test of the unsigned body depends on it.
 */
const bodies = (...ids: string[]) => ({
  model: ids.map(id => ({
    mainBodyId: id,
    mainBodyName: `主体${id}`,
    subjPlfFlagCode: id === 'F' ? 'BJHV' : '',
  })),
})

/**
 * The changes are spread last, so a test's answer replaces the usual one of the same path. Called
 * without any, it gives the usual answers.
 */
const platform = (changes = {}) =>
  answer({
    [MILEAGE]: { model: { transportMileage: 120_000 } },
    [BODIES]: bodies('A', 'B'),
    [RATE]: { model: [{ diffRate: 9 }] },
    ...changes,
  })

/**
 * Has the four texts that hasCompleteRoute wants and the coordinates for the mileage, so a load
 * can start at once.
 */
const ROUTE = {
  sendAddrProvince: '32',
  sendAddrDetail: '太仓港',
  sendLnt: '121.2',
  sendLat: '31.6',
  receiveAddrProvince: '33',
  receiveAddrDetail: '萧山',
  receiveLnt: '120.2',
  receiveLat: '30.2',
}
/**
 * Its rate of 6 differs from the platform's 9, which tells a rate that was kept from one that was
 * fetched.
 */
const STORED = { networkMainBodyId: 'B', networkMainBodyName: '主体B', taxRate: '6' }

/**
 * Holds the watchers of the form and the loader; stopping it after each test keeps them from
 * reacting in the next.
 */
let scope: EffectScope
beforeEach(() => {
  setActivePinia(createPinia())
  toast.close()
  vi.spyOn(console, 'error').mockImplementation(() => {})
})
afterEach(() => scope.stop())

/**
 * The stored values are patched in before the loader exists, so it meets them at its first load
 * and not as a change. invoiceType stands before the spread, so a test can set its own.
 */
async function open(settlementInfo: FormPatch['settlementInfo'], changes = {}) {
  platform(changes)
  const first = createDefaultPublishForm()
  applyPatch(first, { shippingInfo: ROUTE, settlementInfo: { invoiceType: 20, ...settlementInfo } })
  scope = effectScope()
  const shipment = scope.run(() => useShipmentForm(first, ref([])))!
  const route = scope.run(() => useRouteLoader(shipment, ref(true)))!
  await settled()

  const { form } = shipment
  const state = () => [route.status.value, form.settlementInfo.networkMainBodyId, form.settlementInfo.taxRate]
  // The answers must be in place before the patch, since the new address sets off the requests.
  async function move(answers = {}) {
    platform(answers)
    applyPatch(form, { shippingInfo: { receiveAddrProvince: '34', receiveLnt: '117.2' } })
    await settled()
  }
  return { ...shipment, route, state, move }
}

test.each([
  ['the only body is taken', {}, { [BODIES]: bodies('A') }, ['success', 'A', '9']],
  ['of several, none is taken unasked', {}, {}, ['success', '', '']],
  ['on the white list the first is', {}, { '/check-dynamic-config': { model: true } }, ['success', 'A', '9']],
  ['an unsigned one is not', {}, { [BODIES]: bodies('F') }, ['success', '', '']],
  ['a stored one stays although the list lacks it', STORED, { [BODIES]: bodies('A') }, ['success', 'B', '9']],
  ['and keeps its rate when no new one comes', STORED, { [RATE]: BROKEN }, ['success', 'B', '6']],
  ['a failed rate is named', {}, { [BODIES]: bodies('A'), [RATE]: BROKEN }, ['rateError', 'A', '']],
  [
    'a body without a rate is taken',
    {},
    { [BODIES]: bodies('A'), [RATE]: { model: [] } },
    ['success', 'A', ''],
  ],
  ['a stored one may have none any more', STORED, { [RATE]: { model: [] } }, ['success', 'B', '']],
])('at the first load %s', async (_, stored, answers, expected) => {
  const { state, isEdited } = await open(stored, answers)
  expect(state()).toEqual(expected)
  // What the loader writes by itself must not count as an edit by the user.
  expect(isEdited.value).toBe(false)
})

test('after a change of address, a body that the answer lacks is cleared', async () => {
  const { state, move } = await open(STORED)
  // B is gone and two others are offered: neither is taken, and the old rate goes with the body.
  // At the first load B would have stayed.
  await move({ [BODIES]: bodies('A', 'C') })
  expect(state()).toEqual(['success', '', ''])
  expect(shownToast.value?.text).toBe('装卸货地址已变更，请重新选择网货主体')
})

test.each([
  ['another body', bodies('A')],
  ['no body', bodies()],
])('a classic form whose new route has %s keeps its invoice, and asks for a choice', async (_, offered) => {
  const { form, state, move } = await open(STORED)
  // Set only after the first load, so just the move runs under the classic rule, which keeps
  // invoiceType 20 even when no body is offered.
  form.tmplType = CLASSIC
  await move({ [BODIES]: offered })
  expect([form.settlementInfo.invoiceType, ...state()]).toEqual([20, 'success', '', ''])
  expect(shownToast.value?.text).toBe('装卸货地址已变更，请重新选择网货主体')
})

test.each([MILEAGE, BODIES])('a failure of %s takes nothing away, and another try mends it', async path => {
  const { state, move, route } = await open(STORED)
  await move({ [path]: BROKEN })
  // Body and rate are still those of the first load; the status alone tells of the failure.
  expect(state()).toEqual(['error', 'B', '9'])
  // The usual answers are back before the retry, which needs no further change of the form.
  platform()
  await route.retry()
  expect(state()).toEqual(['success', 'B', '9'])
})

test('a route that no body serves has no invoice, and is measured for that', async () => {
  const { form, move } = await open(STORED)
  await move({ [BODIES]: bodies() })
  expect(form.settlementInfo).toMatchObject({ invoiceType: 10, networkMainBodyId: '', taxRate: '' })
  expect(shownToast.value?.text).toBe('没有匹配您业务的网货主体，已改为不开票')
  // The codes run crosswise: without an invoice, invoiceType 10, the mileage is asked for with
  // type 20. So the last request has to be a second measurement, made after the invoice was
  // dropped.
  expect(request.mock.lastCall?.[0].data).toMatchObject({ type: 20 })
})

test('choosing a body asks for its rate only, and never leaves it the rate of another', async () => {
  const { route, state } = await open(STORED)
  platform({ [RATE]: BROKEN })
  // Forgets the requests of the first load, so that the count below covers the choice alone. The
  // list of bodies must then come without a request of its own.
  request.mockClear()
  await route.chooseMainBody((await route.loadMainBodies())[0]!)
  // Empty, not B's 9: the old rate is cleared although the new one fails.
  expect(state()).toEqual(['rateError', 'A', ''])
  expect(request).toHaveBeenCalledOnce()
})

test('the late answer for an earlier route writes nothing', async () => {
  // Without an invoice, so that the test turns on the mileage alone.
  const { form, move, route } = await open({ invoiceType: 10 })
  let arrive!: () => void
  const data = { succeed: true, model: { transportMileage: 5 } }
  const late = new Promise<void>(resolve => (arrive = resolve)).then(() => ({
    status: 200,
    header: {},
    data,
  }))
  // The next request gets an answer that is held back until arrive is called. Its abort does
  // nothing, so the answer comes even if the loader has given it up.
  request.mockReturnValueOnce(Object.assign(late, { abort() {} }))
  form.shippingInfo.receiveLat = '29'
  await settled()
  // While the new route is being measured, the old mileage is already gone from the form.
  expect([route.status.value, form.shippingInfo.transportMileage]).toEqual(['loading', ''])
  await move()
  // The 5 metres arrive after the later route has its 120000, and must not replace them.
  arrive()
  await settled()
  expect([route.status.value, form.shippingInfo.transportMileage]).toEqual(['success', '120000'])
})
