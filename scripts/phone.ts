import { chromium } from 'playwright-core'
import type { Browser, Page } from 'playwright-core'
import { createClient } from '../sandbox/client'
import { demoAccounts } from '../sandbox/people/accounts'
import { findBrowser } from './browser'

export interface PhoneOptions {
  /** The page to open, as the app names it: "/subs/login/login/index?redirect=…". The home page without one. */
  path?: string
  /** A demo account to be logged in as. */
  as?: string
  size?: { width: number; height: number }
  /** False for a computer, which has a mouse only. */
  hasTouch?: boolean
  /** The phone keeps the app's page, as a user's does. Otherwise each start comes from the server. */
  keepsApp?: boolean
}

const TIME_ZONE = 'Asia/Shanghai'
// The sandbox runs in this process and tells times as texts: it must have the same day as the phone.
process.env.TZ = TIME_ZONE

/** Long enough for a busy machine, and well within a walk's time, so that a failure names its step. */
export const STEP_TIMEOUT = 20_000

/** Selects the page that shows. */
export const TOP_PAGE = '[data-route]:not(.kit-page--covered)'

export const launchBrowser = (...args: string[]) => chromium.launch({ executablePath: findBrowser(), args })

/** A phone that nobody has used before, not yet at the app. */
export async function newPhone(
  browser: Browser,
  {
    size = { width: 390, height: 844 },
    pixelRatio = 2,
    keepsApp = false,
    hasTouch = true,
  }: Omit<PhoneOptions, 'path' | 'as'> & { pixelRatio?: number } = {},
) {
  const context = await browser.newContext({
    viewport: size,
    deviceScaleFactor: pixelRatio,
    isMobile: size.width <= 450,
    hasTouch,
    locale: 'zh-CN',
    timezoneId: TIME_ZONE,
    reducedMotion: 'reduce',
    serviceWorkers: keepsApp ? 'allow' : 'block',
  })
  context.setDefaultTimeout(STEP_TIMEOUT)
  return context.newPage()
}

/** The address that starts the app at a page, logged in or not. */
export async function startAddress(url: string, { path = '', as }: PhoneOptions) {
  const token = as ? await tokenFor(url, as) : ''
  return `${url}/${token && `?token=${token}`}#${path}`
}

interface Place {
  loginId: string
  defaultCompanyFlag: number
}

/** Logs a demo account in; a person with a company goes on into it, as the app's own login does. */
async function tokenFor(url: string, account: string) {
  const demo = demoAccounts.find(demo => demo.account === account)
  if (!demo)
    throw new Error(`No demo account "${account}": ${demoAccounts.map(demo => demo.account).join(', ')}`)
  const client = createClient(url)
  const { model, message } = await client.logIn(account, demo.password)
  if (!model) throw new Error(message)

  const places = await client.call<Place[] | null>(
    'S /plf-company-member-plf-usr/find-company-operator-list-by-plf-user',
  )
  const company = places.model?.find(({ defaultCompanyFlag }) => defaultCompanyFlag === 1)
  if (!company) return model.token
  const { loginId } = company
  const entered = await client.call<{ targetToken: string }>('P /account-login/change/system', { loginId })
  return entered.model.targetToken
}

/** Makes the phone as high as what its page holds: pages scroll inside the phone, not the window. */
export async function growToPage(page: Page) {
  const hidden = await page.locator(`${TOP_PAGE} *`).evaluateAll(elements => {
    const scrollers = elements.filter(element => /auto|scroll/.test(getComputedStyle(element).overflowY))
    return Math.max(0, ...scrollers.map(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight))
  })
  const { width, height } = page.viewportSize()!
  await page.setViewportSize({ width, height: height + hidden })
}
