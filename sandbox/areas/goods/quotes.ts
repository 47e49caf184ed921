/*
 * Shows the quotes made on a goods source and lets the shipper accept those of drivers. Quotes
 * from drivers and from carriers have separate queries, and each gives an empty list for a source
 * of the other kind. Accepting goes through `confirmDriverQuotes` at two endpoints; the second
 * also takes advance payments, which are checked against a limit first and written to the results
 * afterwards. The limit comes from `mostInAdvance`, which the driver list uses too, so what is
 * shown and what is enforced agree.
 */
import type {
  confirmQuoteAPI,
  placeOrderAPI,
  queryGoodsQuoteAPI,
  queryGoodsQuoteList,
  reportConfirmedQuoteDrivers,
} from '../../../src/api/goods/goods-quotes'
import { ok, page, refuse } from '../../answer'
import { area } from '../../area'
import { ownSource, trade, visibleSource } from '../../trade/book'
import { OFFER_STATUS_CODES, QUOTE_STATUS_CODES } from '../../trade/codes'
import { confirmDriverQuotes } from '../../trade/deals/quotes'
import { companyNameOf } from '../../trade/parties'
import { ADVANCE_SHARE, amountOf, pricesOf } from '../../trade/prices'
import type { GoodsSource, Quote, Trade } from '../../trade/records'
import { deadlineOf, driverFor, isForDrivers } from '../../trade/sources'
import { neededTo } from './needs'
import { asRoute, asRow, asWhole } from './shapes'

/**
 * The limit is a share of the freight without tax: at an exclusive price of 50 and a quantity of
 * 30, it is `ADVANCE_SHARE` of 1500. The quote must have a price, since the `!` doesn't check for
 * one.
 */
const mostInAdvance = (source: GoodsSource, { unitPrice, quantity }: Quote) =>
  amountOf(amountOf(pricesOf(source, unitPrice)!.exclusive, quantity), ADVANCE_SHARE)

/**
 * The length is multiplied by 1000 and rounded, so 9.6 is shown as 9600 without a floating-point
 * remainder. Offer status and advance payment are added just for invoiced sources; otherwise the
 * spread of false adds nothing.
 */
function asDriverQuote(book: Trade, source: GoodsSource, quote: Quote) {
  const { id, name, phone, vehicle } = driverFor(book, source, quote.bidderId)
  // An empty advance payment counts as 0.
  const advancePayment = Number(source.shipment.settlementInfo.advancePayment || 0)
  const maxadvancePayment = mostInAdvance(source, quote)
  return {
    id: quote.id,
    driverId: id,
    userBaseId: `71${id}`,
    driverName: name,
    driverMobile: phone,
    vehicleTypeLength: `${vehicle.type}/${Math.round(vehicle.length * 1000)}`,
    inctaxUnitPrice: pricesOf(source, quote.unitPrice)?.inclusive,
    receiveQuantity: quote.quantity,
    pricingUnit: source.shipment.goodsItemInfo.pricingUnit,
    quoteStatus: QUOTE_STATUS_CODES[quote.status],
    ...(source.shipment.settlementInfo.invoiceType === 20 && {
      offerStatus: OFFER_STATUS_CODES[quote.status],
      advancePayment,
      maxadvancePayment,
      excessAdvancePaymentFlag: advancePayment > maxadvancePayment,
    }),
  }
}

/** The quotes of a goods source, and the shipper's taking them. */
const quotes = area()

quotes.on<typeof queryGoodsQuoteAPI>(
  'S /goods/goods-source/page-query-goods-quote-for-cargoOwnerApp',
  call => {
    const { goodsId, quoteStatus, offerStatus } = call.body.filterModel
    const source = ownSource(call, goodsId)
    // Rows are built before filtering because the filters compare the codes that the rows carry. A
    // row without `offerStatus`, as on sources that aren't invoiced, drops out once that filter is
    // set.
    const rows = (isForDrivers(source.shipment) ? source.quotes : [])
      .map(quote => asDriverQuote(call.of(trade), source, quote))
      .filter(
        row =>
          (!quoteStatus || row.quoteStatus === quoteStatus) &&
          (!offerStatus || row.offerStatus === offerStatus),
      )
    const { model, total } = page<typeof rows, (typeof rows)[number]>(rows, call.body)
    // The rows sit inside the model next to the source's own fields, so the page is taken apart
    // and its total put beside the model.
    return { ...ok(), model: { ...asRow(source), ...asRoute(source), mtGoodsSourceQuoteList: model! }, total }
  },
)

