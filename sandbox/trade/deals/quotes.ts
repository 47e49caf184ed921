/*
 * Takes the bids on a goods source and turns the accepted ones into waybills or an order. A bid
 * enters through `addQuote` as "waiting", and the confirming functions and `openNextRound` pick
 * from the waiting ones through `waitingQuotes`. Sources for drivers lead to one waybill for each
 * quote, while sources for carriers lead to a single order, at times without confirmation or after
 * further rounds. The state they share is the source's list of quotes with its later deadlines,
 * and each function makes its own checks before it changes them.
 */
import { Big } from 'big.js'
import { refuse } from '../../answer'
import { hasCome, nextId } from '../entries'
import type { GoodsSource, Order, Quote, Trade } from '../records'
import {
  deadlineOf,
  driverFor,
  designatedIds,
  hasFixedPrice,
  isForDrivers,
  isMeantFor,
  isOpen,
  recount,
  remainingOf,
  requireValid,
  roundOf,
} from '../sources'
import { addWaybill, draftWaybill } from '../waybills/waybills'

const LAST_ROUND = 3

/** Of the round that runs, or of an earlier one; without those who were only invited. */
export const quotesOf = (source: GoodsSource, round = roundOf(source)) =>
  source.quotes.filter(quote => quote.round === round && quote.status !== 'invited')

/** How many wait for the shipper's answer. */
export const waitingOf = (source: GoodsSource) =>
  quotesOf(source).filter(({ status }) => status === 'waiting').length

/**
 * The last in the list is the latest, which holds as long as new quotes are appended. It may be
 * from an earlier round, or a mere invitation.
 */
export const latestQuoteOf = (source: GoodsSource, bidderId: string) =>
  source.quotes.filter(quote => quote.bidderId === bidderId).at(-1)

/** A fixed price holds whatever is asked. Without a quantity the bid is for all that remains. */
export function addQuote(
  trade: Trade,
  source: GoodsSource,
  bid: Pick<Quote, 'bidderId'> & Partial<Pick<Quote, 'unitPrice' | 'quantity'>>,
  at = new Date(),
) {
  const { bidderId, quantity = remainingOf(source) } = bid
  // At a fixed price the bidder's own price is ignored. A missing price becomes an empty text,
  // which counts as 0 and is refused below.
  const unitPrice =
    (hasFixedPrice(source) ? source.shipment.settlementInfo.unitPrice?.toString() : bid.unitPrice) ?? ''
  const earlier = latestQuoteOf(source, bidderId)
  const invitation = earlier?.status === 'invited' ? earlier : undefined
  if (!isOpen(source)) refuse('货源已失效')
  requireValid(source, at)
  if (!isMeantFor(source, bidderId)) refuse('该货源已指定其他承运方')
  if (earlier?.status === 'waiting') refuse('本轮已报价')
  if (roundOf(source) > 1 && !invitation) refuse('未入围本轮报价')
  if (!isForDrivers(source.shipment) && hasCome(deadlineOf(source), at)) refuse('报价已截止')
  // Written as a negation so that a price that isn't a number is refused too: NaN > 0 is false, as
  // NaN <= 0 would be.
  if (!(Number(unitPrice) > 0)) refuse('报价金额必须大于0')
  if (!(quantity > 0 && quantity <= remainingOf(source))) refuse('货源剩余数量不足')

  const made = {
    bidderId,
    round: roundOf(source),
    unitPrice,
    quantity,
    status: 'waiting',
    madeAt: at,
  } as const
  // The invitation itself becomes the quote and keeps its id, so a carrier has no second entry in
  // the round.
  if (invitation) return Object.assign<Quote, typeof made>(invitation, made)
  const quote: Quote = { id: nextId(trade), ...made }
  source.quotes.push(quote)
  return quote
}

function waitingQuotes(source: GoodsSource, ids: string[], at: Date) {
  if (!isOpen(source)) refuse('货源已失效')
  requireValid(source, at)
  if (!ids.length) refuse('请选择报价')
  // Without repeats, or an id given twice would count its quantity twice. One id that no longer
  // waits refuses the whole choice.
  return [...new Set(ids)].map(
    id =>
      source.quotes.find(quote => quote.id === id && quote.status === 'waiting') ??
      refuse('报价状态已变更，请刷新后重试'),
  )
}

