/*
 * Loads what a fee total needs to know of the company: which cost codes count and which way each
 * one runs. The configuration takes its directions from the cost items, which are a shared load of
 * their own. Without a company id, both loads give empty results and ask the server nothing.
 */
import { COST_CONFIG_TYPES, fetchCostConfigDetail, fetchWaybillCostItems } from '@/api/waybills/tms/fees'
import { sharedLoad } from '@/async/shared-load'
import { rowsOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import type { CostConfig } from './fee-items'

async function fetchCostItemCodes(companyId: string) {
  const answers = await Promise.all(
    COST_CONFIG_TYPES.map(configType => fetchCostConfigDetail({ companyId, configType })),
  )
  // The model is either the list itself or an object with the list in configInfo; an answer with
  // neither adds no codes.
  const entries = answers.flatMap(({ model }) => (Array.isArray(model) ? model : (model?.configInfo ?? [])))
  return new Set(entries.map(entry => asText(entry.costItemCode ?? entry.costCode)).filter(Boolean))
}

const FOR_A_MINUTE = { owner: accountKey, freshFor: 60_000 }

/** The kinds of cost that the company's waybills may carry, in its own order. */
export const loadCostItems = sharedLoad(
  'cost-items',
  async () => {
    const companyId = ownCompanyId()
    if (!companyId) return []
    const { model } = await fetchWaybillCostItems({ companyId, waybillSwitch: 1 })
    return rowsOf(model).filter(item => asText(item?.costCode))
  },
  FOR_A_MINUTE,
)

async function loadCostDirectionMap() {
  const items = await loadCostItems()
  const pairs = items.map(item => [asText(item.costCode), asText(item.costDirection)] as const)
  // Items without a direction are left out, because signedCents falls back on the fee's own
  // direction only when the map has no entry; an empty text in the map would block that.
  return new Map(pairs.filter(([, direction]) => direction))
}

/** Rejects when a part is missing: a total from the rest would be wrong. */
export const loadCostConfig = sharedLoad(
  'cost-config',
  async (): Promise<CostConfig> => {
    const companyId = ownCompanyId()
    // An empty set of codes lets no fee count, so totals come to 0.
    if (!companyId) return { codes: new Set(), directions: new Map() }
    const [codes, directions] = await Promise.all([fetchCostItemCodes(companyId), loadCostDirectionMap()])
    return { codes, directions }
  },
  FOR_A_MINUTE,
)
