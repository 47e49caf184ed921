import { computed, readonly, ref, shallowRef, watch } from 'vue'
import type { DealCase } from '@/api/pricing/pricing'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { EMPTY_PRICE_LIMIT_RANGE, fetchPriceLimit, type PriceLimit } from './price-limit'
import { queryDealCases, queryReferencePrice, type QuoteAnswer } from './quote'
import { buildEstimateRequest, buildPriceLimitRequest, type ReferencePriceRequest } from './request'
import { buildSuggestedPriceView, type PriceContext } from './suggested-price'
import { toReferencePriceSnapshot, trackReferencePriceEvent, type TrackedExtras } from './tracking'

const PAUSE = 400

/**
 * What the platform says about the price of a shipment: its limit, its suggestion, and deals like it. It is asked when
 * the shipment has stopped changing, and nothing said of an earlier one stays meanwhile.
 */
export function useReferencePrice(
  getRequest: () => ReferencePriceRequest | undefined,
  getContext: () => PriceContext,
) {
  const request = computed(getRequest)
  /** What the answers depend on. */
  const subject = computed(() => {
    const now = request.value
    return now && JSON.stringify([buildEstimateRequest(now), buildPriceLimitRequest(now), now.invoiceMethod])
  })
  const status = ref<'idle' | 'loading' | 'success' | 'error'>('idle')
  const limit = shallowRef(EMPTY_PRICE_LIMIT_RANGE)
  const answer = shallowRef<QuoteAnswer>()
  const dealList = shallowRef<DealCase[]>([])

  const viewOf = (changes?: Partial<PriceContext>) =>
    buildSuggestedPriceView(request.value?.isClassic ? undefined : answer.value?.quote, {
      ...getContext(),
      ...changes,
    })
  const shown = computed(() => ({ quote: answer.value?.quote, view: viewOf(), dealList: dealList.value }))

  /** Tells the analysts of one request, be it overtaken or not. */
  function reporter(asked: ReferencePriceRequest, apiName: TrackedExtras['apiName']) {
    const context = getContext()
    return ({ status: requestStatus, quote }: QuoteAnswer, deals?: DealCase[]) => {
      if (asked.isClassic) return
      const told = { quote, view: buildSuggestedPriceView(quote, context), dealList: deals }
      trackReferencePriceEvent('reference_price_request', asked, { ...told, requestStatus, apiName })
    }
  }

  let askedLimit: Promise<PriceLimit> | undefined
  /** It counts at once: the suggestion may take its time. */
  const limits = latest(
    (asked: ReferencePriceRequest) => (askedLimit = fetchPriceLimit(buildPriceLimitRequest(asked))),
    range => (limit.value = range),
  )
  const prices = latest(
    (asked: ReferencePriceRequest) =>
      Promise.all([
        limits.run(asked).then(
          () => true,
          error => console.error('[参考价] 查询限价范围失败:', error),
        ),
        queryReferencePrice(buildEstimateRequest(asked), reporter(asked, 'reference-price')),
      ]),
    ([hasLimit, quoted]) => {
      answer.value = quoted
      status.value = hasLimit && quoted?.status !== 'error' ? 'success' : 'error'
    },
  )

  const deals = latest(
    async () => {
      const asked = request.value
      const quote = answer.value?.quote
      const range = quote?.reasonable ?? (asked?.isClassic ? quote?.display : undefined)
      if (!asked || !range) return []
      const found = await queryDealCases(asked, range).catch(error =>
        console.error('[参考价 3.0] 查询成交案例失败:', error),
      )
      const outcome = found ? (found.length ? 'success' : 'empty') : 'error'
      reporter(asked, 'deal-list')({ status: outcome, quote }, found ?? [])
      return found ?? []
    },
    found => (dealList.value = found),
  )

  let askedAt: number | undefined
  let running: Promise<void> | undefined
  const loadSoon = debounced(settle, PAUSE)

  /** Resolves when the shipment as it is now has its answer. It doesn't wait for the pause, and tries again what failed. */
  async function settle(): Promise<void> {
    loadSoon.cancel()
    if (!request.value || status.value === 'success') return
    if (!prices.isRunning.value) running = prices.run(request.value)
    const asked = subject.value
    status.value = 'loading'
    await running
    if (subject.value !== asked) await settle()
  }

  /** For the shipment as it is now, whatever becomes of the suggestion, and of the page. Undefined when there is none. */
  async function settleLimit(): Promise<PriceLimit | undefined> {
    const asked = subject.value
    if (!asked) return undefined
    settle().catch(console.warn)
    const range = await askedLimit
    return subject.value === asked ? range : settleLimit()
  }

  watch(
    subject,
    now => {
      prices.forget()
      limits.forget()
      deals.forget()
      limit.value = EMPTY_PRICE_LIMIT_RANGE
      answer.value = undefined
      dealList.value = []
      status.value = now ? 'loading' : 'idle'
      loadSoon()
    },
    { immediate: true },
  )

  return {
    request,
    status: readonly(status),
    /** No limit while it loads, and when it has failed. */
    limit: computed(() => limit.value),
    /** The suggestion as the form words prices, or with some of that changed. */
    viewOf,
    dealList: computed(() => dealList.value),
    snapshot: computed(() => toReferencePriceSnapshot(shown.value)),
    settleLimit,
    /** Deals are asked for only by who shows them. */
    async loadDeals() {
      askedAt = Date.now()
      await settle()
      if (!dealList.value.length) await deals.run()
    },
    track: (event: string, extras?: TrackedExtras & Partial<typeof shown.value>) =>
      trackReferencePriceEvent(event, request.value, {
        ...shown.value,
        requestStatus: answer.value?.status,
        askedAt,
        ...extras,
      }),
  }
}

export type ReferencePrice = ReturnType<typeof useReferencePrice>
