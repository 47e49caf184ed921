/*
 * Fills a new trade with demo records by playing their past through the same steps that the trade
 * itself uses: sources are published, bid on, confirmed and driven, each at a time in the past.
 * `seedSource` takes one row through its whole life, while `seedTmsWaybills` and the consigned
 * waybills add those that start elsewhere. The order of the calls matters, since later steps look
 * up orders and waybills by the fixed ids that earlier ones have given. At the end the lists are
 * sorted and stamped.
 */
import dayjs from 'dayjs'
import { confirmCarrierQuote, confirmDriverQuotes, openNextRound } from '../deals/quotes'
import { timeText } from '../entries'
import { knownDriver } from '../fleet/drivers'
import { seedFleets } from '../fleet/seed'
import { biddersFor } from '../other-side/bidders'
import { advance, bid } from '../other-side/steps'
import type { GoodsSource, Trade, Waybill } from '../records'
import { decideReview, handInForReview } from '../settling/reviews'
import { addSource, close, deadlineOf, designate, publish } from '../sources'
import { holdForRisk } from '../waybills/risks'
import { addWaybill, createdAtOf, draftWaybill } from '../waybills/waybills'
import { clockOfWaybill } from './clock'
import { seedConsignedWaybills } from './consigned'
import { ALL_ROWS, ORDERS, SOURCES, WAYBILLS, type SourceName, type WaybillName } from './ids'
import { makePartOf, seedOrder } from './orders'
import { DEMO, type SourceRow, type WaybillRow } from './rows'
import { shipmentOf } from './shipments'
import { feesFor, TMS_SKETCH, TMS_WAYBILLS, type TmsRow } from './tms-rows'
import { tourWith } from './tour'

const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000)

/** Each reading is so many minutes after the last. */
function clockFrom(start: Date, minutes: number) {
  // The count is raised before it is used, so the first reading is already one interval after the
  // start.
  let readings = 0
  return () => new Date(start.getTime() + ++readings * minutes * 60_000)
}

const hoursAgo = (hours: number) => daysAgo(hours / 24)

function drive(trade: Trade, waybill: Waybill, name: string, [goal, , load, unload]: WaybillRow) {
  // The id has to be set before the clock is made, which takes a delay from its last two digits:
  // one that ends in 07 adds 49 % 20 = 9 minutes to each wait.
  waybill.id = WAYBILLS[name as WaybillName]
  const clock = clockOfWaybill(waybill)
  // A running cancellation is to begin from a loaded vehicle, so the waybill is driven there
  // first. Both calls share one clock, so the later steps carry on from the time of the earlier
  // ones.
  if (goal === 'cancelling') advance(trade, waybill, 'loaded', { load }, clock)
  advance(trade, waybill, goal, { load, unload }, clock)
}

/**
 * Looks through the quotes of all sources, so that a driver who still waits for an answer
 * elsewhere isn't picked for a waybill.
 */
const hasOpenQuote = (trade: Trade, id: string) =>
  trade.sources.some(({ quotes }) =>
    quotes.some(quote => quote.bidderId === id && quote.status === 'waiting'),
  )

/** The drivers whom the demo company knows have its own transports. */
function seedWaybill(trade: Trade, source: GoodsSource, name: string, row: WaybillRow) {
  const at = hoursAgo(row[1])
  const bidderId = biddersFor(trade, source, at).find(
    id => knownDriver(trade, DEMO.companyId, id).relation === 'platform' && !hasOpenQuote(trade, id),
  )
  const { quote, waybill } = bid(trade, source, { bidderId }, at)
  // Some sources turn a bid into a waybill at once; for the others the quote is confirmed at the
  // same moment.
  drive(trade, waybill ?? confirmDriverQuotes(trade, source, [quote.id], at)[0], name, row)
}

/**
 * Plays the carriers' bidding, with 53 minutes between the steps. In `secondRound` three quotes
 * come after 53, 106 and 159 minutes, the first two bidders are invited after 212, and two more
 * quotes follow after 265 and 318.
 */
function tellStory(trade: Trade, source: GoodsSource, name: string, { story, wonBy }: SourceRow) {
  const clock = clockFrom(source.createdAt, 53)
  const quote = (bidderId?: string) => bid(trade, source, { bidderId }, clock()).quote.id
  const nextRound = (ids: string[]) =>
    openNextRound(trade, source, ids, timeText(dayjs(deadlineOf(source)).add(1, 'day')), clock())
  // Replaces the new order's id by its fixed one. A row whose story ends in an order must have its
  // name in `ORDERS`, or the id would become undefined; the cast hides that from the type check.
  const give = (id: string) => {
    confirmCarrierQuote(trade, source, [id], clock()).id = ORDERS[name as keyof typeof ORDERS]
  }
  // Our quote is made before any other, so in `oursLost` it is already there when the other
  // carrier's is confirmed.
  const ours = story?.startsWith('ours') ? quote(DEMO.companyId) : ''
  if (story === 'oursInvited') nextRound([ours])
  if (story === 'oursWon') give(ours)
  if (story === 'oursLost' || story === 'ordered') give(quote(wonBy))
  if (story === 'secondRound') {
    nextRound([quote(), quote(), quote()].slice(0, 2))
    quote()
    quote()
  }
}

