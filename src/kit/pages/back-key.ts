interface Entry {
  depth?: number
}

let hasLeftovers = false
let syncNow = () => {}
let laterSync: ReturnType<typeof setTimeout> | undefined

/** Tells the walks to wait: a browser would merge their press with the app's own step through the history. */
const markMoving = (isMoving: boolean) =>
  document.documentElement.toggleAttribute('data-history-moving', isMoving)

/** To be called when there is more for the back key to close. */
export const syncHistory = () => syncNow()

/** To be called when there is less. It waits: a step back would cancel a reload or a call that a dialog's answer starts. */
export function syncHistorySoon() {
  clearTimeout(laterSync)
  laterSync = setTimeout(syncHistory, 250)
  markMoving(true)
}

/** To be called when a web page within the app is gone: the entries that its own steps have made lead nowhere. */
export function forgetFrameSteps() {
  hasLeftovers = true
  syncNow()
}

/**
 * Goes back over the app's own entries; older browsers also count those of embedded web pages. False when the
 * entry is gone: a browser keeps only so many.
 */
function goBack(steps: number): boolean {
  if (!('navigation' in window)) {
    history.go(-steps)
    return true
  }
  const target = navigation.entries()[navigation.currentEntry!.index - steps]
  if (target) navigation.traverseTo(target.key)
  return target !== undefined
}

/**
 * The browser's back button as the phone's back key. Each page that back can leave, and each layer that it can close,
 * gets an entry of its own in the browser's history, with the address unchanged.
 */
export function connectBackKey(
  steps: () => number,
  pressed: () => Promise<unknown>,
  addressTyped: () => unknown,
) {
  let entries = (history.state as Entry | null)?.depth ?? 0
  let returning = false
  let isPressed = false

  function sync() {
    if (returning || isPressed) return
    markMoving(false)
    // Going one entry back and adding it anew drops the entries that web pages have left above it.
    const wanted = Math.min(steps(), hasLeftovers && entries ? entries - 1 : Infinity)
    hasLeftovers = false
    while (entries < wanted) history.pushState({ depth: ++entries }, '')
    if (entries === wanted) return
    returning = goBack(entries - wanted)
    markMoving(returning)
    if (returning) return
    entries = wanted
    history.replaceState({ depth: entries }, '')
    sync()
  }

  history.replaceState({ depth: entries }, '')
  window.addEventListener('beforeunload', () => clearTimeout(laterSync))
  window.addEventListener('popstate', () => {
    const state = history.state as Entry | null
    if (!state) {
      // A new address typed by hand makes an entry of its own.
      history.replaceState({ depth: ++entries }, '')
      addressTyped()
      return
    }
    const before = entries
    entries = state.depth ?? 0
    const ownDoing = returning
    returning = false
    if (ownDoing || entries >= before) return sync()
    isPressed = true
    void pressed().finally(() => {
      // The entries of the web pages that it has closed now lie ahead in the history, and do no harm.
      isPressed = hasLeftovers = false
      sync()
    })
  })

  syncNow = sync
  return sync
}
