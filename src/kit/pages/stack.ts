import { computed, nextTick, shallowReactive, shallowRef, type Component } from 'vue'
import { isForeground } from '../app'
import { createBus } from '../bus'
import { whileAwaited } from '../idle'
import { absoluteAddress, splitAddress, type PageAddress } from './address'
import { connectBackKey } from './back-key'
import { createChannel, type ChannelEnd } from './channel'
import { countLayers, dismissTopLayer } from './layers'
import { fetchPage, giveUpOpenings, giveUpStalledOpenings, isOpeningSlowly } from './opening'
import { createPage, tell, type Page, type PageDef, type Query } from './page'

export type NavigationKind = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab' | 'navigateBack'

export interface Navigation {
  kind: NavigationKind
  /** Absent when going back. */
  url?: string
  query?: Query
}

/** What the opener hears from the page it opens. */
export type OpenerEvents = Record<string, (...args: never[]) => void>

const defs = new Map<string, PageDef>()
let home: PageAddress

/** Every page that is alive; a tab's page stays when another tab shows. */
const alive = shallowReactive<Page[]>([])
const activeTab = shallowRef<Page>()
const above = shallowReactive<Page[]>([])

export const alivePages: readonly Page[] = alive
export const topPage = computed(() => above.at(-1) ?? activeTab.value)

/** The open pages, the top one last. */
export const getPages = (): Page[] => (activeTab.value ? [activeTab.value, ...above] : [...above])

