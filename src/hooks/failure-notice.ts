import { shallowReactive, watch } from 'vue'
import { topPage, type Page } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { ServiceFailure } from '@/service/failure'

/** Those that stand on a page now, each with its page. */
const notices = shallowReactive(new Map<symbol, Page | undefined>())

/**
 * For whatever tells on the page that something couldn't be loaded, while `failure` gives anything: no toast and no
 * dialog says it again.
 */
export function useFailureNotice(failure: () => unknown = () => true) {
  watch(
    failure,
    (reason, _, onCleanup) => {
      if (!reason) return
      const notice = Symbol()
      notices.set(notice, topPage.value)
      onCleanup(() => notices.delete(notice))
      toast.withdraw(reason instanceof ServiceFailure ? reason.text : '')
    },
    { immediate: true },
  )
}

/** The page that shows says itself that something couldn't be loaded. */
export const hasFailureNotice = () => [...notices.values()].some(page => page?.onTop)
