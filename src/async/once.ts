import { computed, ref } from 'vue'

/** A task that can't be started again while it runs. */
export function once<Args extends unknown[]>(task: (...args: Args) => Promise<unknown>) {
  const running = ref(false)

  async function run(...args: Args) {
    if (running.value) return
    running.value = true
    try {
      await task(...args)
    } finally {
      running.value = false
    }
  }

  return { run, isRunning: computed(() => running.value) }
}
