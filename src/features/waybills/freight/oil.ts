import { queryOilQuotaByWaybillIds } from '@/api/waybills/waybills'
import { isSameCode } from '@/utils/text'

/** How much of the freight may be taken as fuel and gas. */
export async function loadOil(waybillId: string) {
  const { model } = await queryOilQuotaByWaybillIds({ waybillIds: [waybillId] })
  const items = (model ?? []).flatMap(quota => quota.items ?? [])
  return items.find(item => isSameCode(item.waybillId, waybillId)) ?? items.at(0)
}
