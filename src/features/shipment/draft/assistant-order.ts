import { queryAiGoods } from '@/api/shipment/assistant-order'
import { isRecord } from '@/utils/records'
import { normalizePublishForm } from '../form/normalize'
import type { ShipmentForm } from '../form/useShipmentForm'
import { saveShipmentDraft } from './shipment-draft'

type Outcome = { succeed: true } | { succeed: false; message: string }

const refused = (message: string): Outcome => ({ succeed: false, message })

/** Fills a form with the order that the assistant has drafted; what that lacks is as in a new form. Never rejects. */
export async function syncAiGoodsOrderToShipmentForm(
  orderSn: string,
  { form, replace }: Pick<ShipmentForm, 'form' | 'replace'>,
): Promise<Outcome> {
  if (!orderSn.trim()) return refused('订单号为空')
  try {
    const { model: data } = await queryAiGoods({ orderSn: orderSn.trim() })
    if (!isRecord(data)) return refused('返回数据为空')
    if (!isRecord(data.orderJson)) return refused('缺少货源主数据')
    replace(normalizePublishForm({ ...data.orderJson, orderSn }))
    saveShipmentDraft('all', form)
    return { succeed: true }
  } catch (error) {
    console.error('[syncAiGoodsOrderToShipmentForm]', error)
    return refused(error instanceof Error ? error.message || '查询失败' : '处理失败')
  }
}
