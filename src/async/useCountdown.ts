import { getCurrentScope, onScopeDispose, reactive } from 'vue'

/** Counts so many seconds down to 0. Whoever starts it learns how it ended: true at 0, false when it was stopped. */
export function useCountdown(seconds: number) {
  let ticking: ReturnType<typeof setInterval> | undefined
  let end: ((isOver: boolean) => void) | undefined

  function finish(isOver: boolean) {
    clearInterval(ticking)
    countdown.left = 0
    end?.(isOver)
  }

  const countdown = reactive({
    left: 0,
    start() {
      countdown.stop()
      countdown.left = seconds
      const deadline = Date.now() + seconds * 1000
      // By the clock: a phone holds the ticks back while the user reads their code in another app.
      ticking = setInterval(() => {
        countdown.left = Math.max(0, Math.round((deadline - Date.now()) / 1000))
        if (!countdown.left) finish(true)
      }, 1000)
      return new Promise<boolean>(resolve => (end = resolve))
    },
    stop: () => finish(false),
  })
  if (getCurrentScope()) onScopeDispose(countdown.stop)
  return countdown
}
