import { updateWaybillRiskLevel, type RmsRisk } from '@/api/waybills/waybill-risks'
import { askRiskService } from '@/features/receiving/risks/queries'
import { numberOf } from '@/utils/figures'

/** A level that is missing isn't a low one. */
export function highestRiskLevel(items: RmsRisk['riskList']) {
  const levels = (items ?? []).flatMap(({ riskLevel }) => numberOf(riskLevel) ?? [])
  return levels.length ? String(Math.max(...levels)) : undefined
}

/** After an appeal the risks are worked out anew, and the waybill takes the highest level. */
export async function renewRiskLevel(waybillId: string) {
  const { model } = await askRiskService(waybillId)
  const riskLevel = highestRiskLevel(model?.[0]?.riskList)
  if (riskLevel) await updateWaybillRiskLevel([{ waybillId, riskLevel }])
}
