import { getCurrentScope, onScopeDispose, ref, shallowRef } from 'vue'
import { askUntil } from './ask-until'
import { pause } from './pause'

type StopReason = 'condition' | 'maxCount' | 'manual' | 'unmount'

interface PollingOptions<T> {
  /** From the end of one poll to the start of the next, in ms. */
  interval?: number
  /** Failed polls don't count. */
  maxCount?: number
  /** false: the first poll, too, waits for the interval. */
  immediate?: boolean
  stopCondition?: (result: T) => boolean
  onSuccess?: (result: T) => void
  onError?: (error: unknown) => void
  onStop?: (reason: StopReason) => void
}

/** `askUntil` for a screen: it can be stopped and started again, and shows how far it is. */
export function usePolling<T>(fetcher: () => Promise<T>, options: PollingOptions<T> = {}) {
  const { interval = 1000, maxCount = Infinity, immediate = true } = options
  const isPolling = ref(false)
  const count = ref(0)
  const result = shallowRef<T>()
  const error = shallowRef<unknown>()
  let loop = 0

  async function start() {
    if (isPolling.value) return
    isPolling.value = true
    count.value = 0
    error.value = undefined
    const mine = ++loop
    if (!immediate) await pause(interval)
    await askUntil(() => poll(mine), { every: interval, isWanted: () => isPolling.value && mine === loop })
  }

  async function poll(mine: number) {
    try {
      const answer = await fetcher()
      // Stopped and started again meanwhile: another loop runs.
      if (mine !== loop) return
      result.value = answer
      error.value = undefined
      count.value++
      options.onSuccess?.(answer)
      if (options.stopCondition?.(answer)) stop('condition')
      else if (count.value >= maxCount) stop('maxCount')
    } catch (failure) {
      if (mine !== loop) return
      error.value = failure
      options.onError?.(failure)
      console.error('[usePolling] 轮询请求失败:', failure)
    }
  }

  function stop(reason: StopReason = 'manual') {
    if (!isPolling.value) return
    isPolling.value = false
    options.onStop?.(reason)
  }

  function reset() {
    stop()
    count.value = 0
    result.value = undefined
    error.value = undefined
  }

  if (getCurrentScope()) onScopeDispose(() => stop('unmount'))
  return { start, stop, reset, isPolling, count, result, error }
}
