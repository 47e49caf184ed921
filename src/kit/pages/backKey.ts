interface Entry {
  depth?: number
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
    const wanted = steps()
    while (entries < wanted) history.pushState({ depth: ++entries }, '')
    if (entries > wanted) {
      returning = true
      history.go(wanted - entries)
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
