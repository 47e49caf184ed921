import { fail, ok } from '../../answer'
import { area } from '../../area'
import type { Account, Organisation } from '../../people'

/** The organisations whose data somebody may see: the own one with everything below it, or the whole company. */
function permittedOrganisations({ company, employee }: Account): Organisation[] {
  const all = company?.organisations ?? []
  if (!employee?.organisation) return all
  const permitted = [employee.organisation]
  for (const above of permitted) permitted.push(...all.filter(({ parentOrgId }) => parentOrgId === above.id))
  return permitted
}

export default area({
  seed: () => ({
    /** The companies of the logistics platform, and how far they are with approving who works there ("30": done). */
    approvals: new Map([
      ['61002', '30'],
      ['61003', '20'],
    ]),
  }),
  /** To change the payment password. */
  tables: { functions: [{ id: '282754854439386' }] },
  signedIn: {
    /** The companies that the user works for. */
    'S /plf-company-member-plf-usr/find-company-operator-list-by-plf-user': ({
      people,
      state,
      user,
      text,
    }) => {
      const rows = people.accounts.flatMap(({ loginId, person, company, employee }) =>
        user.person && person === user.person && company && employee
          ? {
              loginId,
              companyId: company.companyId,
              companyShortName: company.companyShortName,
              employeeAccountName: employee.loginName,
              operatorId: employee.operatorId,
              operatorType: employee.isAdministrator ? '10' : '20',
              defaultCompanyFlag: employee.isDefaultCompany ? 1 : 0,
              allowDefaultFlag: '10',
              platformCode: state.approvals.has(company.companyId) ? '10' : '40',
            }
          : [],
      )
      const keyword = text('companyNameOrLoginName')
      return ok(rows.filter(row => `${row.companyShortName}\n${row.employeeAccountName}`.includes(keyword)))
    },

    'S /plf-company-member-plf-usr/update-default-company': ({ people, user, text }) => {
      const mine = people.accounts.flatMap(
        ({ person, employee }) => (person === user.person && employee) || [],
      )
      if (!mine.some(({ operatorId }) => operatorId === text('operatorId'))) return fail('未找到该企业')
      for (const employee of mine) employee.isDefaultCompany = employee.operatorId === text('operatorId')
      return ok(true)
    },

    /** The user's own small shipping business. */
    'S /psn-cgoer/get-by-user-base-id': ({ user, text }) => {
      const { person } = user
      if (!person?.business || person.userBaseId !== text('userBaseId')) return ok()
      return ok({
        userBaseId: person.userBaseId,
        empId: `5${person.userId}`,
        companyId: person.business.companyId,
      })
    },

    'S /org-manage/query-condition': ({ user, text }) =>
      ok(permittedOrganisations(user).filter(org => org.orgShortName.includes(text('orgShortName')))),

    'S /org-manage/sub-company/query': ({ user, text }) =>
      ok(user.company?.companyId === text('belongCompanyId') ? user.company.organisations : []),

    /** Without an organisation an administrator is back at the whole company. */
    'S /org-manage/switch-org': ({ user, text }) => {
      const organisation = permittedOrganisations(user).find(({ bizId }) => bizId === text('orgId'))
      if (!organisation && (text('orgId') || user.employee?.organisation)) return fail('没有该组织的权限')
      if (organisation?.deptStatus === 10) return fail('该组织已停用，无法切换')
      user.currentOrganisation = organisation
      return ok(true)
    },

    'S /company-label-info/query-company-label-by-type': ({ user }) =>
      ok({
        carryCooperatorType: user.company?.status.carryCooperatorType,
        carryCooperatoryTypeList: user.company?.status.carryCooperatoryTypeList,
      }),

    'S /platform-fusion/check-company-authorize-apply-exists': ({ state, text }) =>
      ok({ existsFlag: true, auditStatus: state.approvals.get(text('companyId')) ?? '30' }),
    'S /platform-fusion/check-rdk-admin-exists': () => ok(true),

    /** Whether the company's certificate for electronic signatures ends soon ("30") or has ended ("50"). */
    'S /esign-cert/co/popup-trigger/check': ({ user }) => {
      const { certStatus, certValidTime } = user.company?.status ?? {}
      return ok({ needPopup: certStatus === '30' || certStatus === '50', certStatus, certValidTime })
    },
  },
})
