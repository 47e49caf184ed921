import { ref, shallowRef } from 'vue'
import { latest } from '@/async/latest'

/** One thing that a screen loads, starting at once. `LoadedView` draws it. What failed to load is not empty. */
export function useLoaded<Data>(load: () => Promise<Data>) {
  const data = shallowRef<Data>()
  const status = ref<'loading' | 'loaded' | 'failed'>('loading')
  const failure = shallowRef<unknown>()

  const newest = latest(load, answer => {
    data.value = answer
    status.value = 'loaded'
  })

  /** Loads again. The old data shows until the new is there, and stays when that fails, which gives false. */
  async function refresh() {
    if (status.value === 'failed') status.value = 'loading'
    try {
      await newest.run()
      return true
    } catch (error) {
      console.error('[load]', error)
      failure.value = error
      if (status.value === 'loading') status.value = 'failed'
      return false
    }
  }

  /** Drops the old data first, since it belongs to another record. */
  async function startOver() {
    data.value = undefined
    status.value = 'loading'
    return refresh()
  }

  void refresh()
  return { data, status, isLoading: newest.isRunning, failure, refresh, startOver }
}

export type Loaded<Data> = ReturnType<typeof useLoaded<Data>>

type Part = Pick<Loaded<unknown>, 'refresh'>

/** Loads a page's parts anew, side by side. True when all have come that decide what the page offers. */
export async function refreshParts(deciding: Part[], others: Part[]) {
  const arrived = await Promise.all([...deciding, ...others].map(part => part.refresh()))
  return arrived.slice(0, deciding.length).every(Boolean)
}
