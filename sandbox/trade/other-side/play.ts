/*
 * Plays everybody the user doesn't play: it looks at the dates stored in a trade and does whatever
 * has fallen due by a given time. No timer runs here, so nothing moves until `playOtherSide` is
 * called, and the caller decides how fast time passes. Each play function takes at most one step
 * for its source, order or waybill, changes it in place and returns a line about it, or undefined
 * if nothing is due. Sources come before orders and waybills, so what a bid creates is already
 * seen later in the same call. The bidding, dispatching and driving itself is done in `steps`.
 */
import { statusOfOrder } from '../deals/orders'
import { waitingOf } from '../deals/quotes'
import { hasCome } from '../entries'
import { driverOf } from '../fleet/drivers'
import { CARRIERS, companyNameOf } from '../parties'
import { settlePayment } from '../settling/payments'
import { answerAsDriver, waitingPartsOf } from '../settling/receipts'
import { decideReview, reviewStatusOf } from '../settling/reviews'
import { appealStatusOf, decideAppeal } from '../waybills/risks'
import { cancelWaybill } from '../waybills/waybills'
import { biddersFor } from './bidders'
import { bid, dispatch, driveOn } from './steps'
import type { GoodsSource, Order, Trade, Waybill, WaybillStatus } from '../records'
import { close, deadlineOf, isForDrivers, isOpen } from '../sources'

const SECONDS_TO_QUOTE = 4
const SECONDS_TO_DISPATCH = 60
/**
 * Also the wait before a payment arrives and before consents, reviews and appeals are answered.
 */
export const SECONDS_TO_DRIVE = 20
const SECONDS_TO_THINK_AGAIN = 60
const QUOTES_AT_ONCE = 3

/**
 * The states in which the driver has a next step. After unloading it is the shipper who signs, so
 * `driveOn` mustn't be called any more.
 */
const ON_THE_ROAD: WaybillStatus[] = ['created', 'accepted', 'loading', 'loaded', 'unloading']

/**
 * Negative for a time still to come, which is below every limit here and so counts as not yet due.
 */
const secondsSince = (time: Date, now: Date) => (now.getTime() - time.getTime()) / 1000

/** While the shipper can still cancel the goods of a cancelled waybill, too. */
const isLeftAlone = ({ waybills }: Trade, { id }: GoodsSource, now: Date) =>
  waybills.some(
    ({ sourceId, status, history }) =>
      sourceId === id &&
      status === 'cancelled' &&
      secondsSince(history.at(-1)!.at, now) < SECONDS_TO_THINK_AGAIN,
  )

/**
 * The order of the checks matters: opening, expiry and a new price each return before anybody can
 * bid. A scheduled source whose validity has also passed opens in one call and expires in the
 * next.
 */
function playSource(trade: Trade, source: GoodsSource, now: Date) {
  const { id, shipment, nextPrice } = source
  if (source.status === 'scheduled' && hasCome(shipment.shippingInfo.resvPublishTime, now)) {
    source.status = 'open'
    return `goods source ${id} is published, as scheduled`
  }
  if (!isOpen(source)) return undefined
  if (hasCome(shipment.shippingInfo.goodsValidEtime, now)) {
    close(source, 'expired')
    return `goods source ${id} has expired`
  }
  if (nextPrice && hasCome(nextPrice.from, now)) {
    shipment.settlementInfo.unitPrice = Number(nextPrice.unitPrice)
    // Removed so that the price is set only once; otherwise each later call would end here and
    // nobody would ever bid.
    delete source.nextPrice
    return `goods source ${id} now offers ${nextPrice.unitPrice} yuan, as scheduled`
  }

  const isDriver = isForDrivers(shipment)
  const times = [source.publishedAt!, ...source.quotes.map(({ madeAt }) => madeAt)]
  // Publication and every quote start the wait anew, so the latest of them decides.
  if (times.some(time => secondsSince(time, now) < SECONDS_TO_QUOTE)) return undefined
  // Only waiting quotes count, so a place becomes free as soon as one is taken.
  if (waitingOf(source) >= QUOTES_AT_ONCE || isLeftAlone(trade, source, now)) return undefined
  // `bid` refuses when there is nobody to quote, so this has to be known before it is called.
  if (!biddersFor(trade, source, now).length) return undefined
  // The deadline binds carriers only; drivers may quote until the goods expire.
  if (!isDriver && hasCome(deadlineOf(source), now)) return undefined
  // The empty object leaves bidder, price and quantity to `bid`, which picks the first of
  // `biddersFor`.
  const { quote, waybill } = bid(trade, source, {}, now)
  // An empty list will do, because `companyNameOf` knows the names in `CARRIERS` by itself.
  const name = isDriver ? driverOf(trade, quote.bidderId).name : companyNameOf([], quote.bidderId)
  return waybill
    ? `${name} takes goods source ${id} at its fixed price: waybill ${waybill.id}`
    : `${name} quotes ${quote.unitPrice} yuan for goods source ${id}`
}

