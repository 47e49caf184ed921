/*
 * Checks that an order loads and can be drawn when the platform's answers are awkward: another
 * order for the same goods, or nulls in place of objects and list entries. The network is mocked,
 * and each test sets the answers of the shared `platform` before it runs the real loaders and view
 * functions.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { loadOrder, loadParentGoods, loadWaybillCounts } from './loads'
import { routeOf } from './view/route'
import { settlementRows } from './view/settlement'
import { shownOf } from './view/shown'
import { photosOf, transportRows } from './view/transport'
import type { Words } from './view/useWords'
import { readWanted } from './wanted'

vi.mock('@/kit/network')
vi.mock('@/features/pricing/price-types')
const platform = fakePlatform()

test('a cancelled order opens itself, though its goods have been ordered anew', async () => {
  // A request without an order id is answered with the order 'new' and status 100, one for 'old'
  // with status 800. The status is what tells them apart, because `loadOrder` puts the wanted id
  // on whichever record it gets.
  platform.request.mockImplementation(({ data }) => {
    const { orderId = 'new' } = data as { orderId?: string }
    const answer = { succeed: true, model: { orderId, orderStatus: orderId === 'new' ? '100' : '800' } }
    return Object.assign(Promise.resolve({ status: 200, header: {}, data: answer }), { abort() {} })
  })
  const order = await loadOrder(readWanted({ goodsId: 'G1', orderId: 'old', orderType: 'carrier' }))
  expect(order.orderStatus).toBe('800')
})

test.each([
  [{ goodsSource: null, settlementInfo: null, lineAddress: null, goodsInfo: null }],
  [{ goodsSource: { invoiceType: 20 }, settlementInfo: null }],
])('an order is shown whichever of its parts are null: %j', async parent => {
  const stored = {
    goodsName: '钢',
    orderCascadeCode: 'C1',
    loadType: 2,
    orderCgoDetlList: [null, { cgoName: '钢' }],
    orderMulloadAddrNodeList: [{}, null, {}],
    mvqeGoodsAttachmentList: [null],
  }
  platform.answer({
    '/find-B2B-carrier-order-detail': { model: stored },
    '/query-goods-detail': { model: parent },
    '/query-by-order-cascade-group-status': { model: [null, { waybillStatus: '410' }] },
  })
  const wanted = readWanted({ goodsId: 'G1' })
  const order = await loadOrder(wanted)
  // The proxy answers every word list with an empty one, so no dictionary has to be loaded.
  const shown = shownOf(wanted, order, await loadParentGoods('G1'), new Proxy({}, { get: () => [] }) as Words)

  expect(transportRows(shown)[0].value).toBe('钢')
  expect(settlementRows(shown).at(-1)?.label).toBe('结算方式')
  // Of the three nodes the null one has to go; the two left are the start and the end, with no
  // stop between them.
  expect(routeOf(shown).stops).toHaveLength(2)
  expect(photosOf(order)).toEqual([])
  expect(await loadWaybillCounts(order)).toEqual([{ waybillStatus: '410' }])
})
