/*
 * Drives the page stack through a small mounted app and checks which events its pages hear, and in
 * what order. Before each test `startPhone` loads the modules afresh, mounts the stack and starts
 * on tab a. The pages' lifecycle listeners write to one shared log, and `heard()` joins and
 * empties it. A test that compares a later step therefore calls `heard()` first, to drop what the
 * start and its own preparations have logged.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import type { PageAddress } from './address'

// The browser's own history is tried in the walks.
vi.mock('./back-key', () => ({ connectBackKey: () => () => {}, syncHistory() {}, syncHistorySoon() {} }))

/** The pages here are the test's own, and not in the app's table. */
const at = (address: string) => address as PageAddress

/** A small app of two tabs and two pages that writes down what its pages hear. */
async function startPhone() {
  // The open pages, the table and the queue live in module variables. Without the reset, pages of
  // one test would still be open in the next; the imports below must therefore come after it.
  vi.resetModules()
  document.body.innerHTML = '<div id="app"></div>'
  const kit = await import('.')
  const { startApp } = await import('../start')
  const { onAppShow, onAppHide } = await import('../app')
  const log: string[] = []

  const listener = (name: string, refuses = false) => {
    kit.onLoad(query => log.push(`${name} load ${JSON.stringify(query)}`))
    kit.onShow(() => log.push(`${name} show`))
    kit.onReady(() => log.push(`${name} ready`))
    kit.onHide(() => log.push(`${name} hide`))
    kit.onUnload(() => log.push(`${name} unload`))
    if (name === 'c') {
      kit.onShareAppMessage(({ from }) => ({ title: from, path: '/subs/d?x=1' }))
      kit.onShareTimeline(() => ({ title: '货源', query: 'y=2' }))
    }
    // The comma expression answers `true` after logging. `push` alone would answer a number, and
    // the stack stays only for a strict `true`.
    if (refuses) kit.onBackPress(({ from }) => (log.push(`${name} back by ${from}`), true))
  }
  const late = ref(false)
  const Part = defineComponent({
    setup() {
      listener('part')
      return () => h('i')
    },
  })
  const page = (name: string, refuses = false) => ({
    default: defineComponent({
      setup() {
        listener(name, refuses)
        return () => (name === 'c' && late.value ? h(Part) : h('p', name))
      },
    }),
  })
  const pages = [
    { path: 'tabs/a', tab: 0, load: async () => page('a') },
    { path: 'tabs/b', tab: 1, load: async () => page('b') },
    { path: 'subs/c', aliases: ['subs/c/part'], load: async () => page('c') },
    { path: 'subs/d', load: async () => page('d') },
    { path: 'subs/stays', load: async () => page('stays', true) },
    { path: 'subs/broken', load: () => Promise.reject(new Error('offline')) },
  ]
  onAppShow(() => log.push('app show'))
  onAppHide(() => log.push('app hide'))
  const Bar = { render: () => h('header') }
  // Mounted before the start, since opening a page resolves only when that page has been drawn.
  createApp({ render: () => h(kit.PageStack, { bar: Bar, tabBar: Bar }) }).mount('#app')
  await startApp({ pages, home: at('/tabs/a') })

  const heard = () => log.splice(0).join(', ')
  return { ...kit, heard, late }
}

let phone: Awaited<ReturnType<typeof startPhone>>
beforeEach(async () => {
  phone = await startPhone()
})

test('the app shows before its first page; a page loads, shows, then is ready', () => {
  expect(phone.heard()).toBe('app show, a load {}, a show, a ready')
})

test('an alias opens its page with the query', async () => {
  phone.heard()
  await phone.navigateTo(at('/subs/c/part?x=1'))
  expect(phone.heard()).toBe('a hide, c load {"x":"1"}, c show, c ready')
  // The address is rebuilt from the page's own path plus whatever followed the alias: `/subs/c`
  // and `?x=1`.
  expect(phone.topPage.value?.fullPath).toBe('/subs/c?x=1')
})

