// The home shows its first cards before its form has loaded. The form then carries out a tap on them.
import { onMounted } from 'vue'
import type { Side } from '@/features/places/address/address'
import type { PublishPageContext } from '@/features/shipment/context/context'
import { onHide, usePage } from '@/kit/pages'
import { accountKey } from '@/store/account-key'

export type EarlyTap = { on: 'address' | 'book'; side: Side } | { on: 'goods' | 'next' }

let waiting: { tap: EarlyTap; owner: string } | undefined

/** For the placeholder cards. The tap is dropped when the user leaves the page. */
export function useEarlyTap() {
  onHide(() => (waiting = undefined))
  return (tap: EarlyTap) => void (waiting = { tap, owner: accountKey() })
}

/** For the form: carries out the kept tap, unless `isWanted` is false because something else comes first. */
export function followEarlyTap(
  { form, ifAllowed, openPage, openField, pages }: PublishPageContext,
  { next, isWanted = true }: { next?: () => unknown; isWanted?: boolean } = {},
) {
  const page = usePage()
  const tap = waiting?.owner === accountKey() ? waiting.tap : undefined
  waiting = undefined
  if (!tap || !isWanted || !page.onTop) return

  onMounted(() => {
    if (!('side' in tap)) return tap.on === 'goods' ? openField('goodsName') : next?.()
    if (form.isFromCarrierOrder && tap.on === 'book') return
    const query = { type: tap.side }
    return ifAllowed('places', () =>
      tap.on === 'book' ? openPage(pages.book, query) : openPage(pages.address, query),
    )
  })
}
