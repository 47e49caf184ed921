import { updateWaybillRiskLevel, type RmsRisk } from '@/api/waybills/waybill-risks'
import { askRiskService } from '@/features/receiving/risks/queries'
import { asText } from '@/utils/text'

/** A level that is missing isn't a low one. */
export function highestRiskLevel(items: RmsRisk['riskList']) {
  const given = (items ?? []).map(({ riskLevel }) => asText(riskLevel)).filter(Boolean)
  const levels = given.map(Number).filter(Number.isFinite)
  return levels.length ? String(Math.max(...levels)) : undefined
}

/** After an appeal the risks are worked out anew, and the waybill takes the highest level. */
export async function renewRiskLevel(waybillId: string) {
  const { model } = await askRiskService(waybillId)
  const riskLevel = highestRiskLevel(model?.[0]?.riskList)
  if (riskLevel) await updateWaybillRiskLevel([{ waybillId, riskLevel }])
}
