import { onAppHide, onAppShow } from '@/kit/app'
import { onNavigated, topPage } from '@/kit/pages'
import { quickTracking } from './recorder'

const labels = new Map<string, string>()
let tracked: { name: string; path: string } | undefined

/** Follows the page on top, from its show to its hide. */
export function installPageTracking() {
  onNavigated(() => syncTrackedPage())
  onAppShow(() => syncTrackedPage())
  onAppHide(endTrackedPage)
  syncTrackedPage()
}

/** Names the page on top; until then it goes by its path. */
export function setPageLabel(label: string) {
  const path = normalPath(topPage.value?.route)
  if (path) labels.set(path, label)
}

export function syncTrackedPage(address = topPage.value?.route) {
  const path = normalPath(address)
  const name = labels.get(path) ?? path.slice(1).replaceAll('/', '_')
  if (!name || (tracked?.name === name && tracked.path === path)) return

  endTrackedPage()
  quickTracking.onPageStart(name)
  tracked = { name, path }
}

export function endTrackedPage() {
  if (tracked) quickTracking.onPageEnd(tracked.name)
  tracked = undefined
}

const normalPath = (address = '') =>
  address
    .split('?')[0]!
    .trim()
    .replace(/^(?=[^/])/, '/')
