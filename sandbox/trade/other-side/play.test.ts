// @vitest-environment node
import { expect, test } from 'vitest'
import { drawRoadPhoto } from '../../outside/pictures/road-photos'
import { cancelOrder } from '../deals/orders'
import { confirmCarrierQuote, confirmDriverQuotes } from '../deals/quotes'
import { cancelWaybill, weighedAt } from '../waybills/waybills'
import { playOtherSide } from './play'
import { seedTrade } from '../seed'
import { SOURCES, WAYBILLS, type SourceName } from '../seed/ids'
import { addSource, publish } from '../sources'

/** Publishes the shipment of a seeded source anew; `wait` lets seconds pass and gives what was told meanwhile. */
function published(name: SourceName) {
  // Every call seeds a trade of its own, so no test sees what another has changed.
  const trade = seedTrade()
  const model = trade.sources.find(({ id }) => id === SOURCES[name])!
  // Playing writes into a shipment, for instance when a scheduled price comes, so the new source
  // gets a clone and the seeded one keeps its own.
  const source = addSource(
    trade,
    { companyId: model.companyId, createdBy: '' },
    structuredClone(model.shipment),
  )
  publish(source)
  // Taken after publishing, so that the played clock doesn't start before `publishedAt`.
  let now = new Date()
  const wait = (seconds: number) =>
    Array.from({ length: seconds }).flatMap(() => {
      // One second at a time, because a call plays at most one step per source or waybill: a
      // single jump of 300 seconds would bring one quote, not several.
      now = new Date(+now + 1000)
      return playOtherSide(trade, now)
    })
  // `clock` is a function because `now` is replaced with each second; a plain value would stay at
  // the start.
  return { trade, source, wait, clock: () => now }
}

test('three drivers quote, and the one who is taken drives to the end and makes room for another; the seeds stay', () => {
  const { trade, source, wait } = published('twoQuotes')
  // Text rather than objects, since playing changes objects in place and they would always equal
  // themselves.
  const seeds = () => JSON.stringify([...trade.sources, ...trade.waybills].filter(one => one.seededAt))
  const before = seeds()
  expect(wait(3)).toEqual([])
  // Quotes come 4 seconds apart, at 4, 8 and 12, and three waiting quotes keep a fourth away.
  expect(wait(12)).toHaveLength(3)
  const [waybill] = confirmDriverQuotes(trade, source, [source.quotes[0].id])
  // Taking one quote leaves two waiting, so exactly one more driver quotes. The unloaded 29.94 t
  // are the 30 t less a loss of 60 kg.
  expect(wait(300)).toEqual([
    expect.stringMatching(/quotes/),
    `王建国 accepts waybill ${waybill.id}`,
    `王建国 loads 30 t at 太仓港三号堆场: waybill ${waybill.id}`,
    `王建国 unloads 29.94 t at 杭州崇贤钢材库: waybill ${waybill.id}`,
  ])
  // Loading leaves two photos, ticket and vehicle, so index 2 is the ticket from unloading.
  expect(drawRoadPhoto(waybill.photos[2].key)).toContain('29940 kg')
  expect(seeds()).toBe(before)
})

test('a fixed price is taken until nothing remains', () => {
  const { source, wait } = published('invoiced')
  wait(300)
  // Quotes at a fixed price become waybills at once and don't fill the three places. Twenty of
  // them, 4 seconds apart, need 80 of the 300 seconds.
  expect(source).toMatchObject({ status: 'taken', quotes: { length: 20 } })
})

test('drivers who have unloaded come again', () => {
  const { trade, source, wait } = published('designated')
  wait(15)
  const [first, second] = source.quotes
  confirmDriverQuotes(trade, source, [first.id, second.id])
  // Accepting, loading and unloading lie at least 20 seconds apart, so 30 seconds can't hold all
  // three.
  wait(30)
  expect(source.quotes).toHaveLength(2)
  wait(60)
  expect(source.quotes.slice(2).map(({ bidderId }) => bidderId)).toEqual([first.bidderId, second.bidderId])
})

test('goods whose waybill was cancelled are left alone for a minute, then somebody else comes', () => {
  const { trade, source, wait, clock } = published('simple')
  wait(15)
  const [waybill] = trade.waybills
  // Dated by the played clock, because the minute counts from this entry; the real time lies 15
  // seconds behind it and would end the minute early.
  cancelWaybill(trade, waybill, { by: 'shipper', reason: '' }, clock())
  expect(wait(59)).not.toContainEqual(expect.stringContaining('takes'))
  expect(wait(2)).toContainEqual(expect.stringContaining('takes'))
  // `biddersFor` puts those without a quote first, so the cancelled driver isn't next while others
  // fit.
  expect(source.quotes.at(-1)!.bidderId).not.toBe(waybill.driver.id)
})

test('after a cancelled order the shipper can give it to the other carriers', () => {
  const { trade, source, wait } = published('forCarriers')
  wait(15)
  const [first, second, third] = source.quotes
  // No time is played in between, so the carrier hasn't dispatched the order yet.
  cancelOrder(trade, confirmCarrierQuote(trade, source, [first.id]))
  expect([first, second, third].map(({ status }) => status)).toEqual(['withdrawn', 'waiting', 'waiting'])
  confirmCarrierQuote(trade, source, [third.id])
  expect(source.status).toBe('taken')
})

test('seeded waybills have come to their states in the past', () => {
  const { waybills } = seedTrade()
  // There may be more seeded waybills than those with a name in `WAYBILLS`.
  expect(waybills.map(({ id }) => id)).toEqual(expect.arrayContaining(Object.values(WAYBILLS)))
  expect(waybills.filter(({ history }) => history.at(-1)!.at > new Date())).toEqual([])
  const tour = waybills.find(({ id }) => id === WAYBILLS.tmsStopsUnloading)!
  // The tour is caught between two unloading stops. Of 30,000 kg, 29,940 arrive, which is 14,970 a
  // stop, and `driveOn` rounds that to 14,980, a multiple of 20.
  expect([tour.status, weighedAt(tour, 'load')?.net, weighedAt(tour, 'unload')?.net]).toEqual([
    'unloading',
    30_000,
    14_980,
  ])
})
