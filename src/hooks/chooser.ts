import { navigateTo, topPage, usePage, type PageAddress } from '@/kit/pages'
import { once } from '@/async/once'
import { until } from '@/async/until'
import { useLeave } from './useLeave'

/**
 * A choice that is made on another page. It reaches the page that asked for it, and no other that lies below.
 *
 *   const contact = await contactChooser.ask('/subs/user/tel-dict/index?mode=select')   // the page that asks
 *   const choose = contactChooser.useAnswer()                                            // the page that offers
 */
export function chooser<Choice>(event: string) {
  return {
    /** Resolves when the asking page is back; with undefined when nothing was chosen, or that page is gone. */
    async ask(path: PageAddress): Promise<Choice | undefined> {
      const page = topPage.value!
      const { life } = page
      let choice: Choice | undefined
      await navigateTo(path, { [event]: (made: Choice) => (choice = made) })
      await until(() => page.onTop || page.stage === 'closed')
      return page.onTop && page.life === life ? choice : undefined
    },

    /** Hands the choice to the opener and goes back. Of two quick choices the first counts; if the page stays, the next. */
    useAnswer() {
      const { channel } = usePage()
      const leave = useLeave()
      const answer = once(async (choice: Choice) => {
        channel?.emit(event, choice)
        await leave()
      })
      return answer.run
    },
  }
}
