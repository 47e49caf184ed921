/*
 * Turns the identity card kept by the form into requests to the platform, for a person who ships
 * in their own name. Registration first obtains a user id from `registerTrustee` and then creates
 * the shipper. A change first updates the papers of the person's company, which yields the user
 * id, and then submits the card as a real-name record for a verdict. In either path a missing user
 * id stops the command before the last request.
 */
import { registerPersonalCargoOwner } from '@/api/account/personal-shippers'
import { submitRealName, type RealNameRecord } from '@/api/account/real-names'
import { SmeCompanyType } from '@/configs/business-enums'
import { stopAtDialog, stopWith, type Step } from '@/hooks/command/step'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { filledOf } from '@/utils/records'
import { registerTrustee } from '../identity/checks'
import type { CardSide, IdCard } from '../papers/id-card'
import { VerifyMethod } from '../papers/letter'
import { END_OF_LONG_TERM, NOT_IN_REGISTER, updatePersonalCompany } from './personal-company'

/** A number, and none for what isn't stated. */
const genderCodeOf = ({ gender }: IdCard) => numberOf(gender) || undefined

/** To be called within `step.send`, as the change. */
export async function registerPersonalShipper(step: Step, card: IdCard, mobile: string) {
  const { userBaseId } = await registerTrustee(step, card, mobile)
  const { name, idCardNo, nation, issueAgency } = card
  // A long-term card may carry an empty last day, so END_OF_LONG_TERM goes out in its place; a
  // card valid until 2030-05-01 sends that day. An empty birthday or start date becomes undefined
  // instead of an empty string.
  const registration = {
    userId: userBaseId || stopWith('未获取到受托人用户标识'),
    relCoId: useUserStore().companyModel?.companyId,
    companyType: SmeCompanyType.PERSONAL,
    authMode: VerifyMethod.PHONE,
    mobile,
    userName: name,
    idCardNo,
    nation,
    issueAgency,
    idCardPortraitUrl: card.idCardFrontOsskey,
    idCardEmblemUrl: card.idCardBackOsskey,
    addrDetail: card.detailAddr,
    gender: genderCodeOf(card),
    birthday: card.birthday || undefined,
    startDate: card.validStartDate || undefined,
    untilDate: card.isLongTerm ? END_OF_LONG_TERM : card.validEndDate,
  }
  await registerPersonalCargoOwner(registration, { refusalText: '创建失败' })
}

/**
 * Name, number and the long-term flag stay outside `filledOf`, so they are in the record whatever
 * they hold, a false flag included.
 */
const realNameOf = (card: IdCard): RealNameRecord => ({
  realName: card.name,
  idNumber: card.idCardNo,
  longTermEffective: card.isLongTerm,
  ...filledOf({
    frontImageUrl: card.idCardFrontUrl,
    backImageUrl: card.idCardBackUrl,
    frontImageOssKey: card.idCardFrontOsskey,
    backImageOssKey: card.idCardBackOsskey,
    idCardStartDate: card.validStartDate,
    idCardDeadline: card.validEndDate,
    birthday: card.birthday,
    gender: genderCodeOf(card),
    nation: card.nation,
    addrDetail: card.detailAddr,
    issueAgency: card.issueAgency,
  }),
})

interface CardChange {
  companyId: string
  card: IdCard
  before: IdCard
  recognised: Record<CardSide, boolean>
}

/** The card goes into the company's papers, and to the review of the person's real name. True when that approves it at once. */
export async function changePersonalShipper(step: Step, { companyId, card, before, recognised }: CardChange) {
  const { memberModel, userModel } = useUserStore()
  const record = realNameOf(card)
  // The deadline loses its dashes for the review alone, 2030-05-01 becoming 20300501; `record`
  // keeps them for the company's papers.
  const submission = {
    ...record,
    memberId: memberModel?.id,
    realNameStatus: userModel?.realNameStatus ?? '',
    idCardDeadline: record.idCardDeadline?.replaceAll('-', ''),
    modified: false,
    modifyField: {
      idNumber: card.idCardNo !== before.idCardNo,
      realName: card.name !== before.name,
      idCardDeadline: card.validEndDate !== before.validEndDate,
      frontImageOcr: recognised.front,
      backImageOcr: recognised.back,
    },
  }
  // Has to come first: it gives the user id that the review needs, and when it stops, no review is
  // requested.
  const userBaseId = await updatePersonalCompany(step, companyId, record)
  const { model: verdict } = await submitRealName({ ...submission, userBaseId })
  // An accepted card that isn't approved at once gives false. A missing verdict counts as a
  // refusal and shows the register message.
  return verdict?.success
    ? Boolean(verdict.autoAudit)
    : stopAtDialog(verdict?.twoFactorsCheckResult || NOT_IN_REGISTER)
}
