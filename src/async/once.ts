/*
 * Wraps an async task so that a call made during a run resolves at once without starting it or
 * waiting for it.
 */
import { computed, ref, type ComputedRef } from 'vue'

export interface Once<Args extends unknown[]> {
  run: (...args: Args) => Promise<void>
  isRunning: ComputedRef<boolean>
}

/** A task that can't be started again while it runs. */
export function once<Args extends unknown[]>(task: (...args: Args) => Promise<unknown>): Once<Args> {
  const running = ref(false)

  async function run(...args: Args) {
    if (running.value) return
    running.value = true
    try {
      await task(...args)
    } finally {
      // In `finally`, since a failed task would otherwise block each later run; its rejection
      // still reaches the caller.
      running.value = false
    }
  }

  return { run, isRunning: computed(() => running.value) }
}
