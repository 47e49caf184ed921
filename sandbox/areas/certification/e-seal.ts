/*
 * Takes persons and companies through getting an e-seal and tells them how far they have come. An
 * applicant is offered an agreement, then begins a flow, which beginFlow accepts only once that
 * agreement has been accepted, and proves themselves by SMS code or on a face page. Proof settles
 * the flow at once, unless a trustee applies for a company, who must also upload a letter.
 * Agreements, flows and end dates live in the state behind call.of(service), which the status
 * queries only read.
 */
import type * as Api from '../../../src/api/certification/e-seal'
import { fail, ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { fixedCodes } from '../../people/accounts'
import { isIssuedNumber } from '../../people/identity-cards'
import type { Company } from '../../people/people'
import { isPhone } from '../account/login'
import realNames, { holderOf } from '../account/real-names'
import {
  beginFlow,
  BY_FACE,
  decide,
  FAILED,
  isTrustee,
  lastApplication,
  noteProof,
  PASSED,
  PENDING,
  service,
  type Flow,
  type Holder,
} from './e-seal-flows'
import { companiesOf, companyByCode, companyOf, papersOf } from './papers'
import { fileAddress } from './shapes'

type Asked<Body = unknown> = Call<unknown, Body>

/**
 * Reported for a holder with neither an e-seal nor an application; no flow is given this status.
 * BY_FACE is also 10, but it is a verify type.
 */
const NOT_CERTIFIED = 10

/** The e-seals of persons and companies. */
const eseal = area()

const personOf = ({ user }: Pick<Asked, 'user'>) => user.person ?? refuse('请先绑定手机号')

/**
 * Only the applicant finds a flow; for others its id is answered like an unknown one. A user
 * without a person matches none, because begin gives each flow an applicant through personOf.
 */
const flowOf = (call: Asked<{ verifyFlowId: string }>) =>
  call
    .of(service)
    .flows.find(({ id, applicant }) => id === call.body.verifyFlowId && applicant === call.user.person) ??
  refuse('核身流程不存在')

function offerAgreement(call: Asked<{ redirectUrl: string }>, isForCompany: boolean) {
  const { agreements } = call.of(service)
  // Numbers follow the size of the map: the first is AG1001, the next AG1002. They stay unique
  // only as long as no entry is deleted.
  const agreementSerialNo = `AG${1001 + agreements.size}`
  // beginFlow later compares the reader and isForCompany, so an agreement read for a person can't
  // open a company's flow, nor can one that somebody else has read.
  agreements.set(agreementSerialNo, {
    reader: personOf(call),
    isForCompany,
    redirectUrl: call.body.redirectUrl,
  })
  return { agreementSerialNo, agreementUrl: `${call.outsideUrl}/h5/e-seal/agreement/${agreementSerialNo}` }
}

eseal.on<typeof Api.getPersonalAgreementUrl>('S /contract-signing-person/get-agreement-url', call =>
  ok(offerAgreement(call, false)),
)
eseal.on<typeof Api.getEnterpriseAgreementUrl>('S /contract-signing-enterprise/get-agreement-url', call =>
  ok(offerAgreement(call, true)),
)

/**
 * Nothing is sent, as the code is a fixed one; the call only checks that the flow is the user's
 * and doesn't go by face.
 */
const resendCode = (call: Asked<{ verifyFlowId: string }>) =>
  flowOf(call).verifyType === BY_FACE ? fail('该流程不使用短信验证') : ok()

eseal.on<typeof Api.resendPersonalVerifyCode>(
  'S /contract-signing-person/verify-resend',
  'anybody',
  resendCode,
)
eseal.on<typeof Api.resendEnterpriseVerifyCode>(
  'S /contract-signing-enterprise/verify-resend',
  'anybody',
  resendCode,
)

function checkCode(call: Asked<{ verifyFlowId: string; checkCode: string }>) {
  const flow = flowOf(call)
  // A wrong code leaves the flow untouched, so the user can try again. A face flow is turned down
  // even with the right code.
  if (flow.verifyType === BY_FACE || call.body.checkCode !== fixedCodes.sms) return fail('验证码错误')
  // For a person or a legal person this grants the e-seal at once. For a trustee it only sets
  // isProven, and the flow has no status until the letter comes in.
  noteProof(call.of(service), flow, true)
  return ok()
}

eseal.on<typeof Api.checkPersonalVerifyCode>(
  'S /contract-signing-person/verify-check-code',
  'anybody',
  checkCode,
)
eseal.on<typeof Api.checkEnterpriseVerifyCode>(
  'S /contract-signing-enterprise/verify-check-code',
  'anybody',
  checkCode,
)

function begin(
  call: Asked<Api.VerifyMethod>,
  phone: string,
  who: Pick<Flow, 'holder' | 'name' | 'command'>,
): Api.VerifyFlow {
  const { channel, agreementSerialNo, verifyType, faceAuthMode, redirectUrl } = call.body
  // The phone matters only where a code goes to it, so a face flow may come with a malformed one.
  if (verifyType !== BY_FACE && !isPhone(phone)) refuse('手机号格式不正确')
  // The fields are picked one by one, because the body also holds names and card numbers that
  // don't belong at the top level of a flow.
  const method = { channel, agreementSerialNo, verifyType, faceAuthMode, redirectUrl }
  // Refuses when the agreement wasn't accepted by this person for this kind of holder, or when the
  // holder's last application is still pending.
  const { id, faceToken } = beginFlow(call.of(service), { ...method, ...who, applicant: personOf(call) })
  return {
    verifyFlowId: id,
    ...(verifyType === BY_FACE && { faceToken, authUrl: `${call.outsideUrl}/h5/e-seal/face/${id}` }),
  }
}

eseal.on<typeof Api.createPersonalVerify>(
  'S /contract-signing-person/psn-verify-create',
  'esign.person',
  call => {
    const { userName, userCertNo, userTelephone } = call.body
    const holder = holderOf(call.of(realNames), call.people, userCertNo)
    // Users can apply only for themselves: the card number must lead to their own person, and the
    // name must match too.
    if (!holder || holder !== call.user.person || holder.name !== userName)
      return fail('姓名、身份证号与实名信息不一致')
    return ok(begin(call, userTelephone, { holder, name: userName }))
  },
)

eseal.on<typeof Api.createEnterpriseVerify>(
  'S /contract-signing-enterprise/org-verify-create',
  'esign.company',
  call => {
    const command = call.body
    const holder = companyByCode(call, command.companyCertNo)
    if (!holder || !companiesOf(call).includes(holder)) return fail('无权为该企业申请电子签')
    // The legal person must match the papers, while the transactor may be somebody else. If the
    // two card numbers differ, isTrustee holds and a letter will be needed.
    if (papersOf(call, holder).legalPerson?.idCardNo !== command.legalPersonCertNo)
      return fail('法人信息与工商登记不一致')
    if (!isIssuedNumber(command.transactorCertNo)) return fail('经办人身份证号不正确')
    return ok(begin(call, command.transactorTelephone, { holder, name: command.transactorName, command }))
  },
)

/** 1 yes, 0 no, 2 not yet. */
const flag = (is: boolean | undefined) => (is === undefined ? 2 : Number(is))

/**
 * A missing status and 20 both give an overallStatus of 2, as nothing is decided yet; 30 gives 1
 * and 40 gives 0.
 */
const statusOf = ({ id, status, failReason }: Flow) => ({
  verifyFlowId: id,
  overallStatus: flag(status && status !== PENDING ? status === PASSED : undefined),
  failedReason: failReason,
})

eseal.on<typeof Api.queryPersonalVerifyStatus>('S /contract-signing-person/psn-verify-status', call =>
  ok(statusOf(flowOf(call))),
)

/**
 * Keyed by flow status. The remaining value, 1, stands for no letter handed in and is set where
 * this table is read.
 */
const LETTER_STATUSES: Record<number, number> = { [PENDING]: 2, [PASSED]: 3, [FAILED]: 4 }

eseal.on<typeof Api.queryEnterpriseVerifyStatus>('S /contract-signing-enterprise/org-verify-status', call => {
  const flow = flowOf(call)
  // A trustee who has just passed the code check gets overallStatus 2, identityVerifyStatus 1,
  // needUploadFile 1 and fileUploadStatus 1. With the letter held in review, only fileUploadStatus
  // changes, to 2. needUploadFile falls to 0 once the flow has passed.
  return ok({
    ...statusOf(flow),
    identityVerifyStatus: flag(flow.isProven),
    needUploadFile: flag(isTrustee(flow) && flow.status !== PASSED),
    fileUploadStatus: flow.letter && flow.status ? LETTER_STATUSES[flow.status] : 1,
  })
})

eseal.on<typeof Api.uploadOrgAuthFile>(
  'S /contract-signing-enterprise/upload-org-auth-file',
  'esign.company',
  call => {
    const flow = flowOf(call)
    const state = call.of(service)
    // Stops those who haven't tried yet as well as those whose face check failed.
    if (!flow.isProven) return fail('受托人尚未通过核身')
    if (!call.body.fileList[0]?.ossKey) return fail('请上传授权委托书')
    // PENDING is set before the decision, so that a held letter counts as an application and
    // blocks a second flow for the same company. Otherwise decide overwrites it straight away with
    // 30 or 40.
    Object.assign(flow, { letter: call.body.fileList[0], status: PENDING })
    if (state.letters !== 'hold')
      decide(state, flow, state.letters === 'refuse' ? '授权委托书未加盖公章' : undefined)
    return ok()
  },
)

eseal.on<typeof Api.queryCompanyLegalInfo>('S /enterprise-qualification/company-license-legal-info', call => {
  const { licence, legalPerson } = papersOf(call, companyOf(call))
  return ok({
    companyName: licence.companyName,
    socialCreditCode: licence.socialCreditCode,
    legalPersonName: legalPerson?.name,
    legalPersonIdCardNo: legalPerson?.idCardNo,
    licenseFileUrl: fileAddress(call.outsideUrl, licence.frontFileUrl),
  })
})

const methodOf = (flow: Flow) => (flow.verifyType === BY_FACE ? 1 : 2)

/** The last application, and the e-seal in force. */
function standingOf({ of }: Pick<Asked, 'of'>, holder: Holder) {
  // The two are independent: a holder can have an e-seal while a later application is pending or
  // has failed.
  const last = lastApplication(of(service), holder)
  const validUntil = of(service).validUntil.get(holder)
  return { last, validUntil, inForce: validUntil ? PASSED : undefined }
}

eseal.on<typeof Api.queryPersonalEsignCert>('S /esign-cert/psn/query-esign-cert-result-with-latest', call => {
  // Another member's id gets an empty success, not a failure.
  if (call.user.person?.userBaseId !== call.text('memberId')) return ok()
  const { last, validUntil, inForce } = standingOf(call, personOf(call))
  return ok({
    latestResult: last && {
      signStatus: last.status,
      certMethod: methodOf(last),
      failReason: last.failReason,
    },
    finalResult: { signStatus: inForce, expireDate: validUntil },
    certResult: inForce ?? last?.status ?? NOT_CERTIFIED,
  })
})

/**
 * Called for its refusal; the true that it returns is not used.
 */
const demandChannel = ({ certChannel }: { certChannel: string }) =>
  certChannel === '151' || refuse('证书渠道不正确')

eseal.on<typeof Api.queryCompanyEsignStatus>('S /esign-cert/co/status', call => {
  demandChannel(call.body)
  const { last, validUntil, inForce } = standingOf(call, companyOf(call))
  // An e-seal outweighs the last application in certResult: with a seal and a later failure it is
  // 30, after a failed first application 40, and with neither 10. lastApplyRecord still shows the
  // failure.
  return ok({
    lastApplyRecord: last && {
      certStatus: last.status,
      verifyFlowId: last.id,
      failReason: last.failReason,
      authMethod: methodOf(last),
      trusteeType: isTrustee(last) ? 2 : 1,
      trusteeName: last.name,
      trusteeIdCardNo: last.command?.transactorCertNo,
      trusteeMobile: last.command?.transactorTelephone,
      authFileOssKey: last.letter?.ossKey,
      authFileName: last.letter?.fileName,
      authFileType: last.letter?.fileType,
    },
    certInfo: { certStatus: inForce, certValidTime: validUntil },
    certResult: inForce ?? last?.status ?? NOT_CERTIFIED,
  })
})

eseal.on<typeof Api.batchQueryCompanyEsignStatus>('S /esign-cert/co/batch-company-status', call => {
  demandChannel(call.body)
  // certStatus tells of the last application and resultCertStatus of the e-seal, so one row can
  // hold 40 and 30 together.
  const rowOf = (company: Company) => {
    const { last, validUntil, inForce } = standingOf(call, company)
    const application = { certStatus: last?.status ?? NOT_CERTIFIED, failReason: last?.failReason }
    return {
      companyId: company.companyId,
      ...application,
      resultCertStatus: inForce,
      resultCertValidTime: validUntil,
    }
  }
  // Ids that aren't the user's business are dropped without an error, and the rows follow the
  // order of people.companies, not that of the request.
  return ok(
    companiesOf(call)
      .filter(({ companyId }) => call.body.companyIdList.includes(companyId))
      .map(rowOf),
  )
})

/** A trustee's letter passes at once; `/control/e-seal?letters=hold` leaves it in review, `refuse` refuses it. */
eseal.control('e-seal', ({ of, query }) => void (of(service).letters = query.letters ?? 'pass'))

export default eseal
