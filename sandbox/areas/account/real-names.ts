/*
 * Plays the certification of a person by identity card: submitting it, reading it back and looking
 * up who holds a number. The status lives on the person, while the submitted records, audit
 * remarks and driver marks live in this area's state, so both have to change together. A
 * submission either approves the person at once or leaves them in audit until the control call
 * sets a status. The conflict check, the submission and the shipper lookup share one rule for who
 * holds a number.
 */
import type { getPersonalCargoOwnerByIdCardNo } from '../../../src/api/account/personal-shippers'
import type {
  checkIdentityConflict,
  checkThreeFactors,
  getRealNameInfo,
  queryUnbindDrivers,
  RealNameRecord,
  submitRealName,
} from '../../../src/api/account/real-names'
import { fail, ok } from '../../answer'
import { area } from '../../area'
import { identityCardOf, isIssuedNumber } from '../../people/identity-cards'
import { personByPhone, type People, type Person } from '../../people/people'

const UNCERTIFIED = '10'
const AUDITING = '20'
const APPROVED = '30'

/** What people have submitted of their identity cards. How the audit stands is kept with the person. */
const realNames = area({
  // The keys are the person objects themselves, so a lookup needs the same object that the world
  // holds, not a copy with equal fields.
  seed: () => ({
    submitted: new Map<Person, RealNameRecord>(),
    remarks: new Map<Person, string>(),
    drivers: new Set<Person>(),
  }),
})

type State = ReturnType<typeof realNames.seed>

/** Of those who were certified before the sandbox started. */
function earlierRecord(person: Person, outsideUrl: string): RealNameRecord {
  const card = identityCardOf(person)
  return {
    realName: card.name,
    idNumber: card.number,
    idCardStartDate: card.validFrom,
    idCardDeadline: card.validUntil,
    longTermEffective: false,
    frontImageUrl: `${outsideUrl}/assets/shipper/images/idcard1.png`,
    backImageUrl: `${outsideUrl}/assets/shipper/images/idcard2.png`,
    frontFileUrlKey: 'assets/shipper/images/idcard1.png',
    backFileUrlKey: 'assets/shipper/images/idcard2.png',
    addrDetail: card.address,
  }
}

/**
 * A submitted number takes precedence over the one on the person's own card, since somebody may
 * have been certified with another.
 */
const numberOf = (state: State, person: Person) =>
  state.submitted.get(person)?.idNumber ?? identityCardOf(person).number

/**
 * A number counts as held while its audit is still running, but not by somebody uncertified or
 * whose account deletion is done. Stored numbers are in upper case, so the asked one is raised too
 * and a final x finds X.
 */
export const holderOf = (state: State, people: People, number: string) =>
  people.persons.find(
    person =>
      person.realNameStatus !== UNCERTIFIED &&
      person.deletion !== 'done' &&
      numberOf(state, person) === number.toUpperCase(),
  )

realNames.on<typeof getRealNameInfo>(
  'S /real-name/get-real-name-info',
  ({ state, user: { person }, text, outsideUrl }) => {
    if (!person) return ok()
    if (person.userBaseId !== text('memberId')) return fail('无权查看他人的实名信息')
    if (person.realNameStatus === UNCERTIFIED) return ok()
    // Somebody certified from the start has no submission, so their record is made up from their
    // card.
    const record = state.submitted.get(person) ?? earlierRecord(person, outsideUrl)
    return ok({ ...record, realNameStatus: person.realNameStatus, authRemark: state.remarks.get(person) })
  },
)

realNames.on<typeof checkIdentityConflict>(
  'S /real-name/check-identity-infoConflict',
  ({ state, people, user, text }) => {
    const holder = holderOf(state, people, text('idCardNumber'))
    // Finding one's own number is no conflict, so a certified person can enter it again.
    if (!holder || holder === user.person) return ok({ conflict: false })
    // Only the last four digits of the holder's phone go out, enough to recognise an account of
    // one's own.
    return ok({ conflict: true, phoneNumber: holder.phone.slice(-4) })
  },
)

