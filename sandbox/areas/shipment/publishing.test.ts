// @vitest-environment node
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { GoodsSourceDetail } from '../../../src/api/goods/goods-sources'
import type { AddressBookEntry } from '../../../src/api/places/addresses'
import type { WaybillDetail, WaybillRow } from '../../../src/api/waybills/waybills'
import { createClient, type Client } from '../../client'
import { startSandbox } from '../../server/start'
import { ORDERS, SOURCES } from '../../trade/seed/ids'

/**
 * One server runs for all the tests, and what it holds is reset before each. The client is made
 * anew as well, so a test that logs in as somebody else doesn't affect the next.
 */
let sandbox: Awaited<ReturnType<typeof startSandbox>>
let app: Client
beforeAll(async () => {
  sandbox = await startSandbox({ quiet: true })
})
beforeEach(async () => {
  sandbox.reset()
  app = createClient(sandbox.url)
  await app.logIn('owner', 'owner123')
})
afterAll(() => sandbox.close())

/**
 * The two ends of a way have the same fields under different prefixes: 'send' gives sendLinker,
 * and 'receive' gives receiveLinker.
 */
const place = (end: string) => ({
  [`${end}AddrShortName`]: '宝杨路',
  [`${end}AddrProvince`]: '310000',
  [`${end}AddrDetail`]: '宝杨路 1 号',
  [`${end}Lnt`]: '121.48',
  [`${end}Lat`]: '31.39',
  [`${end}Linker`]: '王师傅',
  [`${end}PhoneNumber`]: '13900000001',
})

/**
 * Valid until 2099, so that the tests about other things don't trip over an expired date.
 */
const WAY = {
  ...place('send'),
  ...place('receive'),
  transportMileage: '61000',
  goodsValidEtime: '2099-01-01',
}

/**
 * Publishes a complete shipment unless told otherwise, and returns the new id or, without one, the
 * refusal. A test can therefore compare either with a single expectation. Changes replace whole
 * sections and aren't merged into them, so a test that alters one field of shippingInfo has to
 * spread WAY itself.
 */
async function send(changes: object = {}) {
  const { model, message } = await app.call<{ goodsId: string } | null>(
    'S /goods/goods-source/create-driver-goods-source',
    {
      traceGoodsId: 'first',
      pageOperateType: '20',
      publishMainBodyType: '10',
      shippingInfo: WAY,
      goodsItemInfo: { goodsName: '螺纹钢', pricingUnit: '10', pricingTotalQuantity: 30 },
      settlementInfo: { invoiceType: 10, unitPrice: 100 },
      ...changes,
    },
  )
  return model?.goodsId ?? message
}

test('a repeated request is another goods source, and one that lacks something is none', async () => {
  const goodsId = await send()
  expect(goodsId).toMatch(/^\d+$/)
  // Both requests carry the same traceGoodsId, and still the second gets the next id.
  expect(await send()).toBe(String(Number(goodsId) + 1))
  expect(await send({ settlementInfo: { invoiceType: 20, unitPrice: 100 } })).toBe('网货主体不能为空')
})

test('a saved source is published under its id, once, and by its own company only', async () => {
  // Operation '10' saves and '20', the default in send, publishes. The first publish keeps the
  // saved id, and the next one is refused.
  const goodsId = await send({ pageOperateType: '10' })
  expect(await send({ goodsId })).toBe(goodsId)
  expect(await send({ goodsId })).toBe('该货源已发布，不能重复提交')
  // For another account the source doesn't exist, which is a different answer from the one its
  // owner got for a repeat.
  await app.logIn('13800000004', 'person123')
  expect(await send({ goodsId })).toBe('货源不存在')
})

// The third case is a date in the future, but one day after the validity in WAY. Each case is sent
// twice, published and then saved, to show that the times are checked on publishing alone.
test.each([
  [{ goodsValidEtime: '2020-01-01 23:59:59' }, '货源有效期已过，请重新选择'],
  [{ resvPublishTime: '2020-01-01 08:00:00' }, '预约发布时间须晚于当前时间'],
  [{ resvPublishTime: '2099-01-02 08:00:00' }, '预约发布时间须早于货源有效期'],
])('with %o it can be saved, but not published', async (times, refusal) => {
  const shippingInfo = { ...WAY, ...times }
  expect(await send({ shippingInfo })).toBe(refusal)
  expect(await send({ shippingInfo, pageOperateType: '10' })).toMatch(/^\d+$/)
})

