import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import { createDefaultPublishForm } from '../form/new-form'
import { useShipmentForm } from '../form/useShipmentForm'
import { syncAiGoodsOrderToShipmentForm } from './assistant-order'

vi.mock('@/kit/network')
vi.mock('./shipment-draft')

const { answer } = fakePlatform()

async function sync(orderSn: string, data: unknown) {
  answer({ '/query-goods-source-order': { data } })
  const shipment = useShipmentForm(createDefaultPublishForm(), ref([]))
  return { form: shipment.form, outcome: await syncAiGoodsOrderToShipmentForm(orderSn, shipment) }
}

test('an order that says nothing of its settlement leaves a whole form', async () => {
  const { form, outcome } = await sync('A1', { orderJson: { goodsItemInfo: { goodsName: '水泥' } } })
  expect(outcome).toEqual({ succeed: true })
  expect(form).toMatchObject({
    orderSn: 'A1',
    goodsItemInfo: { goodsName: '水泥' },
    settlementInfo: { invoiceType: 10 },
  })
})

test.each([
  ['  ', {}, '订单号为空'],
  ['A1', null, '返回数据为空'],
  ['A1', { orderJson: '' }, '缺少货源主数据'],
])('order "%s" answered with %o: %s', async (orderSn, data, message) => {
  expect((await sync(orderSn, data)).outcome).toEqual({ succeed: false, message })
})