/** What was recognised and left as it was is approved at once; the rest waits for `/control/real-name`. */
realNames.on<typeof submitRealName>(
  'S /real-name/submit-verify',
  ({ state, people, user: { person }, body }) => {
    const { realName, idNumber, frontImageOssKey, backImageOssKey, modifyField: changed } = body
    if (!person) return fail('请先绑定手机号')
    if (person.realNameStatus === AUDITING) return fail('实名信息审核中，请勿重复提交')
    if (!frontImageOssKey || !backImageOssKey) return fail('请上传身份证照片')
    // Only the shape of eight digits is tested, not whether the date exists or has passed. A
    // missing deadline becomes an empty string and fails, unless the card is valid for the long
    // term.
    if (!body.longTermEffective && !/^\d{8}$/.test(body.idCardDeadline ?? ''))
      return fail('有效期限格式不正确')
    // No holder at all is treated as the person themself, so this refuses only when somebody else
    // holds the number.
    if ((holderOf(state, people, idNumber) ?? person) !== person) return fail('该身份证号已被认证')

    const card = identityCardOf(person)
    // These mismatches are answered as a successful call with success false, unlike the refusals
    // above. Nothing has been stored by then, so the person keeps their status.
    if (!isIssuedNumber(idNumber) || (idNumber === card.number && realName !== card.name))
      return ok({ success: false })

    const byHand = changed.realName || changed.idNumber || changed.idCardDeadline
    // Both sides must have been recognised and none of the three fields changed. With two
    // recognised pictures and a corrected name, byHand is true and the person goes to AUDITING.
    const autoAudit = changed.frontImageOcr && changed.backImageOcr && !byHand
    state.submitted.set(person, {
      realName,
      idNumber: idNumber.toUpperCase(),
      idCardStartDate: body.idCardStartDate,
      idCardDeadline: body.idCardDeadline,
      longTermEffective: body.longTermEffective,
      addrDetail: body.addrDetail,
      frontImageUrl: body.frontImageUrl,
      backImageUrl: body.backImageUrl,
      frontFileUrlKey: frontImageOssKey,
      backFileUrlKey: backImageOssKey,
    })
    // The remark belongs to the previous audit and would otherwise be shown with the new
    // submission. The driver mark goes too, so the driver query below stops returning this person.
    state.remarks.delete(person)
    state.drivers.delete(person)
    // The new name applies at once, even while the audit is pending.
    Object.assign(person, { name: realName, realNameStatus: autoAudit ? APPROVED : AUDITING })
    return ok({ success: true, autoAudit })
  },
)

realNames.on<typeof getPersonalCargoOwnerByIdCardNo>(
  'S /psn-cgoer/get-by-id-card-no',
  ({ state, people, text }) => {
    // A holder without a shipping business gets the same empty answer as a number that nobody
    // holds.
    const holder = holderOf(state, people, text('idCardNo'))
    return holder?.business ? ok({ userBaseId: holder.userBaseId }) : ok()
  },
)

realNames.on<typeof queryUnbindDrivers>(
  'S /capacity/unBind-driver-query',
  ({ state, user: { person }, text, outsideUrl }) =>
    ok(
      person?.phone === text('telephone') && state.drivers.has(person)
        ? [earlierRecord(person, outsideUrl)]
        : [],
    ),
)

/** The network's operator knows every number under the name that is given, but for those that end in 0000. */
realNames.on<typeof checkThreeFactors>('S /central-authorization-letter/three-factors-check', ({ text }) =>
  ok({ result: isIssuedNumber(text('idNo')) && !text('mobile').endsWith('0000') ? '1' : '2' }),
)

/** Plays the auditor: `?account=13800000005&status=40&remark=照片模糊`. */
realNames.control('real-name', ({ state, people, query }) => {
  const person = personByPhone(people, query.account)
  if (!person) return
  // The status is taken as given and no submission is needed. A later call without a remark
  // overwrites the old one with an empty text.
  person.realNameStatus = query.status
  state.remarks.set(person, query.remark ?? '')
})

/** The platform knows this person as a driver already: `?account=13800000005`. */
realNames.control('driver-record', ({ state, people, query }) => {
  const person = personByPhone(people, query.account)
  if (person) state.drivers.add(person)
})

export default realNames
