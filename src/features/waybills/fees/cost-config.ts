import { COST_CONFIG_TYPES, fetchCostConfigDetail, fetchWaybillCostItems } from '@/api/waybills/tms/fees'
import { sharedLoad } from '@/async/shared-load'
import { rowsOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import type { CostConfig } from './fee-items'

async function fetchCostItemCodes(companyId: string) {
  const answers = await Promise.all(
    COST_CONFIG_TYPES.map(configType => fetchCostConfigDetail({ companyId, configType })),
  )
  const entries = answers.flatMap(({ model }) => (Array.isArray(model) ? model : (model?.configInfo ?? [])))
  return new Set(entries.map(entry => asText(entry.costItemCode ?? entry.costCode)).filter(Boolean))
}

async function loadCostDirectionMap(companyId: string) {
  const { model } = await fetchWaybillCostItems({ companyId, waybillSwitch: 1 })
  const pairs = rowsOf(model).map(item => [asText(item.costCode), asText(item.costDirection)] as const)
  return new Map(pairs.filter(pair => pair.every(Boolean)))
}

/** Rejects when a part is missing: a total from the rest would be wrong. */
export const loadCostConfig = sharedLoad(
  'cost-config',
  async (): Promise<CostConfig> => {
    const companyId = asText(useUserStore().companyModel?.companyId)
    if (!companyId) return { codes: new Set(), directions: new Map() }
    const [codes, directions] = await Promise.all([
      fetchCostItemCodes(companyId),
      loadCostDirectionMap(companyId),
    ])
    return { codes, directions }
  },
  { owner: accountKey, freshFor: 60_000 },
)
