/*
 * Settles who legal persons and trustees are, by matching names, card numbers and phone numbers
 * with the sandbox's people. The state remembers who has asked for a face check and in which way
 * each person has proven themselves. A proof by face takes two requests in order:
 * `live-get-token`, then `update-identity-card`. Only after such a proof does `trusteeEntryOf`
 * accept a letter with `authIdentityFlag` '10', so that request has to come before the letter.
 */
import type {
  checkEnterpriseFourFactors,
  checkIdCardOfCurrentUser,
  checkTwoFactors,
  getLiveToken,
  updateIdentityCard,
} from '../../../src/api/account/real-names'
import type {
  changeLegalTelephone,
  changeTrustee,
  getAuthorizationPhones,
  registerEnterpriseAuthorization,
  validateDelegatePhone,
  verifyCompanyAuthorizeApply,
} from '../../../src/api/certification/authorisation'
import type { LetterCommand, PersonQualificationEntry } from '../../../src/api/certification/commands'
import { fail, ok, refuse } from '../../answer'
import { area } from '../../area'
import { identityCardOf, isIssuedNumber } from '../../people/identity-cards'
import { personByPhone, register, type Account, type Person } from '../../people/people'
import realNames, { holderOf } from '../account/real-names'
import { cardEntryOf } from './earlier-papers'
import { companyByCode, papersOf, type Around } from './papers'
import { fileAddress } from './shapes'

const BY_FACE = 3

/** Legal persons and trustees: who they are, which phone numbers are theirs, and how they have proven it. */
const trustees = area({
  // Both are keyed by the person object itself. A later proof replaces the mode of an earlier one.
  seed: () => ({ authModes: new Map<Person, number>(), faceChecks: new Set<Person>() }),
})

const cardHolder = ({ of, people }: Around, idCardNo: string) => holderOf(of(realNames), people, idCardNo)

const userWith = ({ people }: Around, id: string) =>
  people.persons.find(({ userBaseId }) => userBaseId === id) ?? refuse('用户不存在')

/** The register knows every well-formed number; those of the sandbox's people only under their names. */
function belongTogether({ people }: Around, name: string, idCardNo: string) {
  // A number that none of the people has finds no card, so the name is compared with itself and
  // fits. One that belongs to somebody fits only under their name. Numbers may end in a small x,
  // hence the upper case.
  const card = people.persons.map(identityCardOf).find(({ number }) => number === idCardNo.toUpperCase())
  return isIssuedNumber(idCardNo) && (card?.name ?? name) === name
}

function refusalOfPhone(call: Around, phone: string, idCardNo: string) {
  const owner = personByPhone(call.people, phone)
  const holder = cardHolder(call, idCardNo)
  // A phone number may be used if nobody has it, if its owner also holds the card, or if nobody
  // holds the card and the owner's status is still '10'. So with an unknown card, an owner with
  // status '30' is refused. The callers pass the failure on, and undefined means that they may go
  // ahead.
  const isFree = !owner || owner === holder || (!holder && owner.realNameStatus === '10')
  return isFree ? undefined : fail('该手机号已绑定其他人的身份证，', 'AU-009')
}

/** Whom a letter names. One that is signed online names whoever has sent it. */
export function trusteeEntryOf(
  call: Around & { user: Account },
  letter: LetterCommand,
  sent?: PersonQualificationEntry,
) {
  const { authIdentityFlag, authorizedMobile, authorizedPersonIdCardNo: idCardNo } = letter
  const { person } = call.user
  // The phone number is that of the sender's account; the number and the card in the letter are
  // ignored.
  if (letter.signType === '20')
    return person
      ? { ...cardEntryOf(person, '20'), authIdentityFlag, authorizedMobile: person.phone }
      : refuse('请先绑定手机号')
  // `refuse` has to throw here, because the code below reads `sent` without another check.
  if (!sent?.idCardFrontOsskey || !sent.idCardBackOsskey) refuse('请上传受托人身份证照片')

  const holder = cardHolder(call, idCardNo)
  // Proven means that the card's holder has exactly the letter's phone number and has been through
  // `update-identity-card`. Whichever mode was recorded counts. This matters only for
  // `authIdentityFlag` '10'; other trustees need no proof.
  const isProven = holder?.phone === authorizedMobile && call.of(trustees).authModes.has(holder)
  if (authIdentityFlag === '10' && !isProven) refuse('法人尚未通过手机号或人脸验证')
  // The fields are picked one by one because `sent` may be the whole request body, as in
  // `changeLetter`, and a spread would bring the letter's fields into the entry. The card number
  // is the letter's.
  return {
    certBizType: '20',
    authIdentityFlag,
    authorizedMobile,
    idCardNo,
    name: sent.name,
    gender: sent.gender,
    nation: sent.nation,
    birthday: sent.birthday,
    issueAgency: sent.issueAgency,
    detailAddr: sent.detailAddr,
    idCardFrontOsskey: sent.idCardFrontOsskey,
    idCardBackOsskey: sent.idCardBackOsskey,
    validStartDate: sent.validStartDate,
    validEndDate: sent.validEndDate,
    validIsLong: sent.validIsLong,
  }
}

trustees.on<typeof checkTwoFactors>('S /real-name/two-factors-check', call =>
  ok(
    belongTogether(call, call.text('realName'), call.text('idNumber'))
      ? { checkResult: '1' }
      : { checkResult: '2', twoFactorsCheckResult: '姓名与身份证号不一致' },
  ),
)

