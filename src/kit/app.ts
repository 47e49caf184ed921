import { splitAddress } from './pages/address'
import type { Query } from './pages/page'

export interface LaunchOptions {
  /** The page to open first; empty for the home page. A listener may choose another. */
  path: string
  /** What the address that started the app carried beside the page. */
  query: Query
}

type Listener<Args extends unknown[]> = (...args: Args) => unknown

function signal<Args extends unknown[]>() {
  const listeners = new Set<Listener<Args>>()
  return {
    on(listener: Listener<Args>) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    tell: (...args: Args) => [...listeners].map(listener => listener(...args)),
  }
}

const launched = signal<[LaunchOptions]>()
const shown = signal<[]>()
const hidden = signal<[]>()

/** Once. The first page waits for what a listener returns. */
export const onAppLaunch = launched.on
/** After the launch, and at each return to the foreground, before the top page shows. */
export const onAppShow = shown.on
export const onAppHide = hidden.on

let foreground = false
const visits = new Set<Promise<unknown>>()
let isTouched = false

export const isForeground = () => foreground

/** Starts the app's life; `pages` hears of the foreground after the app has. */
export async function launchApp(options: LaunchOptions, pages: { show: () => void; hide: () => void }) {
  for (const touch of ['pointerdown', 'keydown', 'wheel'])
    document.addEventListener(touch, () => (isTouched = true), { capture: true, passive: true, once: true })
  // Before iOS 16.4 an iPhone never says that a choice was cancelled. Whoever taps here is back; their photo may still come.
  document.addEventListener('pointerdown', () => visits.clear(), { capture: true, passive: true })
  await Promise.all(launched.tell(options))
  foreground = true
  shown.tell()

  document.addEventListener('visibilitychange', () => {
    if (visits.size || foreground === !document.hidden) return
    foreground = !document.hidden
    if (foreground) {
      shown.tell()
      pages.show()
    } else {
      pages.hide()
      hidden.tell()
    }
  })
}

/** The phone's own chooser or camera covers the app meanwhile, which isn't leaving it. */
export async function whileVisitingPhone<T>(visit: () => Promise<T>): Promise<T> {
  const running = visit()
  visits.add(running)
  try {
    return await running
  } finally {
    visits.delete(running)
  }
}

const HANDED_PATH = 'restartPath'
let launchPath = ''

/** No link has asked for a page, and the user hasn't touched anything yet. */
export const isAsLaunched = () => !launchPath && !isTouched

/**
 * What the address bar asks for at the start. It is wiped at once: it may carry tokens.
 * "/?token=…#/subs/login/login/index?redirect=…" opens that page with that launch query.
 */
export function takeLaunchAddress(): LaunchOptions {
  // A foreign page in a web view may open the app in its own frame: then the query doesn't count.
  const { query } = splitAddress(isWithinItself() ? '' : location.search)
  launchPath = /^#\/./.test(location.hash) ? location.hash.slice(1) : takeHandedPath()
  history.replaceState(history.state, '', location.pathname)
  return { path: launchPath, query }
}

/** The next start opens this page; without one, the page that this start was asked for. */
export function handOverPage(path = launchPath) {
  try {
    // Not by the address bar: its query may carry tokens.
    sessionStorage.setItem(HANDED_PATH, path)
  } catch {
    // Without a storage it starts at home.
  }
}

function takeHandedPath() {
  try {
    const path = sessionStorage.getItem(HANDED_PATH) ?? ''
    sessionStorage.removeItem(HANDED_PATH)
    return path
  } catch {
    return ''
  }
}

function isWithinItself() {
  try {
    return window.top !== window && window.top!.location.origin === location.origin
  } catch {
    return false
  }
}
