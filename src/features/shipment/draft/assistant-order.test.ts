/*
 * Checks that `loadAssistantOrder` turns a sparse answer into a whole form, and rejects with a
 * message of its own for a missing order number, an empty answer or an answer without goods.
 * `load` sets the platform's answer first, because the request goes out at once.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { loadAssistantOrder } from './assistant-order'

vi.mock('@/kit/network')

const { answer } = fakePlatform()

function load(orderSn: string, data: unknown) {
  answer({ '/query-goods-source-order': { data } })
  return loadAssistantOrder(orderSn)
}

test('an order that says nothing of its settlement gives a whole form, under a trace of its own', async () => {
  const form = await load('A1', { orderJson: { traceGoodsId: 'old', goodsItemInfo: { goodsName: '水泥' } } })
  expect(form).toMatchObject({
    orderSn: 'A1',
    goodsItemInfo: { goodsName: '水泥' },
    settlementInfo: { invoiceType: 10 },
  })
  // Keeping the drafted trace would make two loads of one order count as the same shipment.
  expect(form.traceGoodsId).not.toBe('old')
})

test.each([
  ['', {}, '缺少订单编号'],
  ['A1', null, '返回数据为空'],
  ['A1', { orderJson: '' }, '缺少货源主数据'],
])('order "%s" answered with %o: %s', async (orderSn, data, message) => {
  await expect(load(orderSn, data)).rejects.toThrow(message)
})
