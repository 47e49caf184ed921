import { ref, watch } from 'vue'
import { hideLoading, showLoading } from '@/kit/feedback'
import { usePage } from '@/kit/pages'
import type { Step } from './step'

/**
 * For the commands of a list's records: a `wait` without words of its own says 加载中... while its page shows. That has no
 * mask, since a look-up may hang and the user turn to something else.
 */
export function useWaitAloud() {
  const page = usePage()
  const isWaiting = ref(false)
  watch(
    () => isWaiting.value && page.onTop,
    (isShown, _before, onCleanup) => {
      if (!isShown) return
      showLoading()
      onCleanup(hideLoading)
    },
  )

  return ({ wait }: Step): Step['wait'] =>
    (work, options) => {
      if (options) return wait(work, options)
      isWaiting.value = true
      return wait(work).finally(() => (isWaiting.value = false))
    }
}
