// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { QuotedGoods } from '../../../src/api/goods/goods-quotes'
import { createClient, type Client } from '../../client'
import { startSandbox } from '../../server/start'
import { SOURCES } from '../seed/ids'

let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
// Both tests change the trade, so each starts from the seeded one with a client that has just
// logged in.
beforeEach(startAnew)
afterAll(() => sandbox.close())

async function startAnew() {
  sandbox.reset()
  app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
}

const POOL = '/gateway/tkv-orch-platform/enterprise-capacity'

/**
 * Searches the whole answer as text, so it doesn't matter where each list keeps the name or plate.
 * Only the first 100 rows are seen: an entry further down would count as absent.
 */
const inEachList = async (paths: string[], filterModel: object) =>
  Promise.all(
    paths.map(async path =>
      JSON.stringify(await app.call(path, { filterModel, currentPage: 1, pageLength: 100 })),
    ),
  )

test('a driver and a vehicle that a waybill brings along stand in every list of them', async () => {
  // The number of a seeded driver who isn't yet in the company's fleet. The name expected below
  // comes from that record; for an unknown number `addDriver` would make one up from the last four
  // digits.
  await app.call('/gateway/pvx-user/capacity/own-driver-add', {
    driverPhoneNumber: '13951106628',
    driverType: '20',
  })
  await app.call('S /company-car/save-company-owned-car', {
    plateNo: '苏E7Q120',
    plateColor: '2',
    carType: '4',
  })
  const driverLists = [
    'S /capacity/capacity-query',
    '/gateway/pvx-user/company-capacity/page-query-assignable-driver',
    'S /company-driver/query',
    `${POOL}/query-driver-location`,
  ]
  for (const list of await inEachList(driverLists, { driverNameOrPhoneNumber: '' }))
    expect(list).toContain('周海波')
  const vehicleLists = ['S /car/query-car-list', 'S /company-car/query', `${POOL}/get-enterprise-capacity`]
  for (const list of await inEachList(vehicleLists, { plateNo: '', relationType: '10' }))
    expect(list).toContain('苏E7Q120')
})

test('a driver whom the company has banned quotes no more', async () => {
  const goodsId = SOURCES.noQuotes
  // Has a quote made from outside the app, then reads it as the shipper sees it. It uses whichever
  // `app` is current, so it also works after a new start.
  const firstBidder = async () => {
    await fetch(`${sandbox.outsideUrl}/control/quote?goodsId=${goodsId}`)
    const { model } = await app.call<QuotedGoods>(
      'S /goods/goods-source/page-query-goods-quote-for-cargoOwnerApp',
      { filterModel: { goodsId } },
    )
    return model.mtGoodsSourceQuoteList![0].driverId
  }
  const driverId = await firstBidder()
  // Takes the first quote away again, so that the second run differs from the first by the ban
  // alone.
  await startAnew()
  await app.call('S /blacklist/create', { driverId, reason: '临时加价' })
  expect(await firstBidder()).not.toBe(driverId)
})
