/*
 * Runs the page on which a shipper compares the drivers' quotes for one goods source and confirms
 * some of them. The invoice type in the query settles at the start whether these are offers or
 * plain quotes, and with that the tabs, the filter and the request that confirms. Loaded rows pass
 * through `mayTick` and `withOwnAdvance` into the selection, and `confirm` sends what is selected
 * there, so advances lowered on the page travel with the offers.
 */
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import {
  confirmQuoteAPI,
  placeOrderAPI,
  queryGoodsQuoteAPI,
  reportConfirmedQuoteDrivers,
  type DriverQuote,
  type QuotedGoods,
} from '@/api/goods/goods-quotes'
import { InvoiceType } from '@/configs/trade-codes'
import { callDriver } from '@/features/calls/call-driver'
import { hasFixedPrice } from '@/features/goods/kinds'
import { driverQuotesPage } from '@/features/goods/pages'
import { quoteViewTracker, trackedConfirmation } from '@/features/goods/quotes/tracking'
import { SharedRights } from '@/features/goods/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { usePagedList } from '@/hooks/usePagedList'
import { useSelection } from '@/hooks/useSelection'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import { globalTracker } from '@/utils/track'
import { filterOf, stateOf, tabsFor, type QuoteTab } from './quote-states'

const NO_INVOICE = String(InvoiceType.NONE)

/**
 * A quote without a price is ordered as if it cost 0.
 */
const priceOf = (quote: DriverQuote) => numberOf(quote.inctaxUnitPrice) ?? 0

export function useDriverQuotes() {
  const query = driverQuotesPage.useQuery()
  const { goodsId = '', orderId = '' } = query
  const invoiceType = query.invoiceType || NO_INVOICE
  const areOffers = invoiceType !== NO_INVOICE
  const leave = useLeave()

  const tabs = tabsFor(areOffers)
  // tabActive is an index into `tabs`, so the same number can mean another tab with an invoice: 2
  // is declined for quotes and confirmed for offers. An absent or unknown index gives 'all'.
  const tab = ref<QuoteTab>(tabs[Number(query.tabActive)]?.value ?? 'all')
  const goods = shallowRef<QuotedGoods>()
  const list = usePagedList({
    async load(currentPage, pageLength) {
      const filterModel = { goodsId, invoiceType, ...filterOf(tab.value, areOffers) }
      const { model, total } = await queryGoodsQuoteAPI({
        filterModel,
        countTotal: true,
        currentPage,
        pageLength,
      })
      // An answer without a model keeps the goods already known, since `isBargained` depends on
      // them.
      goods.value = model ?? goods.value
      return { list: model?.mtGoodsSourceQuoteList ?? [], total }
    },
    rowKey: quote => quote.id,
    order: (one, other) => priceOf(one) - priceOf(other),
  })

  /** By the offer's id. The platform learns of them with the confirmation, so they outlast a reload. */
  const loweredAdvances = reactive(new Map<string, number>())
  // Returns a changed copy and leaves the loaded row as it is. The excess flag is cleared with the
  // new amount, which makes the quote tickable again.
  const withOwnAdvance = (quote: DriverQuote): DriverQuote =>
    loweredAdvances.has(quote.id)
      ? { ...quote, advancePayment: loweredAdvances.get(quote.id), excessAdvancePaymentFlag: false }
      : quote

  function lowerAdvance({ id }: DriverQuote, amount: number) {
    loweredAdvances.set(id, amount)
    toast.success('修改成功')
  }

  const isBargained = computed(() => goods.value !== undefined && !hasFixedPrice(goods.value))
  // Only a waiting quote with a price can be ticked, and only while the goods have no fixed price.
  // Before the goods are loaded nothing can.
  const mayTick = (quote: DriverQuote) =>
    isBargained.value &&
    stateOf(quote) === 'waiting' &&
    numberOf(quote.inctaxUnitPrice) !== undefined &&
    !withOwnAdvance(quote).excessAdvancePaymentFlag
  // `mayTick` gets the loaded row and applies the lowered advance itself; the mapping afterwards
  // puts that amount into what is sent.
  const offered = computed(() => list.rows.value.filter(mayTick).map(withOwnAdvance))
  const selection = useSelection<DriverQuote>(
    quote => quote.id,
    () => offered.value,
  )

  // Ticks belong to the rows of the old tab, so they go before the list starts over with the new
  // filter.
  watch(tab, () => {
    selection.clear()
    void list.startOver()
  })

  function send(quotes: DriverQuote[]) {
    // Plain quotes are placed by their ids alone. The advance goes along only with offers, where a
    // missing one is sent as 0.
    if (!areOffers) return placeOrderAPI({ goodsId, orderId, quoteIdList: quotes.map(quote => quote.id) })
    const offerList = quotes.map(({ id, advancePayment }) => ({ offerId: id, payment: advancePayment ?? 0 }))
    return confirmQuoteAPI({ goodsId, offerList, placeOrderType: '60' })
  }

  const confirm = useCommand({
    needs: SharedRights.confirmQuote,
    catchUp: list.refresh,
    async run(step) {
      // Read once, so that the request, its tracking and the later report concern the same quotes
      // even if the list changes in between.
      const quotes = selection.stillOffered.value
      if (!quotes.length) return toast.show('请选择报价')
      globalTracker.track('cg_quotation_Confirm')
      await step.send(() => trackedConfirmation(quotes, send(quotes)))

      const driverList = quotes.map(quote => ({
        userId: asText(quote.userBaseId),
        driverId: asText(quote.driverId),
      }))
      // The quotes are already confirmed here, so the report isn't awaited and its failure doesn't
      // keep the user on the page.
      void reportConfirmedQuoteDrivers({ driverList }).catch(() => undefined)
      await leave('操作成功')
    },
  })

  function call({ driverId, driverMobile }: DriverQuote) {
    globalTracker.track('cg_quotation_call', { driver_id: driverId })
    return callDriver({ goodsId, driverMobile })
  }

  const trackView = quoteViewTracker()
  watch(list.status, () => trackView(list.rows.value.length))
  onShow(() => globalTracker.track('cg_quotation_list', { fsrc_id: goodsId }))

  return {
    goods,
    tabs,
    tab,
    list,
    selection,
    mayTick,
    mayConfirm: computed(() => isBargained.value && (tab.value === 'all' || tab.value === 'waiting')),
    withOwnAdvance,
    lowerAdvance,
    confirm,
    call,
  }
}
