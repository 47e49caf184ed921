/** Runs the task at once, and drops the calls of the next `wait` ms. */
export function throttled<Args extends unknown[]>(task: (...args: Args) => unknown, wait = 1500) {
  let last = -Infinity
  return (...args: Args) => {
    if (performance.now() - last < wait) return
    last = performance.now()
    return task(...args)
  }
}
