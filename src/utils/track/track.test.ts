/*
 * Runs the tracking modules together and looks at what they leave behind: the batches handed to
 * `request` and the events kept in `globalTracker.events`. The network and the page stack are
 * replaced. A page is opened by changing the `topPage` ref and then calling the listener that the
 * code registered. Batches wait on fake timers, so a test decides when they go out.
 */
import type { Page } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type * as Track from '.'

/**
 * Every request fails, so the tests also cover that a lost batch disturbs no one.
 */
const request = vi.hoisted(() => vi.fn(() => Promise.reject(new Error('network error'))))
vi.mock('@/kit/network', () => ({ request }))

/**
 * A real ref, because the automatic events come from a `watch` on it.
 */
const topPage = shallowRef<Pick<Page, 'route' | 'shown'>>()
/**
 * Does nothing until `installPageTracking` registers its listener.
 */
let navigated = () => {}
vi.mock('@/kit/pages', () => ({
  topPage,
  onNavigated: (listener: () => void) => void (navigated = listener),
}))

let track: typeof Track
beforeEach(async () => {
  vi.useFakeTimers()
  // Waiting events, page labels, user ids and the record live in module variables; without a reset
  // they would leak from one test into the next.
  vi.resetModules()
  localStorage.clear()
  request.mockClear()
  topPage.value = undefined
  track = await import('.')
})

function open(route: string) {
  // Must come before `navigated()`, whose listener reads the route from here. The watcher is
  // synchronous, so HINA's page events are already queued by then.
  topPage.value = { route, shown: true }
  navigated()
}

const lastProperties = () => track.globalTracker.events.at(-1)!.properties
const pageCalls = () =>
  track.globalTracker.events
    .filter(({ event }) => event.startsWith('onPage'))
    .map(({ event, properties }) => `${event} ${properties.pageName}`)

test('HINA gets the events of a moment in one request, with what is common to all', () => {
  // Dropped by HINA, which takes nothing before `start`; that is why the request below begins with
  // "first".
  track.globalTracker.track('too-early')
  track.initAppTracking()
  // The caller's own `client_type` wins over the common '10'.
  track.globalTracker.track('first', { list: [1], nothing: null, client_type: 'own' })
  track.setUserTrack('7')
  track.globalTracker.track('second')
  track.setUserTrack()
  track.globalTracker.track('third')
  // Three events are fewer than a batch of 20, so they wait for the timer. Each took the user id
  // at the moment it was tracked: '7' for the second, '' again for the third.
  expect(request).not.toHaveBeenCalled()

  vi.runAllTimers()
  expect(request).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      url: expect.stringContaining('?project=match&token='),
      data: {
        deviceId: track.getTrackDistinctId(),
        events: [
          expect.objectContaining({
            event: 'first',
            properties: expect.objectContaining({
              list: '[1]',
              nothing: '',
              client_type: 'own',
              role_type: '50',
              user_base_id: '',
            }),
          }),
          expect.objectContaining({
            event: 'second',
            userId: '7',
            properties: expect.objectContaining({ client_type: '10', user_base_id: '7' }),
          }),
          expect.objectContaining({ event: 'third', userId: '' }),
        ],
      },
    }),
  )
  expect(track.getTrackDistinctId()).not.toBe('')
})

test('HINA alone hears of the life of the app and its pages, also of their end', async () => {
  track.initAppTracking()
  // Imported here because the modules were reset: an import at the top would give another copy of
  // the kit than the one where tracking registered its listeners.
  const { launchApp } = await import('@/kit/app')
  // Closing the page inside `hide` makes the watcher report "pageLeave" ahead of "appHide".
  await launchApp({ path: '', query: {} }, { show() {}, hide: () => void (topPage.value = undefined) })
  open('pages/home/index')
  open('subs/login/login/index')
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))

  // No timer has run: hiding the app sent the batch. "appHide" is in it because its listener was
  // registered before the one that sends.
  const sent = request.mock.lastCall as unknown as [
    { data: { events: { event: string; properties: { path?: string } }[] } },
  ]
  expect(
    sent[0].data.events.map(({ event, properties }) => `${event} ${properties.path ?? ''}`.trim()),
  ).toEqual([
    'appLaunch',
    'appShow',
    'pageShow /pages/home/index',
    'pageLeave /pages/home/index',
    'pageShow /subs/login/login/index',
    'pageLeave /subs/login/login/index',
    'appHide',
  ])
  expect(track.globalTracker.events.some(({ event }) => event === 'appLaunch')).toBe(false)
})

