import { queryAiGoods } from '@/api/shipment/assistant-order'
import { isRecord } from '@/utils/records'
import { createTraceGoodsId } from '../form/new-form'
import { normalizePublishForm } from '../form/normalize'

/** The order that the assistant has drafted; what that lacks is as in a new form. */
export async function loadAssistantOrder(orderSn: string) {
  if (!orderSn) throw new Error('缺少订单编号')
  const { model: data } = await queryAiGoods({ orderSn })
  if (!isRecord(data)) throw new Error('返回数据为空')
  if (!isRecord(data.orderJson)) throw new Error('缺少货源主数据')
  return normalizePublishForm({ ...data.orderJson, orderSn, traceGoodsId: createTraceGoodsId() })
}
