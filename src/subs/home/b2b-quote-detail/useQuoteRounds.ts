/*
 * Holds the state behind a goods source's quotes, seen round by round, and sends the decision on
 * the ticked ones. Changing `round` clears the selection and loads that round's quotes; the goods
 * source, the round and the ticks together determine `steps`. The command then either asks for
 * another round or confirms, and leaves the page once the request has succeeded.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { optGoodsSource } from '@/api/goods/goods-operations'
import { queryGoodsQuoteList, type SupplierQuote } from '@/api/goods/goods-quotes'
import { QuoteStatus } from '@/features/goods/codes'
import { hasFixedPrice } from '@/features/goods/kinds'
import { quoteViewTracker, trackedConfirmation } from '@/features/goods/quotes/tracking'
import { SharedRights } from '@/features/goods/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { useSelection } from '@/hooks/useSelection'
import { toast } from '@/kit/toast'
import { formatDate } from '@/utils/dates'
import { isSameCode } from '@/utils/text'
import { readRounds, stepsOf } from './rounds'

const COMMANDS = {
  nextRound: { optType: '102', confirmType: '10' },
  confirmation: { optType: '101', confirmType: '20' },
} as const

export const isWaiting = (quote: SupplierQuote) => isSameCode(quote.quoteStatus, QuoteStatus.QUOTED)

async function loadRound(goodsId: string, currQuoteRounds: number) {
  const filterModel = { goodsId, quoteStatus: null, currQuoteRounds }
  const { model } = await queryGoodsQuoteList({
    filterModel,
    countTotal: true,
    currentPage: 1,
    pageLength: 100,
  })
  // Quotes with status NONE are dropped here, so they count neither as rows nor in the view
  // tracking.
  const quotes = model?.orchGoodsSourceQuoteSupplierList ?? []
  return {
    goods: model?.goodsSource,
    quotes: quotes.filter(quote => !isSameCode(quote.quoteStatus, QuoteStatus.NONE)),
  }
}

export function useQuoteRounds(goodsId: string, quoteRounds?: string) {
  const leave = useLeave()
  const { tabs, first } = readRounds(quoteRounds)
  const round = ref(first)

  const loaded = useLoaded(() => loadRound(goodsId, round.value))
  const quotes = computed(() => loaded.data.value?.quotes ?? [])
  /** It stays while another round is loaded. */
  const goods = shallowRef(loaded.data.value?.goods)
  // An answer without a goods source keeps the previous one, so `steps` doesn't vanish while
  // rounds are switched.
  watch(loaded.data, data => (goods.value = data?.goods ?? goods.value))

  const trackView = quoteViewTracker()
  // Tied to the loading status rather than the quotes, so a round that turns out empty is passed
  // on too, with 0.
  watch(loaded.status, () => trackView(quotes.value.length))

  // Only waiting quotes are offered for ticking; the others are merely listed.
  const selection = useSelection<SupplierQuote>(
    quote => quote.id,
    () => quotes.value.filter(isWaiting),
  )
  // Both the count in `steps` and the ids that are sent come from this list, so they can't
  // disagree.
  const ticked = selection.stillOffered
  watch(round, () => {
    // Cleared before loading, so that quotes ticked in one round aren't sent under the number of
    // another.
    selection.clear()
    void loaded.startOver()
  })

  /** Undefined while there is nothing to decide: before the goods source has come, and once it is given. */
  const steps = computed(() => {
    if (!goods.value || isSameCode(goods.value.quoteStatus, QuoteStatus.WON)) return undefined
    const isFixedPrice = hasFixedPrice(goods.value)
    return stepsOf({ round: round.value, rounds: tabs.length, isFixedPrice, ticked: ticked.value.length })
  })
  const nextDeadline = ref('')

  const command = useCommand({
    needs: SharedRights.confirmQuote,
    catchUp: loaded.refresh,
    async run(step, name: keyof typeof COMMANDS) {
      // Applies only to the newest round: in round 1 of 2 the next round can be asked for without
      // a deadline. The warning returns before anything is sent.
      if (name === 'nextRound' && steps.value?.asksDeadline && !nextDeadline.value)
        return toast.warning('请选择下一轮报价截止时间')

      const { optType, confirmType } = COMMANDS[name]
      // Taken once, so the request and the tracking speak of the same quotes even if a tick
      // changes meanwhile.
      const chosen = ticked.value
      const confirmQuoteInfo = {
        confirmType,
        currQuoteRounds: round.value,
        id: chosen.map(quote => quote.id),
        nextOfferDeadlineTime: formatDate(nextDeadline.value),
      }
      // A function rather than a promise, so the request starts only when `step.send` calls for
      // it.
      const send = () => optGoodsSource({ goodsId, optType, confirmQuoteInfo })
      await step.send(() => (name === 'confirmation' ? trackedConfirmation(chosen, send()) : send()))
      // Reached only when sending didn't reject; after a failure the user stays on the page.
      await leave('操作成功')
    },
  })

  return {
    tabs,
    round,
    loaded,
    goods,
    selection,
    steps,
    deadline: computed(() => quotes.value[0]?.quoteEtime || goods.value?.quoteEtime),
    nextDeadline,
    command,
  }
}
