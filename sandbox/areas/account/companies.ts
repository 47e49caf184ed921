/*
 * Answers which companies a person works for and which of them is the default, beside some facts
 * about single companies. A person has one account for each place of work, so the list and the
 * change of the default both go through all accounts that share the user's person. The default is
 * kept on the employee records of the shared people data, where the next query reads it; only the
 * approvals belong to this area.
 */
import type { checkCompanyAuthorizeApplyExists } from '../../../src/api/account/account'
import type {
  checkFusionAdminExists,
  findCompanyOperatorList,
  updateDefaultCompany,
} from '../../../src/api/account/companies'
import type { getEnterpriseData, queryCompanyLabelByType } from '../../../src/api/account/company-settings'
import { fail, ok } from '../../answer'
import { area } from '../../area'

const companies = area({
  seed: () => ({
    /** The companies of the logistics platform, and how far they are with approving who works there ("30": done). */
    approvals: new Map([
      ['61002', '30'],
      ['61003', '20'],
    ]),
  }),
})

/** The companies that the user works for. */
companies.on<typeof findCompanyOperatorList>(
  'S /plf-company-member-plf-usr/find-company-operator-list-by-plf-user',
  ({ people, state, user, text }) => {
    // Without the check of `user.person`, a user who is bound to no person would match every other
    // unbound account, as undefined equals undefined.
    const rows = people.accounts.flatMap(({ loginId, person, company, employee }) =>
      user.person && person === user.person && company && employee
        ? {
            loginId,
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
    // Name and login name are joined by a line break so that a keyword can't match across the two.
    // An empty keyword keeps all rows.
    const keyword = text('companyNameOrLoginName')
    return ok(rows.filter(row => `${row.companyShortName}\n${row.employeeAccountName}`.includes(keyword)))
  },
)

companies.on<typeof updateDefaultCompany>(
  'S /plf-company-member-plf-usr/update-default-company',
  'anybody',
  ({ people, user, text }) => {
    const mine = people.accounts.flatMap(({ person, employee }) => (person === user.person && employee) || [])
    // Checked before the loop, so an unknown id leaves the present default as it was.
    if (!mine.some(({ operatorId }) => operatorId === text('operatorId'))) return fail('未找到该企业')
    // One pass sets the chosen place and clears the former default.
    for (const employee of mine) employee.isDefaultCompany = employee.operatorId === text('operatorId')
    return ok(true)
  },
)

companies.on<typeof getEnterpriseData>('S /company/get-company-info-by-id', ({ people, text }) => {
  const company = people.companies.find(({ companyId }) => companyId === text('companyId'))
  // An unknown company is no failure: the answer succeeds with a null model.
  if (!company) return ok()
  // Made up from the id, so each company keeps its own: 61002 gives 91320583MA00061002.
  return ok({ socialCreditCode: `91320583MA000${company.companyId}` })
})

companies.on<typeof queryCompanyLabelByType>(
  'S /company-label-info/query-company-label-by-type',
  ({ user }) =>
    ok({
      labelType: '30',
      carryCooperatorType: user.company?.status.carryCooperatorType,
      carryCooperatoryTypeList: user.company?.status.carryCooperatoryTypeList,
    }),
)

// A company that isn't in `approvals` counts as done: 61003 answers "20", 61001 falls back to
// "30".
companies.on<typeof checkCompanyAuthorizeApplyExists>(
  'S /platform-fusion/check-company-authorize-apply-exists',
  ({ state, text }) => ok({ existsFlag: true, auditStatus: state.approvals.get(text('companyId')) ?? '30' }),
)

companies.on<typeof checkFusionAdminExists>('S /platform-fusion/check-rdk-admin-exists', 'anybody', () =>
  ok(true),
)

export default companies
