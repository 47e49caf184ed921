/*
 * Translates identity cards between the platform's spellings and the one shape that the forms
 * keep. Stored persons, real-name records and known enterprises all pass through idCardOfStored,
 * so gaps, gender, days and validity are treated in one place. A card from another source can then
 * be merged into the one a form holds, and toPersonQualificationEntry leads back to the platform's
 * spelling.
 */
import type { RealNameRecord } from '@/api/account/real-names'
import type { KnownEnterprise, QualifiedPerson } from '@/api/certification/certification'
import type { PersonQualificationEntry } from '@/api/certification/commands'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { formatDate } from '@/utils/dates'
import { filledOf, omit, pick } from '@/utils/records'
import { asText } from '@/utils/text'
import { dayOf, toLongTermCode, validityOf } from '../licence-fields'

export const CertBizType = { LEGAL_PERSON: '10', TRUSTEE: '20' } as const

/** The side with the portrait, and that with the emblem. */
export type CardSide = 'front' | 'back'

/** An identity card as the forms keep it. Each of the platform's spellings is translated here. */
export const blankIdCard = () => ({
  name: '',
  idCardNo: '',
  detailAddr: '',
  idCardFrontOsskey: '',
  idCardFrontUrl: '',
  idCardBackOsskey: '',
  idCardBackUrl: '',
  /** "1" male, "2" female, "0" not stated. */
  gender: '',
  nation: '',
  birthday: '',
  issueAgency: '',
  validStartDate: '',
  validEndDate: '',
  isLongTerm: false,
})

/**
 * Derived from the blank card, so a new field is added there and needs a place in the translations
 * below.
 */
export type IdCard = ReturnType<typeof blankIdCard>

/**
 * A value that is no key here, such as "1", is undefined in this table, and genderOf then returns
 * it as text.
 */
const GENDERS: Record<string, string | undefined> = { 男: '1', 女: '2', 未知: '0' }

/** From the word on the card; a code stays. */
export const genderOf = (sex?: string | number) => GENDERS[asText(sex)] ?? asText(sex)

export function idCardOfStored(person: Partial<QualifiedPerson> = {}): IdCard {
  // The blank card comes first, and filledOf leaves out what the person lacks, so a missing field
  // keeps its empty text instead of becoming undefined. The end date and the long-term flag come
  // from validityOf together, since each depends on both stored values.
  return {
    ...blankIdCard(),
    ...filledOf(pick(person, 'name', 'idCardNo', 'detailAddr', 'nation', 'issueAgency')),
    ...filledOf(pick(person, 'idCardFrontOsskey', 'idCardFrontUrl', 'idCardBackOsskey', 'idCardBackUrl')),
    gender: genderOf(person.gender),
    birthday: dayOf(person.birthday),
    validStartDate: dayOf(person.validStartDate),
    ...validityOf(person.validEndDate, person.validIsLong),
  }
}

/**
 * Some fields have two spellings. `||` moves on to the second one when the first is an empty text,
 * too, which `??` wouldn't do.
 */
export const idCardOfRealName = (record?: RealNameRecord | null) =>
  idCardOfStored({
    name: record?.realName,
    idCardNo: record?.idNumber,
    detailAddr: record?.addrDetail,
    idCardFrontOsskey: record?.frontImageOssKey || record?.frontFileUrlKey,
    idCardFrontUrl: record?.frontImageUrl,
    idCardBackOsskey: record?.backImageOssKey || record?.backFileUrlKey,
    idCardBackUrl: record?.backImageUrl,
    gender: record?.gender,
    nation: record?.nation,
    birthday: record?.birthday || record?.dateOfBirth,
    issueAgency: record?.issueAgency,
    validStartDate: record?.idCardStartDate,
    validEndDate: record?.idCardDeadline,
    validIsLong: String(record?.longTermEffective),
  })

/**
 * This source has only the addresses of the pictures, so their keys are derived from them. It
 * passes no long-term flag, which leaves the validity to `timeLimit` alone.
 */
export const idCardOfKnownEnterprise = (known: KnownEnterprise) =>
  idCardOfStored({
    name: known.legalPerson,
    idCardNo: known.legalPersonIdCard,
    detailAddr: known.address,
    idCardFrontOsskey: getUrlObjectKey(known.legalPersonIdCardFrontUrl),
    idCardFrontUrl: known.legalPersonIdCardFrontUrl,
    idCardBackOsskey: getUrlObjectKey(known.legalPersonIdCardBackUrl),
    idCardBackUrl: known.legalPersonIdCardBackUrl,
    gender: known.sex,
    nation: known.nation,
    birthday: known.birthday,
    issueAgency: known.authority,
    validStartDate: known.issueDate,
    validEndDate: known.timeLimit,
  })

/** Takes over what another source knows of the card. What that lacks stays as it is. */
export function completeIdCard(card: IdCard, { isLongTerm, validEndDate, ...known }: IdCard) {
  // Changes the caller's card in place. End date and long-term flag are taken as a pair: if the
  // card ends on 2024-03-10 and the other source says long-term without a date, the old day is
  // overwritten with an empty text. When the source has neither, the last argument is an empty
  // text, from which Object.assign copies nothing.
  Object.assign(card, filledOf(known), (isLongTerm || validEndDate) && { isLongTerm, validEndDate })
}

/**
 * For example, "2024-03-10" becomes "20240310".
 */
const compact = (day: string) => formatDate(day, 'YYYYMMDD')

export function toPersonQualificationEntry(card: IdCard, certBizType: string) {
  // The pictures travel by their keys, so the addresses are left out. `isLongTerm` belongs to the
  // forms and is replaced by the code in `validIsLong`.
  return {
    ...omit(card, 'idCardFrontUrl', 'idCardBackUrl', 'isLongTerm'),
    certBizType,
    birthday: compact(card.birthday),
    validStartDate: compact(card.validStartDate),
    validEndDate: compact(card.validEndDate),
    validIsLong: toLongTermCode(card),
  } satisfies PersonQualificationEntry
}