quotes.on<typeof queryGoodsQuoteList>('S /goods-source-quote/page-query-goods-with-quote-supplier', call => {
  const { goodsId, currQuoteRounds, quoteStatus } = call.body.filterModel
  // Carriers ask here too, so the source needs to be visible to the caller, not owned.
  const source = visibleSource(call, goodsId)
  const { companyId } = call.user.company!
  // The owner's company id matches on each quote and lets all of them through. Without a round in
  // the filter, quotes of all rounds are listed, each with the deadline of its own round.
  const rows = (isForDrivers(source.shipment) ? [] : source.quotes)
    // A carrier doesn't learn what its rivals ask.
    .filter(({ bidderId }) => [source.companyId, bidderId].includes(companyId))
    .filter(({ round }) => !currQuoteRounds || round === currQuoteRounds)
    .filter(({ status }) => !quoteStatus || QUOTE_STATUS_CODES[status] === quoteStatus)
    .map(({ id, bidderId, status, round, unitPrice }) => ({
      id,
      companyId: bidderId,
      companyName: companyNameOf(call.people.companies, bidderId),
      quoteStatus: QUOTE_STATUS_CODES[status],
      currQuoteRounds: round,
      quoteEtime: deadlineOf(source, round),
      inctaxUnitPrice: pricesOf(source, unitPrice)?.inclusive,
      exctaxUnitPrice: pricesOf(source, unitPrice)?.exclusive,
      pricingUnit: source.shipment.goodsItemInfo.pricingUnit,
    }))
  // This status speaks for the source as a whole, accepted once it is taken and waiting until
  // then, whatever the single rows say.
  const goodsSource = {
    ...asWhole(source, call.people),
    ...asRoute(source),
    quoteStatus: QUOTE_STATUS_CODES[source.status === 'taken' ? 'accepted' : 'waiting'],
  }
  // All rows are sent at once, so the total is simply their number.
  return { ...ok(), model: { goodsSource, orchGoodsSourceQuoteSupplierList: rows }, total: rows.length }
})

quotes.on<typeof placeOrderAPI>('S /waybill/place-order', neededTo('confirmQuotes'), call => {
  confirmDriverQuotes(call.of(trade), ownSource(call, call.body.goodsId), call.body.quoteIdList)
  return ok()
})

quotes.on<typeof confirmQuoteAPI>('/gateway/tms/tmsGenerate/placeOrder', neededTo('confirmQuotes'), call => {
  const source = ownSource(call, call.body.goodsId)
  // Offer ids are quote ids here: the keys are looked up among the quotes and then confirmed. If
  // an id comes twice, the last payment counts.
  const advances = new Map(call.body.offerList.map(({ offerId, payment }) => [offerId, payment]))
  // All advances are checked before any quote is confirmed, so one that is too high leaves the
  // whole request without effect. An advance equal to the limit passes.
  if (
    source.quotes.some(
      quote => advances.has(quote.id) && advances.get(quote.id)! > mostInAdvance(source, quote),
    )
  )
    refuse('预付费超过可预付的上限')
  for (const { quoteId, freight } of confirmDriverQuotes(call.of(trade), source, [...advances.keys()])) {
    // Each result is matched to its payment by quote id. A payment of 0 is stored as '', the same
    // as none.
    freight.terms.advancePayment = String(advances.get(quoteId!) || '')
  }
  return ok()
})

// Acknowledges the report and records nothing.
quotes.on<typeof reportConfirmedQuoteDrivers>('/rdk-base-promotion/ad-shipper-quote/confirm', 'anybody', () =>
  ok(),
)

export default quotes
