/*
 * Counts seconds down in a reactive `left`, which is 0 at rest, and clears its interval at 0, on
 * `stop` and when the owning scope ends.
 */
import { onScopeDispose, reactive } from 'vue'

export function useCountdown(seconds: number) {
  let ticking: ReturnType<typeof setInterval> | undefined

  const countdown = reactive({
    left: 0,
    start() {
      // Without this, a second start would leave two intervals running, and `left` would fall
      // twice a second.
      countdown.stop()
      countdown.left = seconds
      ticking = setInterval(() => --countdown.left || countdown.stop(), 1000)
    },
    stop() {
      clearInterval(ticking)
      countdown.left = 0
    },
  })
  onScopeDispose(countdown.stop)
  return countdown
}
