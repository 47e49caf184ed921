export type Platform = 'ios' | 'android'

export interface SystemInfo {
  platform: Platform
  /** "iPhone", "iPad", or what an Android phone calls itself. */
  model: string
  brand: string
  /** Operating system with its version, for example "iOS 17.4". */
  system: string
  deviceType: 'phone' | 'pad'
  /** The area that pages are laid out in. */
  windowWidth: number
  windowHeight: number
  screenWidth: number
  screenHeight: number
  pixelRatio: number
  statusBarHeight: number
  safeAreaInsets: Insets
  appName: string
  appVersion: string
  userAgent: string
}

export interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

/** A wider window shows the app as a phone of this width. */
const PHONE_WIDTH = 375
const WIDEST_PHONE = 450

const app = { name: '', version: '' }

export function describeApp(name: string, version: string) {
  Object.assign(app, { name, version })
}

export function getSystemInfo(): SystemInfo {
  const userAgent = navigator.userAgent
  // An iPad calls itself a Mac, but a Mac has no touch screen.
  const pad = /iPad/.test(userAgent) || (/Macintosh/.test(userAgent) && navigator.maxTouchPoints > 1)
  const ios = pad || /iPhone|iPod/.test(userAgent)
  const android = /Android ([\d.]+)(?:; (?:[a-z]{2}-[a-z]{2}; )?([^;)]+?)(?: Build\/[^)]*)?\))?/i.exec(
    userAgent,
  )
  const model = ios ? (pad ? 'iPad' : 'iPhone') : (android?.[2]?.trim() ?? '')
  const { windowWidth, windowHeight } = windowSize()

  return {
    platform: ios ? 'ios' : 'android',
    model,
    brand: ios ? 'Apple' : (model.split(' ')[0] ?? ''),
    system: ios ? `iOS ${iosVersion(userAgent)}`.trim() : `Android ${android?.[1] ?? ''}`.trim(),
    deviceType: pad ? 'pad' : 'phone',
    windowWidth,
    windowHeight,
    screenWidth: windowWidth,
    screenHeight: windowHeight,
    pixelRatio: window.devicePixelRatio || 1,
    get statusBarHeight() {
      return this.safeAreaInsets.top
    },
    // Measuring makes the browser lay the page out, so it waits until somebody asks.
    get safeAreaInsets() {
      return (insets ??= readInsets())
    },
    appName: app.name,
    appVersion: app.version,
    userAgent,
  }
}

function iosVersion(userAgent: string) {
  return /(?:OS|Version)[ /](\d+[._]\d+)/.exec(userAgent)?.[1]?.replace('_', '.') ?? ''
}

type WindowSize = Pick<SystemInfo, 'windowWidth' | 'windowHeight'>

/** Each measuring lays the page out, even while it is half made: so once, and again when the phone has been turned. */
let size: WindowSize | undefined
let insets: Insets | undefined
window.addEventListener('resize', () => (size = insets = undefined))

const windowSize = () =>
  (size ??= {
    windowWidth: window.innerWidth > WIDEST_PHONE ? PHONE_WIDTH : window.innerWidth,
    windowHeight: window.innerHeight,
  })

/** Layout units (750 to the phone's width) in pixels. */
export const rpx = (units: number) => (units * windowSize().windowWidth) / 750

function readInsets(): Insets {
  const probe = document.createElement('div')
  probe.style.cssText =
    'position:fixed;visibility:hidden;padding:env(safe-area-inset-top) env(safe-area-inset-right) env(safe-area-inset-bottom) env(safe-area-inset-left)'
  document.body.append(probe)
  const style = getComputedStyle(probe)
  const insets = {
    top: parseFloat(style.paddingTop) || 0,
    right: parseFloat(style.paddingRight) || 0,
    bottom: parseFloat(style.paddingBottom) || 0,
    left: parseFloat(style.paddingLeft) || 0,
  }
  probe.remove()
  return insets
}

/** Tells the new window size; returns how to stop. */
export function onWindowResize(listener: (size: WindowSize) => void) {
  const tell = () => listener(windowSize())
  window.addEventListener('resize', tell)
  return () => window.removeEventListener('resize', tell)
}

/** Where the app itself was loaded from. */
export const pageOrigin = () => location.origin
