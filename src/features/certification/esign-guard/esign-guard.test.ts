/*
 * Runs the shipment gate and guard with real stores, a fake platform and a page whose visibility
 * the tests set by hand. `demand` sets what the platform answers, and `answer` waits for a dialog
 * and responds as the user would. The cases go from the bare decision to whole visits: a
 * restriction and the return from it, shared checks, a retry after failure, and a user who left
 * meanwhile.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowReactive } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { navigateTo } from '@/kit/pages'
import { Stopped } from '@/utils/stopped'
import { useGlobalMessageStore, type MessageAnswer } from '@/store/global-message'
import { useUserStore } from '@/store/user'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { shipmentGate } from './gate'
import { useESignShipmentGuard } from './useESignShipmentGuard'

/**
 * Reactive, so that code waiting for `onTop` notices when a test changes it. `show` is replaced by
 * the listener that the guard registers, and calling it plays a return to the page.
 */
const page = shallowReactive({ onTop: true, stage: 'ready', show: () => {} })
vi.mock('@/kit/network')
vi.mock('@/utils/track')
vi.mock('@/utils/routes/page-stack')
// The expiry check lets everything through, so the outcomes below come from the gate alone.
vi.mock('../esign-reminder', () => ({ checkEsignExpiryBeforeShipment: async () => true }))
// Keeps the real module but for three functions. `page` may be read only inside them, because
// `vi.mock` is hoisted above its declaration.
vi.mock('@/kit/pages', async actual => ({
  ...(await actual<object>()),
  usePage: () => page,
  onShow: (listener: () => void) => (page.show = listener),
  navigateTo: vi.fn(async () => {}),
}))

const platform = fakePlatform()

/**
 * `isAdministrator` is unknown so that malformed answers such as null or 'true' can be given.
 * Calling this again in the middle of a test changes what the next check hears.
 */
function demand(
  force: string,
  remindSwitch: string | undefined,
  certStatus: string,
  isAdministrator: unknown = true,
) {
  const channel = { platformCertChannel: '111', forceCertEffFlag: force, remindSwitch }
  platform.answer({
    'check-admin-func-permission': { model: isAdministrator },
    'esign-cert-config/query': {
      model: {
        platformDefaultChannel: '111',
        strongAuthSwitch: '10',
        channelConfigs: [{ ...channel, remindDeadlineTime: '2030-01-31' }],
      },
    },
    'company-cert-status': { model: { certStatus, companyType: '72', creatorName: '周立' } },
  })
}

const text = () => useGlobalMessageStore().message?.parts[0]?.text
async function answer(words: string, action: MessageAnswer['action']) {
  // The dialog comes only after the faked requests have settled, so its text is polled for before
  // answering.
  await expect.poll(text).toContain(words)
  useGlobalMessageStore().handleResult({ action })
}
const HERE = { isOnPage: () => true, demandUser: () => {} }
const newGuard = () => useESignShipmentGuard({ pageLabel: '发货页' })

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  localStorage.clear()
  // The fresh Pinia must be active before a store is used, or the user would land in the previous
  // test's store.
  setActivePinia(createPinia())
  // Ids 1 and 7 appear again in the key of the stored reminder below.
  useUserStore().userInfoModel = {
    mtUserDTO: { userBaseId: '1', loginId: '1', accountType: 20 },
    companyDTO: { companyId: '7' },
  }
  page.onTop = true
})

// Forcing restricts an administrator at status 20 but not at 30, and someone who is no
// administrator not at all. Without forcing, 50 brings a reminder and 20 doesn't. The last two
// rows hold malformed answers, which must fail instead of letting the shipment pass.
test.each([
  ['1', '1', '20', true, 'restrict'],
  ['1', '0', '30', true, undefined],
  ['1', '0', '10', false, undefined],
  ['0', '1', '20', true, undefined],
  ['0', '1', '50', true, 'remind'],
  ['0', '0', '10', true, undefined],
  ['0', undefined, '10', true, undefined],
  ['0', '0', '10', 'true', 'failed'],
  ['yes', '0', '10', true, 'failed'],
])('forced %s, reminding %s, status %s, administrator %o: %s', async (force, remind, status, admin, to) => {
  demand(force, remind, status, admin)
  // A rejected check becomes a decision of its own, to tell it from undefined, which means that
  // nothing bars the shipment.
  const gate = await shipmentGate.take().catch(() => ({ decision: 'failed' }))
  expect(gate?.decision).toBe(to)
})

