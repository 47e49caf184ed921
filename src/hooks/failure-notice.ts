import { onScopeDispose, shallowReactive } from 'vue'
import { topPage, type Page } from '@/kit/pages'

/** Those that stand on a page now, each with its page. */
const notices = shallowReactive(new Map<symbol, Page | undefined>())

/** For what tells on its page that something couldn't be loaded. */
export function useFailureNotice() {
  const notice = Symbol()
  notices.set(notice, topPage.value)
  onScopeDispose(() => notices.delete(notice))
}

/** The page that shows says itself that something couldn't be loaded. */
export const hasFailureNotice = () => [...notices.values()].some(page => page?.onTop)
