import { getCurrentScope, onScopeDispose } from 'vue'

/** Runs the task once the calls have paused for `wait` ms; not at all when its page is gone by then. */
export function debounced<Args extends unknown[]>(task: (...args: Args) => unknown, wait = 300) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancel = () => clearTimeout(timer)
  if (getCurrentScope()) onScopeDispose(cancel)

  function run(...args: Args) {
    cancel()
    timer = setTimeout(() => task(...args), wait)
  }
  return Object.assign(run, { cancel })
}
