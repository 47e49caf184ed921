/*
 * Ties the shared goods actions to one detail page. The buttons are computed from `shown` and the
 * viewer, and a tap goes through `run`, either to the shared actions or to quoting, which only
 * sets a flag here. A change made by an action calls `refresh`; the reloaded detail then brings
 * new buttons.
 */
import { computed, ref, watch } from 'vue'
import { useGoodsActions } from '@/features/goods/actions/useGoodsActions'
import { findsDriver, isOnOffer } from '@/features/goods/kinds'
import { GoodsRights } from '@/features/goods/rights'
import { TRACK_PAGE_NAMES } from '@/features/goods/tracking'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { PAGE_NAME, trackShareEntry } from './tracking'
import type { GoodsDetail } from './useGoodsDetail'
import { computeDetailActions, type DetailButton } from './view/buttons'

/** The page's buttons, which follow the detail, and what a tap on them starts. */
export function useDetailActions({ shown, refresh }: GoodsDetail, opensQuote: boolean) {
  const actions = useGoodsActions({
    pageName: TRACK_PAGE_NAMES.GOODS_DETAIL,
    onChanged: refresh,
    onDeleted: useLeave(),
    sharePageName: PAGE_NAME,
  })
  const buttons = computed(() => (shown.value ? computeDetailActions(shown.value, actions.viewer.value) : []))

  const isQuoting = ref(false)
  const quote = useCommand({ needs: GoodsRights.quote, run: () => (isQuoting.value = true) }).run
  // A quote can only open once there is a detail, so this waits for the first change of `shown`.
  // Without `once`, each later refresh would open it again.
  if (opensQuote) watch(shown, () => quote(), { once: true })

  // Until the detail has loaded, a tap on anything but the quote does nothing.
  const run = ({ type }: DetailButton) =>
    type === 'quote' ? quote() : shown.value && actions.run(type, shown.value.goods)

  const canShare = computed(
    () => shown.value && findsDriver(shown.value.goods) && isOnOffer(shown.value.goods),
  )

  function share() {
    if (!shown.value) return
    trackShareEntry(shown.value.goods)
    actions.sharing.share(shown.value.goods)
  }

  return { actions, buttons, run, isQuoting, canShare, share }
}