/** For an address that comes from outside: a query, a message, the server. */
export const isPageAddress = (address: string): address is PageAddress => findDef(address) !== undefined
export const isTabPath = (address: string) => findDef(address)?.tab !== undefined
export const findDef = (address: string) => defs.get(splitAddress(address).path.replace(/^\//, ''))

const before = createBus()
const after = createBus()
/** Hears of each navigation before it starts, and can't change it. */
export const onBeforeNavigate = (listener: (navigation: Navigation) => void) => before.on('', listener)
export const onNavigated = (listener: (navigation: Navigation) => void) => after.on('', listener)

export function registerPages(pages: PageDef[], homePath: PageAddress) {
  defs.clear()
  for (const def of pages) for (const path of [def.path, ...(def.aliases ?? [])]) defs.set(path, def)
  home = homePath
}

let syncBackKey = () => {}
export function connectBrowser(openTyped: () => unknown) {
  syncBackKey = connectBackKey(stepsBack, pressBack, openTyped)
}

/** Back leaves a page that was opened alone, too: it leads home. On a tab it leaves the app. */
const stepsBack = () =>
  above.length + countLayers(getPages()) + (topPage.value && isOpeningSlowly.value ? 1 : 0)

let running: Promise<unknown> = Promise.resolve()
const opening = new Map<string, Promise<ChannelEnd>>()

/** One navigation after the other, in the order they were asked for. */
function enqueue<T>(kind: NavigationKind, url: string | undefined, work: () => Promise<T>): Promise<T> {
  const navigation: Navigation = { kind, url, query: url === undefined ? undefined : splitAddress(url).query }
  before.emit('', navigation)
  const done = whileAwaited(
    running
      .catch(() => {})
      .then(work)
      .then(result => {
        syncBackKey()
        after.emit('', navigation)
        return result
      }),
  )
  running = done.catch(() => {})
  return done
}

/** Which pages a navigation opens. */
type Tabs = 'only' | 'none' | 'too'

function find(address: string, tabs: Tabs): { def: PageDef; address: string } {
  const full = absoluteAddress(address, topPage.value?.route ?? '')
  const { path } = splitAddress(full)
  const def = findDef(full)
  if (!def) throw new Error(`没有这个页面：${path}`)
  if (tabs === 'only' && def.tab === undefined) throw new Error(`不是标签页：${def.path}`)
  if (tabs === 'none' && def.tab !== undefined) throw new Error(`标签页需要切换打开：${def.path}`)
  return { def, address: `/${def.path}${full.slice(path.length)}` }
}

interface Target {
  def: PageDef
  address: string
  component: Component
}

function open<T>(kind: NavigationKind, url: string, tabs: Tabs, work: (target: Target) => Promise<T>) {
  const { def, address } = find(url, tabs)
  if (kind === 'switchTab' || kind === 'reLaunch') giveUpStalledOpenings()
  // Fetches the code at once, even while an earlier navigation runs.
  const component = fetchPage(def)
  // The navigation tells of a failure, when its turn comes.
  component.catch(() => {})
  return enqueue(kind, address, async () => work({ def, address, component: await component }))
}

/** Opens a page on top. Resolves, once it shows, with the channel to it. */
export async function navigateTo(url: PageAddress, events: OpenerEvents = {}): Promise<ChannelEnd> {
  const { address } = find(url, 'none')
  // A second tap, while the page of the first is still opening.
  const same = opening.get(address)
  if (same) return same

  const done = open('navigateTo', url, 'none', async target => {
    const { opener, opened } = createChannel()
    for (const [name, listener] of Object.entries(events)) opener.on(name, listener)
    await place(target, opened)
    return opener
  }).finally(() => opening.delete(address))
  opening.set(address, done)
  return done
}

/** Opens a page in place of the top one. */
export const redirectTo = async (url: PageAddress): Promise<void> =>
  open('redirectTo', url, 'none', async target => {
    if (topPage.value) close([topPage.value])
    await place(target)
  })

/** Closes everything, the tabs too, and opens one page. */
export const reLaunch = async (url: PageAddress): Promise<void> =>
  open('reLaunch', url, 'too', async target => {
    const pages = getPages()
    close([...alive.filter(page => !pages.includes(page)), ...pages])
    await place(target)
  })

/** Shows a tab and closes the pages above the tabs. */
export const switchTab = async (url: PageAddress): Promise<void> =>
  open('switchTab', url, 'only', async target => {
    const kept = alive.find(page => page.route === target.def.path)
    close([...above])
    if (kept && kept === activeTab.value) return show(kept)
    if (!kept) return place(target)
    if (activeTab.value) hide(activeTab.value)
    activeTab.value = kept
    show(kept)
  })

/** Resolves with false when there is nothing to go back to, or the page stays. */
export async function navigateBack(delta = 1): Promise<boolean> {
  giveUpStalledOpenings()
  return enqueue('navigateBack', undefined, async () => back(delta, 'code'))
}

/** The phone's back key. */
export async function pressBack(): Promise<void> {
  if ((topPage.value && giveUpOpenings()) || dismissTopLayer()) return nextTick()
  const went = await enqueue('navigateBack', undefined, async () => back(1, 'user'))
  if (!went && getPages().length === 1 && !activeTab.value && !refuses('user')) await switchTab(home)
}

const refuses = (from: 'user' | 'code') =>
  Boolean(topPage.value && tell(topPage.value, 'backPress', { from }).includes(true))

function back(delta: number, from: 'user' | 'code') {
  const count = Math.min(delta, getPages().length - 1)
  if (count < 1 || refuses(from)) return false
  close(above.slice(-count))
  if (topPage.value) show(topPage.value)
  return true
}

function place({ def, address, component }: Target, channel?: ChannelEnd) {
  if (topPage.value) hide(topPage.value)
  const { query } = splitAddress(address)
  return new Promise<void>(drawn => {
    const page = createPage(def, { fullPath: address, query }, component, channel, drawn)
    alive.push(page)
    if (page.isTab) activeTab.value = page
    else above.push(page)
  })
}

/** The top one first, without hiding it before. */
function close(pages: Page[]) {
  for (const page of [...pages].reverse()) {
    page.stage = 'closed'
    page.onTop = page.shown = false
    if (!page.asleep) tell(page, 'unload')
    alive.splice(alive.indexOf(page), 1)
    const place = above.indexOf(page)
    if (place >= 0) above.splice(place, 1)
    if (activeTab.value === page) activeTab.value = undefined
  }
}

/** An outdated page starts anew. */
function show(page: Page) {
  if (page.outdated) putToSleep(page)
  page.asleep = false
  page.onTop = true
  showTop(page)
}

function showTop(page: Page) {
  if (page.shown || page.stage === 'new' || !isForeground()) return
  page.shown = true
  tell(page, 'show')
}

function hide(page: Page) {
  page.onTop = false
  pauseTop(page)
  if (page.outdated) putToSleep(page)
}

/**
 * For a change of account: every page but the top one starts anew, with its query, when it shows again. `closesTop`
 * empties that one too, for a caller who opens another.
 */
export function renewPages({ closesTop = false } = {}) {
  for (const page of alive) {
    page.outdated = true
    if (closesTop || !page.onTop) putToSleep(page)
  }
}

function putToSleep(page: Page) {
  page.outdated = false
  if (page.asleep) return
  tell(page, 'unload')
  page.asleep = true
  page.life++
  page.shown = false
  page.stage = 'new'
  page.title = page.style.title ?? ''
}

function pauseTop(page: Page | undefined) {
  if (!page?.shown) return
  page.shown = false
  tell(page, 'hide')
}

/** The top page follows the app to the background and back. */
export const followApp = {
  show: () => topPage.value && showTop(topPage.value),
  hide: () => pauseTop(topPage.value),
}

/** Called when the page's own set-up has run, before anything below it is set up. */
export function loadPage(page: Page) {
  page.stage = 'loaded'
  tell(page, 'load', page.query)
  if (page.onTop) showTop(page)
}