test('the record keeps the last 500 events and is found in the console', () => {
  track.initAppTracking()
  // The 501st event pushes out the first, which leaves numbers 2 to 501.
  for (let number = 1; number <= 501; number++) track.globalTracker.track('event', { number })
  const { events } = (globalThis as unknown as { $krvoTrack: typeof track.globalTracker }).$krvoTrack
  expect(events).toHaveLength(500)
  expect([events[0]!.properties.number, events[499]!.properties.number]).toEqual([2, 501])
})

test('an event tells who and where, unless the caller knows better', () => {
  track.describeTrackedUser(() => ({ userBaseId: '7', operatorId: '8', companyId: '9' }))
  track.trackEvent('seen', { page_name: '登录页' })
  // `plf_user_id` falls back to the base id '7' until one is set, and `page_label` is copied from
  // `page_name`.
  expect(lastProperties()).toMatchObject({
    login_user_id: '7',
    plf_user_id: '7',
    operator_id: '8',
    plf_company_id: '9',
    page_label: '登录页',
  })

  track.setTrackPlfUserId(' 70 ')
  track.trackEvent('seen')
  expect(lastProperties()).toMatchObject({ plf_user_id: '70' })
  // The caller's properties are spread last, so 'p' replaces the stored '70'.
  track.trackEvent('seen', { plf_user_id: 'p' })
  expect(lastProperties()).toMatchObject({ plf_user_id: 'p' })
})

test('an event goes out even when the user cannot be read', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  track.describeTrackedUser(() => {
    throw new Error('no session')
  })
  track.trackEvent('seen')
  // The failed read counts as an empty user, whose undefined id is flattened to ''.
  expect(lastProperties()).toMatchObject({ login_user_id: '' })
})

test('logging out leaves no trace of the user on later events', () => {
  track.setUserTrack('7')
  track.setTrackPlfUserId('70')
  track.setUserTrack()
  track.setTrackPlfUserId()
  expect(track.globalTracker.events.map(({ event }) => event)).toEqual([
    'onProfileSignIn',
    'onProfileSignOff',
  ])
  track.globalTracker.track('seen')
  // An exact match: ids are overwritten with '' rather than removed, and no app or channel fields
  // appear because `initAppTracking` wasn't called.
  expect(lastProperties()).toEqual({ user_base_id: '', login_user_id: '', plf_user_id: '' })
})

test('a page goes by its path until an event names it, and by that name from then on', () => {
  track.initAppTracking()
  open('subs/login/login/index')
  track.trackEvent('seen', { page_name: '登录页' })
  // Same name and path as the tracked page, so this adds no start or end.
  track.trackEvent('seen', { page_name: '登录页' })
  open('pages/mine/index')
  open('subs/login/login/index')
  track.endTrackedPage()
  // The query is cut off before the name is made, which gives "pages_mine_index" again.
  track.syncTrackedPage('/pages/mine/index?tab=1')

  expect(pageCalls()).toEqual([
    'onPageStart subs_login_login_index',
    'onPageEnd subs_login_login_index',
    'onPageStart 登录页',
    'onPageEnd 登录页',
    'onPageStart pages_mine_index',
    'onPageEnd pages_mine_index',
    'onPageStart 登录页',
    'onPageEnd 登录页',
    'onPageStart pages_mine_index',
  ])
})

test('the channel is the stored one, else the default of the phone', () => {
  track.initAppTracking()
  track.globalTracker.track('seen')
  expect(lastProperties()).toMatchObject({ channel: 'default', app_channel: 'default' })

  storage.set('app-channel', { channel: 'vivo' })
  // The channel is a common property, set anew only by this call; storing it alone changes no
  // event.
  track.refreshTrackChannel()
  track.globalTracker.track('seen')
  expect(lastProperties()).toMatchObject({ channel: 'vivo', app_channel: 'vivo' })
})
