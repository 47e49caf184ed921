import type { queryOrgCondition, querySubCompanies, switchOrg } from '../../../src/api/account/organisations'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Account, Organisation } from '../../people/people'
import { FUNCTIONS } from '../../rights/functions'

/** An organisation with everything below it, or else the whole company. */
function organisationsFrom(top: Organisation | undefined, { company }: Account): Organisation[] {
  const all = company?.organisations ?? []
  if (!top) return all
  const found = [top]
  for (const above of found) found.push(...all.filter(({ parentOrgId }) => parentOrgId === above.id))
  return found
}

/** Those whose data somebody sees from where they are. */
const permittedOrganisations = (user: Account) => organisationsFrom(user.currentOrganisation, user)

/** Those that somebody may switch to, wherever they are. */
const openOrganisations = (user: Account) => organisationsFrom(user.employee?.organisation, user)

/** A list's filter by organisations; none stands for all permitted. Rows without one show only with all. */
export function organisationFilter(user: Account, asked: string[] = []) {
  const permitted = permittedOrganisations(user).map(({ bizId }) => bizId)
  const shown = permitted.filter(id => !asked.length || asked.includes(id))
  return (orgId: string) => (orgId ? shown.includes(orgId) : shown.length === permitted.length)
}

const organisations = area()

organisations.on<typeof queryOrgCondition>('S /org-manage/query-condition', ({ user, text }) => {
  const isSwitching = text('funcId') === FUNCTIONS['organisations.switch']
  const shown = isSwitching ? openOrganisations(user) : permittedOrganisations(user)
  return ok(shown.filter(org => org.orgShortName.includes(text('orgShortName'))))
})

organisations.on<typeof querySubCompanies>('S /org-manage/sub-company/query', ({ user, text }) =>
  ok(user.company?.companyId === text('belongCompanyId') ? user.company.organisations : []),
)

/** Without an organisation an administrator is back at the whole company. */
organisations.on<typeof switchOrg>('S /org-manage/switch-org', 'anybody', ({ user, text }) => {
  const organisation = openOrganisations(user).find(({ bizId }) => bizId === text('orgId'))
  if (!organisation && (text('orgId') || user.employee?.organisation)) return fail('没有该组织的权限')
  if (organisation?.deptStatus === 10) return fail('该组织已停用，无法切换')
  user.currentOrganisation = organisation
  return ok(true)
})

export default organisations
