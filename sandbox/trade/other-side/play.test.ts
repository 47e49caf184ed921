// @vitest-environment node
import { expect, test } from 'vitest'
import { drawRoadPhoto } from '../../outside/pictures/road-photos'
import { confirmDriverQuotes } from '../deals/quotes'
import { weighedAt } from '../waybills/waybills'
import { playOtherSide } from './play'
import { seedTrade } from '../seed'
import { SOURCES, WAYBILLS, type SourceName } from '../seed/ids'
import { addSource, publish } from '../sources'

/** Publishes the shipment of a seeded source anew; `wait` lets seconds pass and gives what was told meanwhile. */
function published(name: SourceName) {
  const trade = seedTrade()
  const model = trade.sources.find(({ id }) => id === SOURCES[name])!
  const source = addSource(
    trade,
    { companyId: model.companyId, createdBy: '' },
    structuredClone(model.shipment),
  )
  publish(source)
  let now = Date.now()
  const wait = (seconds: number) =>
    Array.from({ length: seconds }).flatMap(() => playOtherSide(trade, new Date((now += 1000))))
  return { trade, source, wait }
}

test('three drivers quote, and the one who is taken drives to the end; the seeds stay', () => {
  const { trade, source, wait } = published('twoQuotes')
  const seeds = () => JSON.stringify([...trade.sources, ...trade.waybills].filter(one => one.seededAt))
  const before = seeds()
  expect(wait(3)).toEqual([])
  expect(wait(12)).toHaveLength(3)
  const [waybill] = confirmDriverQuotes(trade, source, [source.quotes[0].id])
  expect(wait(300)).toEqual([
    `王建国 accepts waybill ${waybill.id}`,
    `王建国 loads 30 t at 太仓港三号堆场: waybill ${waybill.id}`,
    `王建国 unloads 29.94 t at 杭州崇贤钢材库: waybill ${waybill.id}`,
  ])
  expect(drawRoadPhoto(waybill.photos[2].key)).toContain('29940 kg')
  expect(seeds()).toBe(before)
})

test('a fixed price is taken until nothing remains', () => {
  const { source, wait } = published('simple')
  expect(wait(15)).toHaveLength(2)
  expect(source.status).toBe('taken')
})

test('seeded waybills have come to their states in the past', () => {
  const { waybills } = seedTrade()
  expect(waybills.map(({ id }) => id)).toEqual(expect.arrayContaining(Object.values(WAYBILLS)))
  expect(waybills.filter(({ history }) => history.at(-1)!.at > new Date())).toEqual([])
  const tour = waybills.find(({ id }) => id === WAYBILLS.tmsStopsUnloading)!
  expect([tour.status, weighedAt(tour, 'load')?.net, weighedAt(tour, 'unload')?.net]).toEqual([
    'unloading',
    30_000,
    14_980,
  ])
})
