import { HOME_PAGE } from '@/configs/routes'
import {
  getPages,
  navigateBack,
  splitAddress,
  switchTab,
  topPage,
  type PageAddress,
  type Query,
} from '@/kit/pages'
import { decodeOnce } from './decoding'

/** Without a leading "/"; empty when no page is open. */
export const getCurrentRoute = () => topPage.value?.route ?? ''

/** `url` is the tab to show when there is no page to go back to. */
export async function navigateBackOrHome(url: PageAddress = HOME_PAGE): Promise<void> {
  if (getPages().length > 1) await navigateBack()
  else await switchTab(url)
}

export const getCurrentPageLocation = () => parsePathAndQuery(topPage.value?.fullPath ?? '')

export function parsePathAndQuery(fullPath: string): { path: string; query: Query } {
  const { path, query } = splitAddress(fullPath)
  const decoded = Object.entries(query).map(([key, value]) => [key, decodeWhilePercent(value)])
  return { path, query: Object.fromEntries(decoded) }
}

/** Undoes repeated encoding, as far as the text begins with an encoded character. */
export function decodeWhilePercent(text: string): string {
  const decoded = text.startsWith('%') ? decodeOnce(text) : text
  return decoded === text ? text : decodeWhilePercent(decoded)
}

/** Leaves out what is empty. */
export function buildUrlWithQuery(url: string, params: Record<string, unknown> = {}): string {
  const pairs = Object.entries(params)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
  if (!pairs.length) return url
  return url + (url.includes('?') ? '&' : '?') + pairs.join('&')
}

/** The version that mini-program codes open. */
export const getMiniProgramEnvVersion = () => 'release'
