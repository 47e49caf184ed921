const MOST = 200

/** What a plugin has caught. The oldest goes when there are too many. */
export function newCaptures<Capture>() {
  const list: Capture[] = []
  return {
    add(capture: Capture) {
      list.push(capture)
      if (list.length > MOST) list.shift()
    },
    clear: () => void (list.length = 0),
    all: () => [...list],
  }
}