test('the old page hides before the new one loads, and shows again when that one has unloaded', async () => {
  phone.heard()
  // Values stay undecoded and only the first `=` splits: `x=%2B+1=2?` gives `%2B+1=2?`, and `y`
  // without a `=` gives an empty string.
  await phone.navigateTo(at('/subs/c?x=%2B+1=2?&y'))
  expect(phone.heard()).toBe('a hide, c load {"x":"%2B+1=2?","y":""}, c show, c ready')
  await phone.navigateBack()
  expect(phone.heard()).toBe('c unload, a show')
})

test('pages that are closed together unload top first, and none between them shows', async () => {
  await phone.navigateTo(at('/subs/c'))
  await phone.navigateTo(at('/subs/d'))
  phone.heard()
  // Three pages are open, so up to two can go. The last two above the tab, c and d, are closed in
  // reverse, and only then is a shown.
  await phone.navigateBack(2)
  expect(phone.heard()).toBe('d unload, c unload, a show')
})

test('a replaced page unloads without a hide', async () => {
  await phone.navigateTo(at('/subs/c'))
  phone.heard()
  // A relative address: it is resolved against the top page's route, so from `subs/c` it leads to
  // `subs/d`.
  await phone.redirectTo(at('d'))
  // Closing c uncovers a for a moment, but a isn't marked as shown, so placing d on top of it logs
  // no second hide.
  expect(phone.heard()).toBe('c unload, d load {}, d show, d ready')
  expect(phone.getPages().map(page => page.route)).toEqual(['tabs/a', 'subs/d'])
})

test('a change of tabs closes the pages above them and keeps the tabs', async () => {
  await phone.navigateTo(at('/subs/c'))
  phone.heard()
  await phone.switchTab(at('/tabs/b'))
  expect(phone.heard()).toBe('c unload, b load {}, b show, b ready')
  await phone.switchTab(at('/tabs/a'))
  expect(phone.heard()).toBe('b hide, a show')
})

test('a relaunch closes everything', async () => {
  await phone.switchTab(at('/tabs/b'))
  await phone.navigateTo(at('/subs/c'))
  phone.heard()
  // Tab a isn't among the open pages while b is active. It goes to the front of the list, giving
  // a, b, c, which is closed from its end.
  await phone.reLaunch(at('/subs/d'))
  expect(phone.heard()).toBe('c unload, b unload, a unload, d load {}, d show, d ready')
})

test('after a change of account each page starts anew with its query, the top one when it is left', async () => {
  await phone.navigateTo(at('/subs/c?x=1'))
  phone.topPage.value!.scroller!.scrollTop = 100
  phone.heard()
  // Covered a unloads at once. Showing c is only marked, and unloads after its hide when d covers
  // it.
  phone.renewPages()
  await phone.navigateTo(at('/subs/d'))
  expect(phone.heard()).toBe('a unload, c hide, c unload, d load {}, d show, d ready')
  await phone.navigateBack()
  // Going back doesn't wait for the drawing, and a page that slept loads only when its component
  // is set up again.
  await nextTick()
  expect(phone.heard()).toBe('d unload, c load {"x":"1"}, c show, c ready')
  expect(phone.topPage.value!.scroller!.scrollTop).toBe(0)
  await phone.navigateBack()
  await nextTick()
  expect(phone.heard()).toBe('c unload, a load {}, a show, a ready')
  phone.renewPages()
  // The tab is already active, so nothing hides it; showing a marked page is what unloads it and
  // starts it anew.
  await phone.switchTab(at('/tabs/a'))
  await nextTick()
  expect(phone.heard()).toBe('a unload, a load {}, a show, a ready')
})

function leaveForAWhile() {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  hidden.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  hidden.mockRestore()
}

test('the top page follows the app to the background and back', async () => {
  await phone.navigateTo(at('/subs/c'))
  phone.heard()
  leaveForAWhile()
  expect(phone.heard()).toBe('c hide, app hide, app show, c show')
})

test('the camera is no such background until the next tap, though its photo may come later', async () => {
  const { whileVisitingPhone } = await import('../app')
  // Keeps the promise's resolver, so that the photo can arrive after the tap and the second
  // absence.
  let hand!: (photo: string) => void
  const photo = whileVisitingPhone(() => new Promise<string>(resolve => (hand = resolve)))
  phone.heard()
  leaveForAWhile()
  expect(phone.heard()).toBe('')
  document.body.dispatchEvent(new Event('pointerdown', { bubbles: true }))
  leaveForAWhile()
  expect(phone.heard()).toContain('app hide, app show')
  hand('a photo')
  expect(await photo).toBe('a photo')
})

