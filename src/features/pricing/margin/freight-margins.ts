import * as margins from '@/api/pricing/freight-margins'
import { useServiceStore } from '@/features/platform/service-store'
import { useUserStore } from '@/store/user'

interface CompanyQuery {
  /** The platform's company that the freight is settled with. */
  mainBodyId?: string
  /** The user's own by default. */
  companyId?: string
  /** The shipper of the carrier's order that the goods belong to. */
  shipperCompanyId?: string
}

interface MarginQuery extends CompanyQuery {
  transportMileage?: number | string
  goodsType: string
  directPayment?: boolean
  goodsSourceType?: string
}

const companyOf = ({ companyId }: CompanyQuery) => companyId || useUserStore().companyModel?.companyId

/** The platform's margin on a freight in per cent; null when it can't be told. */
export async function getFreightDifferRate(query: MarginQuery): Promise<number | null> {
  const { mainBodyId, transportMileage } = query
  const companyId = companyOf(query)
  if (!mainBodyId || !transportMileage || !companyId) return null
  try {
    const { model } = await margins.getFreightDifferRate(useServiceStore().getPlatformPrefix, {
      ...query,
      companyId,
      mainBodyId,
      transportMileage,
    })
    return model?.[0]?.diffRate ?? null
  } catch (error) {
    console.error('getFreightDifferRate: 异常', error)
    return null
  }
}

/** How the margin depends on vehicle and distance; null when it can't be told. */
export async function queryFreightDiffRateAlert(query: CompanyQuery) {
  const { mainBodyId, shipperCompanyId } = query
  const companyId = companyOf(query)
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
