import { queryOilQuotaByWaybillIds, type OilQuota } from '@/api/waybills/waybills'
import { isSameCode } from '@/utils/text'

const NOT_ASSIGNED = 0

export const lacksOilQuota = (oil?: Partial<OilQuota>) => isSameCode(oil?.assignOilgasStatus, NOT_ASSIGNED)

/** How much of the freight may be taken as fuel and gas. */
export async function loadOil(waybillId: string) {
  const { model } = await queryOilQuotaByWaybillIds({ waybillIds: [waybillId] })
  const items = (model ?? []).flatMap(quota => quota.items ?? [])
  return items.find(item => isSameCode(item.waybillId, waybillId)) ?? items.at(0)
}
