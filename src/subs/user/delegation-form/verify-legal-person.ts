// A legal person who is their own trustee proves that the phone number is theirs: by its operator's register, or by their face.
import { updateIdentityCard } from '@/api/account/real-names'
import { changeLegalTelephone, getAuthorizationPhones } from '@/api/certification/authorisation'
import type { EnterpriseCertificationForm as Form } from '@/features/certification/form/model'
import { passesThreeFactors, registerTrustee } from '@/features/certification/identity/checks'
import {
  startFaceVerification,
  takePassedFaceVerification,
} from '@/features/certification/identity/face-check'
import { CertBizType, toPersonQualificationEntry } from '@/features/certification/papers/id-card'
import { VerifyMethod } from '@/features/certification/papers/letter'
import { stopWith, type Step } from '@/hooks/command/step'
import { Stopped } from '@/utils/stopped'

/** The person has numbers of their own at the platform. */
export const HAS_NUMBERS = '20'
const NOT_UPDATED = '更新三要素接口调用失败'

interface Proof {
  userId: string
  /** They are known under another number, which this one replaces once it is proven. */
  isRebinding: boolean
}

/** The proof is there: the platform notes it. */
async function keepProof(step: Step, { legalPerson, letter }: Form, { userId, isRebinding }: Proof) {
  if (isRebinding)
    await step.send(() => changeLegalTelephone({ userBaseId: userId, newTelephone: letter.authorizedMobile }))

  const card = toPersonQualificationEntry(legalPerson, CertBizType.LEGAL_PERSON)
  const proven = {
    userId,
    authMode: letter.legalPersonVerifyMethod,
    userName: card.name,
    idCardNo: card.idCardNo,
    idCardPortraitUrl: card.idCardFrontOsskey,
    idCardEmblemUrl: card.idCardBackOsskey,
    birthday: card.birthday,
    gender: card.gender,
    nation: card.nation,
    issueAgency: card.issueAgency,
    addrDetail: card.detailAddr,
    startDate: card.validStartDate,
    untilDate: card.validEndDate,
    validIsLong: card.validIsLong,
    // The card's address is one text here.
    provinceCode: '',
    provinceName: '',
    cityCode: '',
    cityName: '',
    countyCode: '',
    countyName: '',
  }
  const { model, message } = await step.send(() => updateIdentityCard(proven, { refusalText: NOT_UPDATED }))
  if (!model) stopWith(message || NOT_UPDATED)
}

/** Resolves when the submission may go on. A check of the face ends it: the user submits again when they are back. */
export async function verifyLegalPerson(step: Step, form: Form) {
  const { name, idCardNo } = form.legalPerson
  const { authorizedMobile: phone, smsVerificationCode, legalPersonVerifyMethod: method } = form.letter
  const { model: known } = await step.wait(getAuthorizationPhones({ name, idCardNo }))
  const isRebinding = known?.addPhoneNumberFlag === HAS_NUMBERS && !known.phoneNumberList?.includes(phone)

  if (isRebinding)
    await step.confirm({
      title: '提示',
      msg: `您已经成为调度/司机，绑定了其他手机号，若您使用当前手机号，认证成功后，将与之前手机号解绑，后续登录时使用新的手机号${phone}登录司机端/调度端/货主端 `,
    })
  const { userBaseId: userId = '', authMode } = isRebinding
    ? { userBaseId: known.userBaseId, authMode: undefined }
    : await registerTrustee(step, form.legalPerson, phone)
  if (authMode === method) return

  if (method === VerifyMethod.PHONE) {
    if (await passesThreeFactors(step, form.legalPerson, phone))
      return keepProof(step, form, { userId, isRebinding })
    await step.confirm({
      title: '提示',
      msg: '法人手机号校验不通过，该手机号不是法人手机号。',
      confirmButtonText: '继续人脸识别',
      cancelButtonText: '修改手机号',
    })
  }
  await startFaceVerification(
    step,
    { userId, name, idcard: idCardNo, phone },
    { isRebinding, smsVerificationCode },
  )
  throw new Stopped()
}

/** Back from the face check. Without one that has passed for this very person, nothing happens. */
export async function resumeAfterFaceVerification(step: Step, form: Form) {
  const check = takePassedFaceVerification<Proof & { smsVerificationCode: string }>(form.legalPerson.idCardNo)
  if (!check) return
  Object.assign(form.letter, {
    isLegalPersonTrustee: true,
    legalPersonVerifyMethod: VerifyMethod.FACE,
    authorizedMobile: check.phone,
    smsVerificationCode: check.smsVerificationCode,
  })
  await keepProof(step, form, check)
}
