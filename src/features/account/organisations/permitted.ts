import { queryOrgCondition, type OrganisationQuery } from '@/api/account/organisations'
import { sharedLoad } from '@/async/shared-load'
import { rowsOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'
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
  const company = asText(companyId) || asText(useUserStore().companyModel?.companyId)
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

/** The same, kept for a while, so that a page of a list is one request. */
export const loadAuthorizedOrgIds = (funcId: string) =>
  sharedLoad(`organisations of ${funcId}`, () => getAuthorizedOrgIds(funcId), {
    owner: accountKey,
    freshFor: 60_000,
  })()

/** Empty when the organisation isn't known. */
export async function getOrgDisplayName(orgId: string | undefined, query?: OrganisationQuery) {
  const id = asText(orgId)
  if (!id) return ''
  const orgs = await listPermittedOrgs(query).catch(() => [])
  return shownOrgName(orgs.find(org => asText(org.bizId) === id) ?? {})
}
