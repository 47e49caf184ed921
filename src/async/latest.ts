import { computed, getCurrentScope, onScopeDispose, ref } from 'vue'

/**
 * Of several running loads only the newest may write its answer or fail, and none once its page is gone. `load` asks,
 * `write` takes the answer over.
 */
export function latest<Args extends unknown[], T>(
  load: (...args: Args) => Promise<T>,
  write: (answer: T) => void,
) {
  const runs = ref(0)
  const running = ref(0)

  async function run(...args: Args) {
    const mine = (running.value = ++runs.value)
    try {
      const answer = await load(...args)
      if (mine === runs.value) write(answer)
    } catch (error) {
      if (mine === runs.value) throw error
    } finally {
      if (mine === running.value) running.value = 0
    }
  }

  /** Ignores the answers of all loads that still run. */
  function forget() {
    runs.value++
    running.value = 0
  }
  if (getCurrentScope()) onScopeDispose(forget)

  return { run, forget, isRunning: computed(() => running.value > 0) }
}