trustees.on<typeof checkEnterpriseFourFactors>(
  'S /central-authorization-letter/enterprise-four-factors-check',
  call => {
    const { orgCode, legalRepName, legalRepCertNo } = call.body
    const company = companyByCode(call, orgCode)
    // For a certified company the name has to be that of the legal person in its papers. For
    // others there is nothing to compare with, so the given name stands for itself and only name
    // and number have to belong together.
    const registered =
      company?.realnameStatus === '2' ? papersOf(call, company).legalPerson?.name : legalRepName
    return ok(registered === legalRepName && belongTogether(call, legalRepName, legalRepCertNo))
  },
)

trustees.on<typeof checkIdCardOfCurrentUser>(
  'S /enterprise-qualification/check-id-card-curry-login-user',
  call => {
    const holder = cardHolder(call, call.text('idCardNum'))
    // Without the first test, an unknown card and a user without a person would both be undefined
    // and count as equal.
    return ok({ checkIdCardCurryLoginUserFlag: Boolean(holder) && holder === call.user.person })
  },
)

trustees.on<typeof getAuthorizationPhones>('S /central-authorization-letter/authorization-phone', call => {
  const holder = cardHolder(call, call.text('idCardNo'))
  // A wrong name gets the same answer as an unknown card number, with no phone numbers in it.
  return holder?.name === call.text('name')
    ? ok({ addPhoneNumberFlag: '20', phoneNumberList: [holder.phone], userBaseId: holder.userBaseId })
    : ok({ addPhoneNumberFlag: '10', phoneNumberList: [] })
})

trustees.on<typeof validateDelegatePhone>(
  'S /company-account/validate-delegate-phone',
  'anybody',
  call => refusalOfPhone(call, call.text('delegatePhone'), call.text('delegateIdCard')) ?? ok(),
)

trustees.on<typeof verifyCompanyAuthorizeApply>(
  'S /enterprise-qualification/verify-company-authorize-apply',
  'anybody',
  call => refusalOfPhone(call, call.text('authorizedMobile'), call.text('authorizedPersonIdCardNo')) ?? ok(),
)

trustees.on<typeof registerEnterpriseAuthorization>(
  'S /central-authorization-letter/enterprise-authorize-register',
  call => {
    const { telephone, idCardNo } = call.body
    // Without a card it asks only for whoever has the phone number.
    const known = !idCardNo && personByPhone(call.people, telephone)
    // Somebody with a proven name, status '30', is sent to the face check, and others get 0. If
    // nobody has the phone number, the request goes on below and registers a person.
    if (known)
      return ok({ userBaseId: known.userBaseId, authMode: known.realNameStatus === '30' ? BY_FACE : 0 })
    const refusal = refusalOfPhone(call, telephone, idCardNo)
    if (refusal) return refusal
    // The card's holder comes first, then the phone's owner, and only then is a new person made.
    // The check above has ruled out that the first two are different people.
    const person =
      cardHolder(call, idCardNo) ?? personByPhone(call.people, telephone) ?? register(call.people, telephone)
    return ok({ userBaseId: person.userBaseId, authMode: call.state.authModes.get(person) ?? 0 })
  },
)

trustees.on<typeof changeLegalTelephone>(
  'S /mt-user/change-legal-telephone',
  'company.changePapers',
  call => {
    const person = userWith(call, call.text('userBaseId'))
    // A number that nobody has falls back to the person themselves, so both a free number and
    // their own pass.
    if ((personByPhone(call.people, call.text('newTelephone')) ?? person) !== person)
      return fail('该手机号已被使用，请更换其他号码')
    person.phone = call.text('newTelephone')
    return ok()
  },
)

trustees.on<typeof getLiveToken>('S /central-authorization-letter/live-get-token', call => {
  const person = userWith(call, call.text('userId'))
  // Asking for the token already counts as the face check that `update-identity-card` looks for.
  call.state.faceChecks.add(person)
  return ok({ token: `live-${person.userId}`, serialNumber: `${Date.now()}${person.userId}` })
})

/** Whoever has proven themselves has a real name from then on. */
trustees.on<typeof updateIdentityCard>('S /central-authorization-letter/update-identity-card', call => {
  const { body, state, outsideUrl } = call
  const person = userWith(call, body.userId)
  if (!belongTogether(call, body.userName, body.idCardNo)) return fail('姓名与身份证号不一致')
  // Only the face mode needs an earlier request. This and the name check come before the first
  // change, so a failed proof alters neither the person nor the state.
  if (body.authMode === BY_FACE && !state.faceChecks.has(person)) return fail('未进行人脸识别')
  state.authModes.set(person, body.authMode)
  Object.assign(person, { name: body.userName, realNameStatus: '30' })
  call.of(realNames).submitted.set(person, {
    realName: body.userName,
    idNumber: body.idCardNo.toUpperCase(),
    addrDetail: body.addrDetail,
    idCardStartDate: body.startDate,
    idCardDeadline: body.untilDate,
    longTermEffective: body.validIsLong === '11',
    frontFileUrlKey: body.idCardPortraitUrl,
    backFileUrlKey: body.idCardEmblemUrl,
    frontImageUrl: fileAddress(outsideUrl, body.idCardPortraitUrl),
    backImageUrl: fileAddress(outsideUrl, body.idCardEmblemUrl),
  })
  return ok(true)
})

trustees.on<typeof changeTrustee>('S /entrust-doc/change-trustee', ({ outsideUrl }) =>
  ok({ url: `${outsideUrl}/h5/samples/authorisation-letter.pdf` }),
)

export default trustees