function finish(source: GoodsSource, [status, reason]: NonNullable<SourceRow['end']>) {
  const { shippingInfo } = source.shipment
  if (status === 'cancelled' || status === 'expired') close(source, status)
  else source.status = status
  source.reason = reason
  // `seedSource` has published the source whatever its end is; these three statuses come before
  // publication, so the date has to go again.
  if (['saved', 'inReview', 'rejected'].includes(status)) delete source.publishedAt
  if (status === 'scheduled')
    shippingInfo.resvPublishTime = timeText(dayjs().add(1, 'day').hour(8).startOf('hour'))
  // The validity has to lie in the past to fit the status: a source made 19 days ago ran out at
  // the end of the day 12 days ago.
  if (status === 'expired')
    shippingInfo.goodsValidEtime = timeText(dayjs(source.createdAt).add(7, 'day').endOf('day'))
}

function seedSource(trade: Trade, name: string, row: SourceRow) {
  const { by = DEMO, designated = [], waybills = {} } = row
  const at = daysAgo(row.daysAgo)
  const source = addSource(
    trade,
    { companyId: by.companyId, createdBy: by.createdBy },
    shipmentOf(row, by, at),
    at,
  )
  // Set before the source is tied to an order, bid on or made into an order itself, so that what
  // refers to it takes the fixed id.
  source.id = SOURCES[name as SourceName]
  source.isUnlisted = row.isUnlisted
  if (row.partOf) makePartOf(trade, source, row.partOf)
  publish(source, at)
  if (row.terms?.entrustType === 20) source.entrustPaidBy = '10'
  for (const driver of trade.drivers)
    if (designated.includes(driver.name)) designate(trade, source, [{ driverId: driver.id }])

  for (const [waybillName, waybillRow] of Object.entries(waybills))
    seedWaybill(trade, source, waybillName, waybillRow)
  const clock = clockFrom(at, 23)
  for (let count = 0; count < (row.quotes ?? 0); count++)
    bid(trade, source, { bidderId: biddersFor(trade, source, new Date())[0] }, clock())
  tellStory(trade, source, name, row)
  if (row.order) seedOrder(trade, source, row.order)
  // Stays last: it may close the source, and the bids and the order above need it open.
  if (row.end) finish(source, row.end)
}

function seedTmsWaybills(trade: Trade) {
  for (const [name, tmsRow] of Object.entries<TmsRow>(TMS_WAYBILLS)) {
    const { waybill: row, driver: driverName, hasNoOrganisation, ...sketch } = tmsRow
    const at = hoursAgo(row[1])
    const { id } = trade.drivers.find(({ name }) => name === driverName)!
    const driver = knownDriver(trade, DEMO.companyId, id)
    const whole = { ...TMS_SKETCH, ...sketch }
    const draft = draftWaybill(shipmentOf(whole, DEMO, at), driver, String(whole.price), 30)
    // The 30 is the quantity handed to the draft above, so the fees match its freight as long as
    // both change together.
    draft.fees = feesFor(whole.price! * 30)
    if (hasNoOrganisation) draft.orgId = ''
    draft.isMatched = name === 'tmsMatched'
    if (name === 'tmsPaid') draft.tms = { openedAt: at, isHiddenFromDriver: false, invoicesDriverCosts: true }
    // The row's name decides here, as it does for `tmsMatched` and `tmsPaid`: renaming a row can
    // change its waybill.
    if (name.includes('Stops')) {
      Object.assign(draft, tourWith(draft.goods[0]), { mileage: 452_000 })
    }
    drive(
      trade,
      addWaybill(trade, { ...draft, kind: 'tms', companyId: DEMO.companyId }, DEMO.handlerName, at),
      name,
      row,
    )
  }
}

function seedChecks({ waybills }: Trade) {
  const [risky, reviewed] = [WAYBILLS.networkRisky, WAYBILLS.networkSigned3].map(wanted =>
    waybills.find(({ id }) => id === wanted)!,
  )
  holdForRisk(risky)
  // Only of an entrusted waybill is the shipper warned.
  risky.freight.terms.entrustType = 20
  handInForReview(reviewed, daysAgo(2))
  decideReview(reviewed, true, daysAgo(1))
}

/** Every record has come to its state by the steps of the trade, so the figures agree. */
export function seedTrade(): Trade {
  // The counter starts above the numbers that the named sources, waybills and orders take, which
  // begin at 8500001, 8510001 and 8520001.
  const trade: Trade = { sources: [], orders: [], waybills: [], lastId: 8_530_000, ...seedFleets() }
  seedTmsWaybills(trade)
  // Orders stand before their sub-orders in `ALL_ROWS`, and the consigned waybills need both.
  for (const [name, row] of Object.entries(ALL_ROWS)) seedSource(trade, name, row)
  seedConsignedWaybills(trade)
  seedChecks(trade)

  const seededAt = new Date()
  for (const record of [...trade.sources, ...trade.orders, ...trade.waybills]) record.seededAt = seededAt
  // Rows are seeded by name, not by age, so the newest-first order of the three lists is made
  // here.
  trade.sources.sort((one, other) => +other.createdAt - +one.createdAt)
  trade.orders.sort((one, other) => +other.createdAt - +one.createdAt)
  trade.waybills.sort((one, other) => +createdAtOf(other) - +createdAtOf(one))
  // A fixed, higher counter lets later ids start at the same number, however many the seeding has
  // used up.
  return { ...trade, lastId: 8_600_000 }
}
