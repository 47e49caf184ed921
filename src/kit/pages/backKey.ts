interface Entry {
  depth?: number
}

let hasLeftovers = false

/** To be called when a web page within the app is gone: the entries that its own steps have made lead nowhere. */
export function forgetFrameSteps() {
  hasLeftovers = true
}

/** Over the app's own entries only. Older browsers count those of the web pages within it, too. */
function goBack(steps: number) {
  if (!('navigation' in window)) return history.go(-steps)
  const { key } = navigation.entries()[navigation.currentEntry!.index - steps]!
  navigation.traverseTo(key)
}

/**
 * The browser's back button as the phone's back key. Each page that back can leave gets an entry of its own
 * in the browser's history, with the address unchanged.
 */
export function connectBackKey(
  steps: () => number,
  pressed: () => Promise<unknown>,
  addressTyped: () => unknown,
) {
  let entries = (history.state as Entry | null)?.depth ?? 0
  let returning = false

  function sync() {
    if (returning) return
    // Leftovers vanish when the entry above which they lie is left and made anew.
    const wanted = Math.min(steps(), hasLeftovers && entries ? entries - 1 : Infinity)
    hasLeftovers = false
    while (entries < wanted) history.pushState({ depth: ++entries }, '')
    if (entries > wanted) {
      returning = true
      goBack(entries - wanted)
    }
  }

  history.replaceState({ depth: entries }, '')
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
    if (!ownDoing && entries < before) void pressed().finally(sync)
    else sync()
  })

  return sync
}
