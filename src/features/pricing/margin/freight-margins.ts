import * as margins from '@/api/pricing/freight-margins'
import { useServiceStore } from '@/features/platform/service-store'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'

interface CompanyQuery {
  /** The platform's company that the freight is settled with. */
  mainBodyId?: string
  /** The user's own by default. */
  companyId?: string
  /** The shipper of the carrier's order that the goods belong to. */
  shipperCompanyId?: string
}

interface MarginQuery {
  mainBodyId: string
  transportMileage: string
  goodsType: string
  goodsSourceType?: string
  shipperCompanyId?: string
}

/** The platform's margin on a freight in per cent; '' where it has none. Rejects when it can't be told. */
export async function getFreightDifferRate(query: MarginQuery) {
  const { model } = await margins.getFreightDifferRate(useServiceStore().getPlatformPrefix, {
    ...query,
    companyId: ownCompanyId(),
  })
  return asText(model?.[0]?.diffRate)
}

/** How the margin depends on vehicle and distance; null when it can't be told. */
export async function queryFreightDiffRateAlert(query: CompanyQuery) {
  const { mainBodyId, shipperCompanyId } = query
  const companyId = query.companyId || ownCompanyId()
  if (!mainBodyId || !companyId) return null
  try {
    return (
      (await margins.queryFreightDiffRateAlert({ companyId, mainBodyId, shipperCompanyId })).model ?? null
    )
  } catch (error) {
    console.error('queryFreightDiffRateAlert: 异常', error)
    return null
  }
}