test('a restriction leads to certifying, is checked again on return, and the back key leaves the page', async () => {
  demand('1', '0', '10')
  const guard = newGuard()
  const entered = guard.checkOnPageEnter()
  await answer('您需使用周立账号登录并完成', 'confirm')
  expect(await entered).toBe(false)
  expect(navigateTo).toHaveBeenCalledOnce()

  // The status is still 10 on return, so the restriction comes up again. Dismissing it leaves the
  // page.
  page.show()
  await answer('认证后方可发货', 'dismiss')
  await vi.waitFor(() => expect(navigateBackOrHome).toHaveBeenCalledOnce())
  expect(guard.canOperate.value).toBe(false)
})

test('two submits share one check and one reminder, which comes once a day', async () => {
  demand('0', '1', '10')
  // A mark from an earlier day must not silence today's reminder.
  localStorage.setItem('ESIGN_SHIPMENT_REMINDER:1:7:2025-01-31', '"1"')
  const guard = newGuard()
  // The second call starts before the first has settled. One answer then resolves both, and three
  // requests are one round of the three that `demand` covers.
  const both = Promise.all([guard.assertBeforeSubmit(HERE), guard.assertBeforeSubmit(HERE)])
  await answer('您需先完成电子签认证，请您在2030-01-31之前', 'cancel')
  expect(await both).toEqual([true, true])
  expect(platform.request).toHaveBeenCalledTimes(3)
  // Nobody answers a dialog here, so this would hang if the reminder came a second time.
  expect(await guard.assertBeforeSubmit(HERE)).toBe(true)
  // The earlier day's mark and today's don't pile up: a single entry is left.
  expect(localStorage).toHaveLength(1)
})

test('a failure waits for its page, outlasts another dialog, and is tried again', async () => {
  demand('0', '0', '10', null)
  const guard = newGuard()
  expect(await guard.checkSilently()).toBe(false)
  page.onTop = false
  const asserted = guard.assertFromLatestCheck()
  // Gives a dialog time to appear, so that its absence shows that the failure waits for the page.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(text()).toBeUndefined()

  page.onTop = true
  await expect.poll(text).toContain('网络繁忙')
  // Another notice takes the dialog's place. Once it is confirmed, the failure must come back, as
  // its question is still open.
  useGlobalMessageStore().notify('别的事')
  await answer('别的事', 'confirm')
  // The platform recovers before the user confirms, so the retry succeeds and the pending
  // assertion resolves to true.
  demand('0', '0', '10')
  await answer('网络繁忙', 'confirm')
  expect(await asserted).toBe(true)
  expect(navigateBackOrHome).not.toHaveBeenCalled()
})

test.each([
  ['nothing bars', '0', true],
  ['must certify first', '1', new Stopped()],
])('who has left while a submit was checked, and whom %s', async (_, restricts, result) => {
  demand('0', '0', '10')
  const guard = newGuard()
  await guard.checkOnPageEnter()
  demand(restricts, '0', '10')
  // Stands for a page that is gone: asking for the user throws, so a restriction ends the submit
  // with `Stopped` instead of a dialog.
  const demandUser = () => {
    throw new Stopped()
  }
  // The catch turns a rejection into a value, so one expectation serves both rows.
  expect(
    await guard
      .assertBeforeSubmit({ isOnPage: () => false, demandUser })
      .catch((stopped: unknown) => stopped),
  ).toEqual(result)
  // No dialog appeared, and `canOperate` keeps the true from page entry even where the later check
  // restricts.
  expect([text(), guard.canOperate.value]).toEqual([undefined, true])
})
