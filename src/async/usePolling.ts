import { getCurrentScope, onScopeDispose, ref, shallowRef } from 'vue'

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

/** Asks again and again, one poll after the other, until the answer is there. */
export function usePolling<T>(fetcher: () => Promise<T>, options: PollingOptions<T> = {}) {
  const { interval = 1000, maxCount = Infinity, immediate = true } = options
  const isPolling = ref(false)
  const count = ref(0)
  const result = shallowRef<T>()
  const error = shallowRef<unknown>()
  let loop = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function start() {
    if (isPolling.value) return
    isPolling.value = true
    count.value = 0
    error.value = undefined
    loop++
    if (immediate) void poll(loop)
    else scheduleNext()
  }

  function scheduleNext() {
    timer = setTimeout(poll, interval, loop)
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
      if (options.stopCondition?.(answer)) return stop('condition')
      if (count.value >= maxCount) return stop('maxCount')
    } catch (failure) {
      if (mine !== loop) return
      error.value = failure
      options.onError?.(failure)
      console.error('[usePolling] 轮询请求失败:', failure)
    }
    if (isPolling.value) scheduleNext()
  }

  function stop(reason: StopReason = 'manual') {
    if (!isPolling.value) return
    clearTimeout(timer)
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
