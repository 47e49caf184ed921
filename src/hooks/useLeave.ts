import { until } from '@/async/until'
import type { PagePath } from '@/configs/pages'
import { getPages, navigateBack, usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { navigateBackOrHome } from '@/utils/routes/page-stack'
import { tellLateChange } from './late-change'

/**
 * The end of a page's job: goes back, from this page only and only once, and tells the good news on the page below.
 * Awaited within a command, it keeps the command shut until the page has left. With `toPath` it goes past the pages
 * between, if that page lies below.
 */
export function useLeave(toPath?: PagePath) {
  const page = usePage()
  const { life } = page
  const isGone = () => page.stage === 'closed' || page.life !== life
  let leaving: Promise<void> | undefined

  async function leave() {
    await until(() => page.onTop || isGone())
    if (isGone()) return tellLateChange()
    const steps = getPages()
      .map(({ route }) => `/${route}`)
      .reverse()
      .indexOf(toPath ?? '')
    await (steps > 1 ? navigateBack(steps) : navigateBackOrHome())
  }

  return async (success?: string) => {
    await (leaving ??= leave().finally(() => (leaving = undefined)))
    if (success) toast.success(success)
  }
}
