import { effectScope, watch, type EffectScope } from 'vue'
import { hideLoading, showLoading } from '@/kit/feedback'
import { topPage } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { Stopped } from '@/utils/stopped'

/** Follows whether the user still is where they began a command, and who they were then. */
export function watchPresence(owner: EffectScope | undefined, isOpen = () => true) {
  const page = topPage.value
  const life = page?.life
  const account = accountKey()
  const isSameAccount = () => accountKey() === account

  let isGone = false
  const watcher = effectScope(true)
  const gone = new Promise<void>(resolve => {
    const isThere = () => page?.stage !== 'closed' && page?.life === life && isSameAccount() && isOpen()
    // For good: a sheet that is opened again doesn't send what was given up.
    const leave = () => ((isGone = true), resolve())
    watcher.run(() => watch(isThere, is => is || leave(), { flush: 'sync', immediate: true }))
  })

  /** Nothing is sent in the name of the next account. */
  function stopForOthers() {
    if (!isSameAccount()) throw new Stopped()
  }

  const isOnPage = () => !isGone && owner?.active !== false && page?.onTop !== false

  return {
    gone,
    isSameAccount,
    isOnPage,
    isPageShown: () => !page || (page.shown && page.life === life),
    stopForOthers,
    /** The mask goes with the page, however long the work still takes. */
    masked<Result>(busy: string | undefined, work: Promise<Result>) {
      if (!busy || !isOnPage()) return work
      showLoading(busy, { mask: true })
      void Promise.race([work, gone]).then(hideLoading, hideLoading)
      return work
    },
    end: () => watcher.stop(),
  }
}

export type Presence = ReturnType<typeof watchPresence>