test('a place is kept in the address book where that is asked for, and only once', async () => {
  // Both names contain the keyword searched for below. The receiving end is marked '10' and must
  // be absent, so a single result shows that the mark decides and not the search.
  const shippingInfo = {
    ...WAY,
    sendAddrShortName: '宝山建材库',
    receiveAddrShortName: '宝山二号库',
    receiveAddrDetail: '宝杨路 2 号',
    saveSendAddressStatus: '20',
    saveReceiveAddressStatus: '10',
  }
  await send({ shippingInfo })
  // Sent again on purpose: a second copy of the sending place would show up as a second row.
  await send({ shippingInfo })
  const { model } = await app.call<AddressBookEntry[]>('S /common-address/page-query', {
    filterModel: { lineAddressType: '2', keyword: '宝山' },
  })
  expect(model.map(entry => [entry.lineShortName, entry.startSendPhoneNumber])).toEqual([
    ['宝山建材库', '13900000001'],
  ])
})

test('a copy of a sub-order is no part of the order that it still names', async () => {
  // The same parent and order number are sent with two release types. Type 3 is held to the
  // order's addresses, which WAY doesn't match. Type 1 is published, and its detail must not name
  // the order.
  const order = { goodsParentId: SOURCES.takenDispatching, sourceNo: ORDERS.takenDispatching }
  expect(await send({ ...order, releaseType: 3 })).toBe('装卸货地址须与承运订单一致')
  const goodsId = await send({ ...order, releaseType: 1 })
  const { model } = await app.call<GoodsSourceDetail>('S /goods/goods-source/query-goods-detail', { goodsId })
  expect(model.goodsSource).toMatchObject({ goodsStatus: '30' })
  expect(model.goodsSource).not.toHaveProperty('carrierOrderNo')
})

test('goods by the piece can be paid in parts, and their waybill tells how many there are', async () => {
  const PIECE = '80'
  // Pieces say nothing of how many fit a vehicle, so no limit can be worked out. The answer then
  // has no prepayMax, even though 500 is far more than the price of one piece.
  const limit = { chargeType: PIECE, enquiryTypeBasePrice: 3, prePayMoney: 500, enquiryType: '20' }
  expect((await app.call('S /prepayment/prepayCheck', limit)).model).toEqual({ overLimit: false })

  await send({
    goodsItemInfo: {
      goodsName: '瓷砖',
      pricingUnit: PIECE,
      pricingTotalQuantity: 800,
      goodsTotalWeight: 24,
    },
    settlementInfo: { invoiceType: 10, unitPrice: 3, enquiryType: '20' },
  })
  // The quote comes from a control address outside the app's own API. It has to come before the
  // query below, which takes its waybill from the first row.
  await fetch(`${sandbox.outsideUrl}/control/quote`)
  const ask = <Model>(path: string, body = {}) => app.call<Model>(`/gateway/${path}`, body)
  const [{ waybillId }] = (await ask<WaybillRow[]>('rdk-waybill/shipper/waybill-query/page-query')).model
  const { model } = await ask<WaybillDetail>('rdk-wbquery/shipper/waybill-query/detail', { waybillId })
  expect(model.goodsInfoDTO).toMatchObject({ goodsName: '瓷砖', singleCarQuantity: 800, totalWeight: 24 })
})

test('a sub-order is raised by no more than its order has left', async () => {
  // Operation '80' sets a new total and doesn't add to the old one. The order leaves 1200 - 456 =
  // 744, so 745 is one too many. The refused attempt comes first, and 744 must still go through
  // after it.
  const raiseTo = (modifyTotalQuantity: number) =>
    app.call('S /goods/goods-source/opt-goods-source', {
      goodsId: SOURCES.partListed,
      optType: '80',
      goodsModifyPriceInfo: { modifyTotalQuantity },
    })
  // Of 1200 tonnes, the order's other parts hold 456.
  expect(await raiseTo(745)).toMatchObject({ message: '订单剩余数量不足' })
  expect(await raiseTo(744)).toMatchObject({ succeed: true })
})
