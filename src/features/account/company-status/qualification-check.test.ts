/*
 * Runs the qualification check outside any component and plays the user's part: showing pages,
 * confirming the dialog and leaving. A page put into the mocked `topPage` triggers the watcher,
 * which asks the stubbed store; the answer then opens a dialog in the real message store, where
 * the tests read it.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, shallowReactive, type EffectScope, type ShallowRef } from 'vue'
import type { LatestStatus } from '@/api/account/account-status'
import { navigateTo, topPage, type Page } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { usePermissionStore } from '@/store/permission'
import { AccountRights } from '../rights'
import { useLatestStatusStore } from './latest-status'
import { useUserStore } from '@/store/user'
import { isCheckingQualification, useQualificationCheck } from './useQualificationCheck'

// The page module stays real except for two exports: `topPage` becomes a ref that tests can write,
// and `navigateTo` a spy. Vitest hoists this call above the imports, so the factory loads vue
// itself.
vi.mock('@/kit/pages', async actual => {
  const { shallowRef } = await import('vue')
  return { ...(await actual<object>()), topPage: shallowRef(), navigateTo: vi.fn(async () => {}) }
})

const EXPIRED: LatestStatus = { qualificationExpireControlSwitch: '20', businessLicenseStatus: '6' }
const ask = vi.fn<() => Promise<LatestStatus | undefined>>()
const message = () => useGlobalMessageStore().message
const text = () => message()?.parts[0]?.text
/**
 * A timer callback runs after the pending promise callbacks, so the chain from answer to dialog
 * has finished by then.
 */
const settled = () => new Promise(resolve => setTimeout(resolve))

function show(route: string) {
  // Reactive, so that changing `shown` on the same page object reaches the watcher.
  const page = shallowReactive({ route, shown: true }) as Page
  ;(topPage as ShallowRef<Page | undefined>).value = page
  return page
}

let app: EffectScope
beforeEach(() => {
  vi.clearAllMocks()
  setActivePinia(createPinia())
  useUserStore().userInfoModel = { mtUserDTO: { userBaseId: '1', loginId: '1', accountType: 20 } }
  usePermissionStore().permissionList = [{ id: AccountRights.changePapers.id }]
  // Replacing the action works because the check looks it up on the store at each run.
  useLatestStatusStore().queryLatestStatusInfo = ask
  ask.mockResolvedValue(EXPIRED)
  ;(topPage as ShallowRef<Page | undefined>).value = undefined
  // The scope owns the watcher, so stopping it after each test keeps old watchers from reacting to
  // later pages.
  app = effectScope()
  app.run(useQualificationCheck)
})
afterEach(() => {
  app.stop()
  useGlobalMessageStore().close()
})

test('an expired licence leaves one way: to its renewal, each time a page shows', async () => {
  const page = show('pages/home/index')
  await settled()
  expect(text()).toBe('您好，您的企业营业资质已过期，暂无法操作。请更新资质并审核通过后，方可使用')
  expect(message()).toMatchObject({ title: '提示', confirmButtonText: '去更新', showCancelButton: false })
  useGlobalMessageStore().handleResult({ action: 'confirm' })
  await settled()
  expect(navigateTo).toHaveBeenCalledWith('/subs/user/create-enterprise/index?type=update')

  // Hiding turns the watched value into undefined and showing turns it back into the page, so the
  // same page is checked again.
  page.shown = false
  await settled()
  expect(message()).toBeUndefined()
  page.shown = true
  await settled()
  expect(message()).toBeDefined()
})

test('other dialogs wait until the form has come', async () => {
  let arrive = () => {}
  // Navigation stays pending until `arrive` is called, which keeps the renewal counted and the
  // flag true although the status request is over.
  vi.mocked(navigateTo).mockReturnValueOnce(new Promise<void>(resolve => (arrive = resolve)) as never)
  show('pages/home/index')
  await settled()
  useGlobalMessageStore().handleResult({ action: 'confirm' })
  await settled()
  expect(isCheckingQualification.value).toBe(true)
  arrive()
  await settled()
  expect(isCheckingQualification.value).toBe(false)
})

test('nothing keeps visitors and people who renew their papers', async () => {
  show('subs/user/create-enterprise/index')
  await settled()
  // This page isn't exempt, so here it is the absent user alone that prevents the request.
  useUserStore().userInfoModel = null
  show('pages/home/index')
  await settled()
  expect(ask).not.toHaveBeenCalled()
})

test('an answer for a page that has been left says nothing on a page that is free', async () => {
  show('pages/home/index')
  // The watcher is synchronous, so this second page makes the check forget the first request
  // before its answer can arrive.
  show('subs/user/profile/index')
  await settled()
  expect(message()).toBeUndefined()
})

test('without an answer the user may go on', async () => {
  ask.mockResolvedValue(undefined)
  show('pages/home/index')
  await settled()
  expect(message()).toBeUndefined()
})
