import { queryOrgCondition, type OrganisationQuery } from '@/api/account/organisations'
import { sharedLoad } from '@/async/shared-load'
import { rowsOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'
import { accountRecord } from '@/store/account-record'
import { ownCompanyId } from '@/store/own-company'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { shownOrgName } from './tree'

interface PermittedOrgsQuery extends OrganisationQuery {
  /** A part of the short name. */
  orgShortName?: string
}

/** A function limits the list only for users who stand in an organisation. An administrator sees all without one. */
export function queryPermittedOrgs({ funcId, ...query }: PermittedOrgsQuery) {
  const { currentOrgModel, isAdmin } = useUserStore()
  const isLimited = currentOrgModel?.orgId && (funcId || !isAdmin)
  return queryOrgCondition(isLimited ? { ...query, funcId } : query)
}

/** The organisations of a company, by default the user's own, whose data the user may see. */
export async function listPermittedOrgs(query: PermittedOrgsQuery = {}) {
  const { companyId, bizCode = 10, funcId, orgShortName } = query
  const company = asText(companyId) || ownCompanyId()
  if (!company) return []
  const answer = await queryPermittedOrgs({
    bizCode,
    companyId: company,
    ...(funcId && { funcId }),
    ...(orgShortName && { orgShortName }),
  })
  return rowsOf(answer.model)
}

export async function getAuthorizedOrgIds(funcId?: string, query: OrganisationQuery = {}) {
  const orgs = await listPermittedOrgs({ ...query, funcId })
  return [...new Set(orgs.map(org => asText(org.bizId)).filter(Boolean))]
}

/** The same, kept for a while. */
const loadAuthorizedOrgIds = (funcId: string) =>
  sharedLoad(`organisations of ${funcId}`, () => getAuthorizedOrgIds(funcId), {
    owner: accountKey,
    freshFor: 60_000,
  })()

/** By function, as they were told last. */
const lastTold = accountRecord<unknown>(() => 'permitted-organisations')

const isListOfIds = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every(id => typeof id === 'string')

/** The stored value may come from an earlier build or have been edited by hand, so it is checked. */
function readLastTold(): Partial<Record<string, string[]>> {
  const told = Object.entries(lastTold.read() ?? {}).filter(([, ids]) => isListOfIds(ids))
  return Object.fromEntries(told)
}

/**
 * Asks for the data of all organisations that the user may see. To save a round trip it goes by those known
 * from last time, or from another function, while it loads the current ones. The answer counts only if they
 * are the same.
 */
export async function queryPermittedData<Answer>(
  funcId: string,
  query: (orgIds: string[]) => Promise<Answer>,
): Promise<Answer> {
  const owner = accountKey()
  const told = readLastTold()
  const guess = told[funcId] ?? Object.values(told).at(0)
  const early = guess && query(guess)
  early?.catch(() => {})

  const orgIds = await loadAuthorizedOrgIds(funcId)
  if (told[funcId]?.join() !== orgIds.join() || owner !== accountKey())
    lastTold.write({ ...readLastTold(), [funcId]: orgIds })
  return early && owner === accountKey() && guess.join() === orgIds.join() ? early : query(orgIds)
}

/** Empty when the organisation isn't known. */
export async function getOrgDisplayName(orgId: string | undefined, query?: OrganisationQuery) {
  const id = asText(orgId)
  if (!id) return ''
  const orgs = await listPermittedOrgs(query).catch(() => [])
  return shownOrgName(orgs.find(org => asText(org.bizId) === id) ?? {})
}
