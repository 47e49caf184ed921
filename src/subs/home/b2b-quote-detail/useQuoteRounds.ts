import { computed, ref, shallowRef, watch } from 'vue'
import { optGoodsSource } from '@/api/goods/goods-operations'
import { queryGoodsQuoteList, type SupplierQuote } from '@/api/goods/goods-quotes'
import { once } from '@/async/once'
import { hasFixedPrice } from '@/features/goods/kinds'
import { quoteViewTracker, trackConfirmation } from '@/features/goods/quotes/tracking'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { useSelection } from '@/hooks/useSelection'
import { toast } from '@/kit/toast'
import { formatDate } from '@/utils/dates'
import { isSameCode } from '@/utils/text'
import { readRounds, stepsOf } from './rounds'

const QuoteStatus = { INVITED: 10, WAITING: 20, WON: 40 }
const COMMANDS = {
  nextRound: { optType: '102', confirmType: '10' },
  confirmation: { optType: '101', confirmType: '20' },
} as const

export const isWaiting = (quote: SupplierQuote) => isSameCode(quote.quoteStatus, QuoteStatus.WAITING)

async function loadRound(goodsId: string, currQuoteRounds: number) {
  const filterModel = { goodsId, quoteStatus: null, currQuoteRounds }
  const { model } = await queryGoodsQuoteList({
    filterModel,
    countTotal: true,
    currentPage: 1,
    pageLength: 100,
  })
  const quotes = model?.orchGoodsSourceQuoteSupplierList ?? []
  return {
    goods: model?.goodsSource,
    quotes: quotes.filter(quote => !isSameCode(quote.quoteStatus, QuoteStatus.INVITED)),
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
  watch(loaded.data, data => (goods.value = data?.goods ?? goods.value))

  const trackView = quoteViewTracker()
  watch(loaded.status, () => trackView(quotes.value.length))

  const selection = useSelection<SupplierQuote>(
    quote => quote.id,
    () => quotes.value.filter(isWaiting),
  )
  const ticked = selection.stillOffered
  watch(round, () => {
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

  const command = once(async (name: keyof typeof COMMANDS) => {
    if (name === 'nextRound' && steps.value?.asksDeadline && !nextDeadline.value)
      return toast.warning('请选择下一轮报价截止时间')

    const { optType, confirmType } = COMMANDS[name]
    const chosen = ticked.value
    const confirmQuoteInfo = {
      confirmType,
      currQuoteRounds: round.value,
      id: chosen.map(quote => quote.id),
      nextOfferDeadlineTime: formatDate(nextDeadline.value),
    }
    const answer = await optGoodsSource({ goodsId, optType, confirmQuoteInfo }).catch(() => undefined)
    if (name === 'confirmation') trackConfirmation(chosen, Boolean(answer?.succeed))
    if (answer?.succeed) await leave('操作成功')
    else if (answer) toast.error(answer.message)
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
