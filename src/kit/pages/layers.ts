import { inject, onScopeDispose, ref, watch, type InjectionKey, type Ref } from 'vue'
import { syncHistory, syncHistorySoon } from './back-key'
import { pageKey } from './hooks'
import type { Page } from './page'

/** Something open that floats over a page, or over the whole app when it has no page. */
interface Layer {
  page: Page | undefined
  panel: HTMLElement
  level: number
  /** What had the focus before. */
  opener: Element | null
  dismiss: (() => void) | undefined
}

export const pageRootKey: InjectionKey<Readonly<Ref<HTMLElement | null>>> = Symbol('page root')

/** Above all that a page fixes to its screen, below the toasts. */
const LOWEST_LEVEL = 1000
/** In the order of their opening. */
const layers: Layer[] = []

/** A button that is disabled while it works has lost the focus by the time its dialog opens. */
let lastButton: WeakRef<Element> | undefined
document.addEventListener('focusin', ({ target }) => {
  lastButton = target instanceof HTMLButtonElement ? new WeakRef(target) : undefined
})
const findOpener = () =>
  document.activeElement === document.body ? (lastButton?.deref() ?? null) : document.activeElement

/** Those that show, the topmost last. */
const shownLayers = () => [...layers.filter(({ page }) => page?.onTop), ...layers.filter(({ page }) => !page)]

export const topPanel = () => shownLayers().at(-1)?.panel

/** How often the back key has something to close on these pages. */
export const countLayers = (pages: Page[]) =>
  layers.filter(({ page, dismiss }) => dismiss && (!page || pages.includes(page))).length

/** Asks the topmost layer to close. False when there is none to ask. */
export function dismissTopLayer(): boolean {
  const top = shownLayers()
    .filter(layer => layer.dismiss)
    .at(-1)
  top?.dismiss?.()
  return top !== undefined
}

/**
 * Makes a layer of `panel` for as long as it is drawn. Gives the root to draw it at (none outside a page) and its
 * z-index. Without `dismiss`, the back key passes it by.
 */
export function useLayer(panel: Readonly<Ref<HTMLElement | null>>, dismiss?: () => void) {
  const page = inject(pageKey, undefined)
  const level = ref(LOWEST_LEVEL)
  let layer: Layer | undefined

  function follow(element: HTMLElement | null) {
    if (layer) remove(layer)
    layer = undefined
    if (!element) return
    level.value = (layers.at(-1)?.level ?? LOWEST_LEVEL) + 1
    layer = { page, panel: element, level: level.value, opener: findOpener(), dismiss }
    add(layer)
  }
  watch(panel, follow, { flush: 'sync' })
  onScopeDispose(() => follow(null))

  return { root: inject(pageRootKey, undefined), level }
}

function add(layer: Layer) {
  layers.push(layer)
  // The panel, not its first button: an Enter too many must confirm nothing.
  if (topPanel() === layer.panel) layer.panel.focus({ preventScroll: true })
  syncHistory()
}

function remove(layer: Layer) {
  const wasTop = topPanel() === layer.panel
  layers.splice(layers.indexOf(layer), 1)
  for (const other of layers) if (layer.panel.contains(other.opener)) other.opener = layer.opener
  if (wasTop) giveFocusBack(layer)
  syncHistorySoon()
}

function giveFocusBack({ opener, panel }: Layer) {
  const focused = document.activeElement
  if (focused !== document.body && !panel.contains(focused)) return
  if (focused instanceof HTMLElement) focused.blur()
  if (opener instanceof HTMLElement) opener.focus({ preventScroll: true })
}