function accept(source: GoodsSource, quotes: Quote[]) {
  // Summed with Big because plain numbers drift: 0.1 + 0.2 gives 0.30000000000000004, which would
  // be refused when exactly 0.3 is left. The check comes before any status changes, so a refusal
  // leaves the quotes as they were.
  const wanted = quotes.reduce((sum, { quantity }) => sum.plus(quantity), Big(0))
  if (wanted.gt(remainingOf(source))) refuse('所选报价的数量超过货源剩余数量')
  for (const quote of quotes) quote.status = 'accepted'
  recount(source)
}

/** All or none. Each becomes a waybill, which waits for its driver. */
export function confirmDriverQuotes(trade: Trade, source: GoodsSource, ids: string[], at = new Date()) {
  if (!isForDrivers(source.shipment)) refuse('该货源不是司机货源')
  const quotes = waitingQuotes(source, ids, at)
  accept(source, quotes)
  return quotes.map(({ id, bidderId, unitPrice, quantity }) => {
    const draft = draftWaybill(source.shipment, driverFor(trade, source, bidderId), unitPrice, quantity)
    // Ties the waybill to its goods source and quote; `waybillsOfOrder` finds waybills by this
    // `sourceId`.
    const origin = { companyId: source.companyId, sourceId: source.id, quoteId: id }
    return addWaybill(trade, { ...draft, ...origin }, source.shipment.handlerName, at)
  })
}

/** The carrier gets the whole source, as an order. */
export function confirmCarrierQuote(trade: Trade, source: GoodsSource, ids: string[], at = new Date()) {
  if (isForDrivers(source.shipment)) refuse('该货源不是企业货源')
  // There is at least one, since `waitingQuotes` refuses an empty choice, and the same id given
  // twice still counts as one.
  const [quote, another] = waitingQuotes(source, ids, at)
  if (another) refuse('只能确认一家承运商的报价')
  accept(source, [quote])
  const order: Order = {
    id: `DD${nextId(trade)}`,
    sourceId: source.id,
    quoteId: quote.id,
    shipperId: source.companyId,
    carrierId: quote.bidderId,
    origin: 'quote',
    createdAt: at,
  }
  trade.orders.unshift(order)
  return order
}

/** At a fixed price, the only carrier that was invited needs no confirmation. */
export function awardIfUnrivalled(trade: Trade, source: GoodsSource, quote: Quote, at = new Date()) {
  // In any other case nothing happens and the quote goes on waiting.
  if (!isForDrivers(source.shipment) && hasFixedPrice(source) && designatedIds(source).length === 1)
    confirmCarrierQuote(trade, source, [quote.id], at)
}

/** The carriers of these quotes may quote once more; the others are out. */
export function openNextRound(
  trade: Trade,
  source: GoodsSource,
  ids: string[],
  deadline: string,
  at = new Date(),
) {
  if (isForDrivers(source.shipment) || hasFixedPrice(source)) refuse('该货源不支持多轮报价')
  if (roundOf(source) === LAST_ROUND) refuse('最多进行三轮报价')
  // Must come before the loop that declines the quotes, because only waiting ones are found.
  const chosen = waitingQuotes(source, ids, at)
  // The deadlines are compared as texts, which follows time only while both are written alike with
  // leading zeros: "09:00" sorts before "10:00", but "9:00" wouldn't.
  if (!(deadline > deadlineOf(source)) || hasCome(deadline, at))
    refuse('下一轮报价截止时间必须大于当前报价截止时间')

  for (const quote of source.quotes) quote.status = 'declined'
  // Added before `roundOf` is asked again, so that the invitations belong to the new round.
  source.laterRounds.push(deadline)
  const invitation = { round: roundOf(source), unitPrice: '', status: 'invited', madeAt: at } as const
  // Copies, so the declined quotes stay as the record of their round. The invitation's fields come
  // after the quote's and must, to replace its old status, round and price.
  source.quotes.push(...chosen.map(quote => ({ ...quote, ...invitation, id: nextId(trade) })))
}