test('a component that comes late hears what it missed', async () => {
  await phone.navigateTo(at('/subs/c?x=1'))
  phone.heard()
  phone.late.value = true
  await nextTick()
  // The part is set up when c has long been loaded, shown and ready, yet it hears all three, in
  // the usual order.
  expect(phone.heard()).toBe('part load {"x":"1"}, part show, part ready')
  await phone.navigateTo(at('/subs/d'))
  expect(phone.heard()).toContain('c hide, part hide')
})

test('a page can refuse to be left', async () => {
  await phone.navigateTo(at('/subs/stays'))
  phone.heard()
  // The page is asked once per attempt. With a tab below, a refused back key doesn't go on to the
  // way home, which would ask again.
  await phone.pressBack()
  expect(await phone.navigateBack()).toBe(false)
  expect(phone.heard()).toBe('stays back by user, stays back by code')
  expect(phone.topPage.value?.route).toBe('subs/stays')
})

test('opener and opened page hear what was said before they listened', async () => {
  const toOpener = vi.fn()
  const channel = await phone.navigateTo(at('/subs/c'), { picked: toOpener })
  channel.emit('init', 1)
  const opened = phone.topPage.value!.channel!
  const toOpened = vi.fn()
  opened.on('init', toOpened)
  opened.emit('picked', 2)
  expect([toOpened.mock.calls, toOpener.mock.calls]).toEqual([[[1]], [[2]]])
})

test.each([
  ['a page that is not in the table', () => phone.navigateTo(at('/subs/x'))],
  ['a tab opened as a page', () => phone.navigateTo(at('/tabs/b'))],
  ['a page opened as a tab', () => phone.switchTab(at('/subs/c'))],
])('refuses %s and stays usable', async (_, open) => {
  // The address is checked before anything is fetched or queued, so a refusal leaves nothing
  // behind for the next navigation to wait on.
  await expect(open()).rejects.toThrow()
  await phone.navigateTo(at('/subs/c'))
  expect(phone.topPage.value?.route).toBe('subs/c')
})

test.each([
  ['the back key', () => phone.pressBack(), 'tabs/a'],
  ['a change of tab', () => phone.switchTab(at('/tabs/b')), 'tabs/b'],
])('a page whose code cannot be had is given up by %s', async (_, leave, route) => {
  const { openingFailure } = await import('./opening')
  // The expectation is attached before the page is given up, so the rejection already has a
  // handler when it comes.
  const refused = expect(phone.navigateTo(at('/subs/broken'))).rejects.toThrow('页面未打开')
  // The failed fetch leaves the navigation pending. A change of tab gives up only openings that
  // are past `fetching`, so leaving earlier would queue it behind one that never ends.
  await vi.waitFor(() => expect(openingFailure.value).toBeDefined())
  await leave()
  await refused
  expect([openingFailure.value, phone.topPage.value?.route]).toEqual([undefined, route])
})

test('a page says what is shared of it; one that says nothing is not shared', async () => {
  const { sharePage } = await import('../abilities/share')
  const share = vi.fn(async () => {})
  Object.assign(navigator, { share })
  await expect(sharePage('chat')).rejects.toThrow('not available here')
  await phone.navigateTo(at('/subs/c'))
  await sharePage('chat', 'menu')
  await sharePage('timeline')
  expect(share.mock.calls).toEqual([
    [{ title: 'menu', url: `${location.origin}/#/subs/d?x=1` }],
    [{ title: '货源', url: `${location.origin}/#/subs/c?y=2` }],
  ])
})

test('two taps on one link open one page', async () => {
  // The second call finds the first one's promise under the same address and gets that. The two
  // pages are tab a and one c.
  await Promise.all([phone.navigateTo(at('/subs/c')), phone.navigateTo(at('/subs/c'))])
  expect(phone.getPages()).toHaveLength(2)
})
