/** Runs when the phone has nothing better to do. */
export function whenIdle(task: () => void) {
  if ('requestIdleCallback' in window) requestIdleCallback(task, { timeout: 10_000 })
  else setTimeout(task, 2000)
}
