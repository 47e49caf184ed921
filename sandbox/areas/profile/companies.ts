/*
 * Lists the companies that a person applied for or heads, and changes a company's business scope
 * and the state of its authorisation. The area has no state of its own: handlers read and change
 * the status and papers that the certification helpers return. Those changes are made in place, so
 * checks must come before them.
 */
import type {
  checkCompanyLogiUser,
  pageQueryCompanyApplies,
  updateCompanyType,
} from '../../../src/api/account/companies'
import type { hideFailedAuthApply } from '../../../src/api/certification/authorisation'
import { fail, ok, page } from '../../answer'
import { area } from '../../area'
import { signStatusOf } from '../certification/esign'
import { companiesOf, companyOf, papersOf, submit } from '../certification/papers'
import { LETTER, Status } from '../certification/records'
import { administratorOf } from '../certification/shapes'

const LOGISTICS_COMPANY = '4'
const PERSONAL_SHIPPER = '72'
const EDITIONS_TO_ADD = ['60', '70', '90']

/** The companies that a user has founded, and what they change about one beside its papers. */
const companies = area()

companies.on<typeof pageQueryCompanyApplies>('S /company-create-apply/page-company-apply', call => {
  const { person } = call.user
  const rows = companiesOf(call).flatMap(company => {
    const { companyId, companyName, companyType, status } = company
    const { applicant, letter } = papersOf(call, company)
    // For a personal shipper the user counts as the head. The head, or the applicant while there
    // is none, gets editPermissionFlag 1; an applicant beside another head still sees the row, but
    // with 0.
    const head = companyType === PERSONAL_SHIPPER ? person : administratorOf(call.people, company)?.person
    // The check for a missing person has to stay: undefined would otherwise match a missing
    // applicant or head and show the company.
    if (!person || ![applicant, head].includes(person)) return []
    const submitted = (code?: string) => (code === Status.NONE ? '' : code)
    return {
      companyId,
      companyName,
      companyType,
      carryCooperatorType: status.carryCooperatorType,
      carryCooperatoryTypeList: status.carryCooperatoryTypeList,
      businessLicenseStatus: submitted(status.businessLicenseStatus),
      companyAuthorizeStatus: submitted(status.authorizeStatus),
      companyRoadTransportStatus: submitted(status.roadTransportStatus),
      companyAcctOpenStatus: submitted(status.acctOpenApply),
      signType: letter?.signType,
      signStatus: signStatusOf(call, company),
      editPermissionFlag: Number((head ?? applicant) === person),
    }
  })
  // flatMap has built a new array, so reversing it leaves the order of the companies themselves
  // alone.
  return page(rows.reverse(), call.body)
})

companies.on<typeof checkCompanyLogiUser>('S /company/check-logi-user', call =>
  ok(companyOf(call).companyType === LOGISTICS_COMPANY),
)

companies.on<typeof updateCompanyType>(
  'S /company/update-company-type',
  ['company.addScope', 'publish.upgrade'],
  call => {
    const { status } = companyOf(call)
    const { carryCooperatoryTypeList: editions = [] } = status
    const target = call.text('targetCarryCooperatorType')
    // Comes before the check of what can be added, so a scope that is already open is reported as
    // such even if it isn't in EDITIONS_TO_ADD.
    if (editions.includes(target)) return fail('该业务范围已开通')
    if (!EDITIONS_TO_ADD.includes(target)) return fail('不支持开通该业务范围')
    // Assigns a new array because the default for a missing list isn't attached to the status;
    // pushing to it would lose the edition. ['60'] and target '70' give ['60', '70'].
    status.carryCooperatoryTypeList = [...editions, target]
    return ok()
  },
)

/** The letter of the administrator in office counts again. */
companies.on<typeof hideFailedAuthApply>(
  'S /power-of-attorney/hidden-audit-failed-auth-apply',
  'company.changePapers',
  call => {
    const company = companyOf(call)
    // Needs both a refused application and an administrator in office, or a company without one
    // would become approved.
    if (company.status.authorizeStatus !== Status.REFUSED || !administratorOf(call.people, company))
      return fail('没有审核不通过的授权申请')
    company.status.authorizeStatus = Status.APPROVED
    // The reason for the refusal goes together with the refused status, or it would remain beside
    // an approved letter.
    delete papersOf(call, company).reasons[LETTER]
    return ok()
  },
)

/** `/control/letter-online?companyId=61001`: its letter has been sent to the legal person, who hasn't signed yet. */
companies.control('letter-online', call => {
  const company = call.people.companies.find(({ companyId }) => companyId === call.query.companyId)
  // An unknown company or one without a letter gives undefined, and the control then does nothing.
  const letter = company && papersOf(call, company).letter
  if (letter) submit(call, company, LETTER, { letter: { ...letter, signType: '20' } })
})

export default companies