function playOrder(trade: Trade, order: Order, now: Date) {
  const carrier = CARRIERS.find(({ id }) => id === order.carrierId)
  // Orders of a carrier outside `CARRIERS` are left to whoever logs in as that company.
  if (!carrier || statusOfOrder(trade, order) !== 'toDispatch') return undefined
  if (secondsSince(order.createdAt, now) < SECONDS_TO_DISPATCH) return undefined
  // With `undefined` the default applies, which is all that remains of the order.
  dispatch(trade, order, undefined, now)
  return `${carrier.name} dispatches order ${order.id}`
}

function playWaybill(trade: Trade, waybill: Waybill, now: Date) {
  const { id, driver, status, history, cancellation } = waybill
  // Counted from the last entry in the history, so each step waits its own 20 seconds: created at
  // 0, accepted at 20, loaded at 40, unloaded at 60 with one stop on each side.
  if (secondsSince(history.at(-1)!.at, now) < SECONDS_TO_DRIVE) return undefined
  // Only the shipper's wish is answered here. If the driver asked, the waybill stays in
  // `cancelling` until the shipper decides.
  if (status === 'cancelling' && cancellation?.by === 'shipper') {
    cancelWaybill(trade, waybill, undefined, now)
    return `${driver.name} agrees to cancel waybill ${id}`
  }
  if (!ON_THE_ROAD.includes(status)) return undefined
  driveOn(trade, waybill, {}, now)
  // Read after `driveOn`, so the last weighed stop is the one just worked at, provided that
  // loading stops stand before unloading ones. Without any weighing the driver has only accepted.
  const stop = waybill.stops.filter(({ weighing }) => weighing).at(-1)
  return stop
    ? `${driver.name} ${stop.side}s ${stop.weighing!.net / 1000} t at ${stop.shortName}: waybill ${id}`
    : `${driver.name} accepts waybill ${id}`
}

/** Plays seeded waybills as well, since it is the user who has paid. */
function playPayment(waybill: Waybill, now: Date) {
  const { id, driver, payment } = waybill
  if (payment?.status !== 'pending' || secondsSince(payment.at, now) < SECONDS_TO_DRIVE) return undefined
  settlePayment(waybill, 'paid', now)
  return `${driver.name} has got ${payment.amount} yuan: waybill ${id}`
}

/** The driver of a seeded waybill answers, too: it is the user who has asked them. */
function playConsent(trade: Trade, waybill: Waybill, now: Date) {
  // One part that has waited long enough is sufficient, even if another was asked for later.
  const isDue = waitingPartsOf(waybill).some(
    part => secondsSince(waybill.receipt.parts[part]!.at, now) >= SECONDS_TO_DRIVE,
  )
  if (!isDue) return undefined
  answerAsDriver(trade, waybill, true, now)
  return `${waybill.driver.name} agrees to the changed freight of waybill ${waybill.id}`
}

function playReview(waybill: Waybill, now: Date) {
  const { review } = waybill.receipt
  if (review?.status !== 'waiting' || secondsSince(review.at, now) < SECONDS_TO_DRIVE) return undefined
  // Passes exactly when the waybill carries no risk. The status in the line below is read
  // afterwards and so tells the outcome.
  decideReview(waybill, !waybill.risk, now)
  return `the review of waybill ${waybill.id} has ${reviewStatusOf(waybill)}`
}

/** The first appeal is rejected and the second upheld, so that both ends can be seen. */
function playAppeal(waybill: Waybill, now: Date) {
  const { id, appeals = [] } = waybill
  if (appealStatusOf(waybill) !== 'reviewing') return undefined
  if (secondsSince(appeals.at(-1)!.at, now) < SECONDS_TO_DRIVE) return undefined
  // Counts all appeals including this one: 1 is rejected, 2 is upheld, and so is any later one.
  const isUpheld = appeals.length > 1
  decideAppeal(waybill, isUpheld, now)
  return `risk control ${isUpheld ? 'upholds' : 'rejects'} the appeal for waybill ${id}`
}

/**
 * Seeded sources, orders and waybills keep the state they were seeded in, so that each remains
 * there to be looked at.
 */
const isLive = ({ seededAt }: GoodsSource | Order | Waybill) => !seededAt

/** Drivers and carriers do what is due by now. Each step is told in one line. */
export const playOtherSide = (trade: Trade, now = new Date()) => [
  ...trade.sources.filter(isLive).flatMap(source => playSource(trade, source, now) ?? []),
  ...trade.orders.filter(isLive).flatMap(order => playOrder(trade, order, now) ?? []),
  ...trade.waybills.filter(isLive).flatMap(waybill => playWaybill(trade, waybill, now) ?? []),
  ...trade.waybills.flatMap(waybill => playPayment(waybill, now) ?? []),
  ...trade.waybills.flatMap(waybill => playConsent(trade, waybill, now) ?? []),
  ...trade.waybills.flatMap(waybill => playReview(waybill, now) ?? []),
  ...trade.waybills.flatMap(waybill => playAppeal(waybill, now) ?? []),
]
