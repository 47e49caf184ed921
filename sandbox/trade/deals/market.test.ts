// @vitest-environment node
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { FreightEstimate } from '../../../src/api/pricing/pricing'
import { createClient } from '../../client'
import { startSandbox } from '../../server/start'
import { bid } from '../other-side/steps'
import { seedTrade } from '../seed'
import { SOURCES, type SourceName } from '../seed/ids'
import { addSource, publish } from '../sources'

/**
 * Shared by all the cases: they only ask this server for advice and never change its trade, so one
 * start is enough.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
afterAll(() => sandbox.close())

test.each<[SourceName, number, number | null]>([
  ['noQuotes', 4, null],
  ['twoOffers', 160, null],
  ['twoOffers', 10, null],
  ['saved', 200, null],
  ['twoQuotes', 30, 2200],
])(
  '%s, %d of it at %s yuan: the first quote lies where the platform advises',
  async (name, quantity, price) => {
    // A trade of the test's own, apart from the server's. The quote is made in it by direct calls.
    const trade = seedTrade()
    // A clone, so that the changes below don't reach the seeded source.
    const { companyId, shipment } = structuredClone(trade.sources.find(({ id }) => id === SOURCES[name])!)
    Object.assign(shipment.goodsItemInfo, { pricingTotalQuantity: quantity })
    Object.assign(shipment.settlementInfo, { unitPrice: price, enquiryType: '10' })
    const source = addSource(trade, { companyId, createdBy: '' }, shipment)
    publish(source)
    const { quote } = bid(trade, source)

    const app = createClient(sandbox.url)
    await app.logIn('owner', 'owner123')
    // Asks for the same route and vehicle lengths as the shipment's, or the two prices couldn't be
    // compared.
    const { model: advice } = await app.call<FreightEstimate>('S /delivery-limit/estimate-freight', {
      transportMileage: Number(shipment.shippingInfo.transportMileage) / 1000,
      vehicleTypeLengthList: shipment.goodsVehicleRelList!.map(({ vehicleLength }) => ({
        vehicleLength: vehicleLength[0],
      })),
    })
    // The quote's own quantity counts, not the source's, since a bid may take only part of what is
    // offered. A unit price alone would say nothing against limits that hold for a whole vehicle.
    const askedPerLorry = Number(quote.unitPrice) * quote.quantity
    expect(askedPerLorry).toBeGreaterThanOrEqual(advice.minDisplayFreight!)
    expect(askedPerLorry).toBeLessThanOrEqual(advice.maxDisplayFreight!)
  },
)
