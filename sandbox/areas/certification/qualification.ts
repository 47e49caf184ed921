/*
 * Answers the requests that read and change a company's certification papers. A change finds the
 * company of the call, has its body checked, and hands the papers to `submit` under one of the
 * four steps. The results of the `demand…` checks are not looked at, so only by throwing can they
 * keep a body from being submitted, and they have to run first. The reading handlers put the
 * stored papers and the company's `status` together. The `certification` control decides the
 * waiting steps on request, through the same `decide` as the timed reviewer.
 */
import type { queryLatestBusinessLicense } from '../../../src/api/account/account-status'
import type { operatePowerOfAttorney, transferAdmin } from '../../../src/api/certification/authorisation'
import type {
  getVerificationStatusByCompanyId,
  modifyAccountOpening,
  queryEnterpriseQualification,
  updateBusinessCertification,
  updateCentralCertification,
  updateTransportCertification,
} from '../../../src/api/certification/certification'
import type { LetterChange } from '../../../src/api/certification/commands'
import { fail, ok } from '../../answer'
import { area, type Call } from '../../area'
import { demandAccount, demandLetter, demandLicence, demandPermit } from './demands'
import { signStatusOf } from './esign'
import { companyOf, papersOf, setEdition, submit } from './papers'
import { ACCOUNT, LETTER, LICENCE, PERMIT, Status, STATUS_FIELDS, STEPS } from './records'
import { decide, waitingSteps } from './reviewer'
import { administratorOf, qualificationOf } from './shapes'
import { trusteeEntryOf } from './trustees'

/** The papers that a company has submitted, and their changes. */
const qualification = area()

qualification.on<typeof queryEnterpriseQualification>(
  'S /enterprise-qualification/new-query-by-company-id',
  call => {
    const company = companyOf(call)
    const record = qualificationOf(company, papersOf(call, company), call.people, call.outsideUrl)
    // `qualificationOf` is not given the signing state, so the sign status is filled in here.
    // Without a letter the record has no such part and there is nothing to fill.
    if (record.orchCompanyAuthorizeApplyDTO)
      record.orchCompanyAuthorizeApplyDTO.signStatus = signStatusOf(call, company)
    return ok(record)
  },
)

qualification.on<typeof getVerificationStatusByCompanyId>(
  'S /enterprise-qualification/get-verification-status-by-company-id',
  call => {
    const company = companyOf(call)
    const { reasons } = papersOf(call, company)
    // A step whose status is '0' is left out, and a step without any status is told with an empty
    // one. With '3' for the licence and '0' for the permit, the list has an entry with `orderBy` 1
    // and none with 2.
    return ok({
      companyId: company.companyId,
      carryCooperatorType: company.status.carryCooperatorType,
      businessLicenseVerifyStatus: company.realnameStatus,
      aptitudeStatusList: STEPS.filter(step => company.status[STATUS_FIELDS[step]] !== Status.NONE).map(
        step => ({
          orderBy: step,
          aptitudeStatus: company.status[STATUS_FIELDS[step]] ?? '',
          reviewReason: reasons[step],
        }),
      ),
    })
  },
)

qualification.on<typeof queryLatestBusinessLicense>(
  'S /enterprise-qualification/query-latest-business-license-by-company-id',
  call => ok({ aptitudeStatus: companyOf(call).status.businessLicenseStatus }),
)

qualification.on<typeof updateBusinessCertification>(
  'S /enterprise-qualification/update-business-certification',
  'company.changePapers',
  call => {
    const company = companyOf(call)
    // The legal person's card comes nested in the licence's body. It is taken out here so that it
    // is stored beside the licence and not within it.
    const { plfCompanyQualPsnApplyCommand: legalPerson, ...licence } = call.body
    // A personal shipper has no licence, and their card is reviewed with their real name.
    if (company.companyType === '72') {
      // The card goes straight into the stored papers and not through `submit`, so this request
      // puts no licence step before the reviewer.
      Object.assign(papersOf(call, company), { legalPerson })
      return ok()
    }
    demandLicence(call, licence, company)
    if (!licence.name || !legalPerson?.idCardNo) return fail('法定代表人信息不完整')
    submit(call, company, LICENCE, { licence, legalPerson })
    // The edition is set only when the licence names another one than the company's status has.
    if (licence.carryCooperatorType !== company.status.carryCooperatorType)
      setEdition(company, licence.carryCooperatorType)
    return ok()
  },
)

qualification.on<typeof updateCentralCertification>(
  'S /enterprise-qualification/update-central-certification',
  'company.changePapers',
  call => {
    const company = companyOf(call)
    const { body } = call
    demandLicence(call, body, company)
    // The legal person's card comes with it, and takes the place of the old one.
    submit(call, company, LICENCE, { licence: body, legalPerson: body.idCardNo ? body : undefined })
    return ok()
  },
)

qualification.on<typeof updateTransportCertification>(
  'S /enterprise-qualification/update-transport-certification',
  'company.changePapers',
  call => {
    const { body } = call
    const company = companyOf(call)
    demandPermit(body)
    // The stored permit has to be read before `submit` gets the new one. For a first permit there
    // is no stored grace time, so a body that brings one is turned down.
    if (body.graceTime !== papersOf(call, company).permit?.graceTime) return fail('宽限期不可修改')
    submit(call, company, PERMIT, { permit: body })
    return ok()
  },
)

qualification.on<typeof modifyAccountOpening>(
  'S /company-account/acct-open-modify',
  'company.changePapers',
  call => {
    demandAccount(call.body)
    submit(call, companyOf(call), ACCOUNT, { account: call.body })
    return ok()
  },
)

/**
 * Serves both ways of naming an administrator. A transfer needs a present administrator and a
 * first letter needs that there is none, so the same body passes one of the two requests and fails
 * the other.
 */
function changeLetter(call: Call<undefined, LetterChange>, isTransfer: boolean) {
  const company = companyOf(call)
  const { body } = call
  if (Boolean(administratorOf(call.people, company)) !== isTransfer)
    return fail(isTransfer ? '该企业还没有管理员' : '该企业已有管理员')
  // This is the trustee of a letter under review, or something falsy. While one waits, a letter
  // may be sent again for the same card number, but not for another person.
  const waiting = company.status.authorizeStatus === Status.AUDITING && papersOf(call, company).trustee
  // The body is both the letter and the trustee's card, hence passed twice.
  const trustee = trusteeEntryOf(call, body, body)
  if (waiting && waiting.idCardNo !== trustee.idCardNo)
    return fail('已有一份授权委托书正在审核，请等待审核结果', 'BU_IPO_003')
  demandLetter(body)
  submit(call, company, LETTER, { letter: body, trustee })
  return ok()
}

qualification.on<typeof transferAdmin>('S /power-of-attorney/transfer-admin', 'company.changePapers', call =>
  changeLetter(call, true),
)
qualification.on<typeof operatePowerOfAttorney>(
  'S /power-of-attorney/operate-power-of-attorney',
  'company.changePapers',
  call => changeLetter(call, false),
)

/** Plays the reviewer. It passes all that waits; `companyId` and `step` narrow that, `refuse=照片模糊` refuses it. */
qualification.control('certification', call => {
  const { companyId, step: only, refuse: reason } = call.query
  // The list is complete before the first decision, so the statuses that `decide` changes do not
  // disturb the loop. A missing filter is compared with the entry's own value and lets it through.
  // `step` comes as text: '2' becomes 2 and matches the permit only.
  for (const { company, step } of waitingSteps(call))
    if ((companyId ?? company.companyId) === company.companyId && Number(only ?? step) === step)
      decide(call, company, step, reason)
})

export default qualification
