/*
 * Answers with the one drafted order, filled in for the company and login of whoever asks. Nothing
 * is stored: each request builds the shipment again from a fixed sketch and the present time. A
 * user without a company gets the same refusal as a wrong order number.
 */
import type { queryAiGoods } from '../../../src/api/shipment/assistant-order'
import { fail, okInData } from '../../answer'
import { area } from '../../area'
import { shipmentOf } from '../../trade/seed/shipments'

/** The one order that the assistant's page has drafted. */
export const ASSISTANT_ORDER = 'AI20260001'

const orders = area()

orders.on<typeof queryAiGoods>('S /goods/goods-source/query-goods-source-order', ({ user, text }) => {
  if (!user.company || text('orderSn') !== ASSISTANT_ORDER) return fail('订单不存在或已失效')
  const sender = {
    companyId: user.company.companyId,
    createdBy: user.loginId,
    handlerId: '',
    handlerName: '',
    phone: '',
  }
  const sketch = {
    way: '外高桥出口仓 > 无锡西站仓',
    goods: '瓷砖',
    load: '2车',
    price: 1500,
    terms: { enquiryType: '20' },
  } as const
  return okInData({ orderJson: shipmentOf(sketch, sender, new Date()) })
})

export default orders
