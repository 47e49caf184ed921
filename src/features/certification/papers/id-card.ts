/*
 * Brings identity cards from several sources into one form shape, IdCard, checks them, and turns
 * them into the entry that is submitted. Stored persons, real-name records and known enterprises
 * all pass through idCardOfStored, so dates, gender and validity are translated in one place.
 * Photos of the two sides fill separate fields of the same card, and idCardOcrTag compares the
 * result with what was read.
 */
import dayjs from 'dayjs'
import type { RealNameRecord } from '@/api/account/real-names'
import type {
  EnterpriseQualification,
  KnownEnterprise,
  QualifiedPerson,
} from '@/api/certification/certification'
import type { PersonQualificationEntry } from '@/api/certification/commands'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { formatDate, readDate } from '@/utils/dates'
import { filledOf, omit } from '@/utils/records'
import type { FieldRules } from '@/utils/rules'
import { asText, isSameCode, pickTexts } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { comparableText, NO_VALIDITY, ocrTagBy, type PaperPhoto } from './photo'
import { dayOf, toLongTermCode, validityOf, validityRules, validityText } from './validity'

/** Whose card a company's papers hold. */
export const CertBizType = { LEGAL_PERSON: '10', TRUSTEE: '20' } as const

/**
 * Gives the first person with that code, or undefined when there is no record, no list or no
 * match.
 */
export const storedPerson = (stored: EnterpriseQualification | undefined, type: string) =>
  stored?.orchCompanyQualPsnApplyDTO?.find(({ certBizType }) => isSameCode(certBizType, type))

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

export type IdCard = ReturnType<typeof blankIdCard>

/** False for a birth date that doesn't exist: the identity check will refuse that number. */
function isMinor({ idCardNo }: IdCard) {
  // In an 18-character number the characters at index 6 to 13 are the birth date, such as
  // 19880612.
  const birth = readDate(idCardNo.slice(6, 14))
  // Counts full years, so the 18th birthday itself passes: somebody born on 2000-06-12 is a minor
  // through 2018-06-11.
  return birth.isValid() && dayjs().diff(birth, 'year') < 18
}

/** `missing` holds the complaints about empty fields. Without one for the address, that may be empty. */
export const idCardRules = (
  missing: Record<'photos' | 'name' | 'number', string> & { address?: string; minor?: string },
): FieldRules<IdCard> => ({
  photos: [[card => !card.idCardFrontOsskey || !card.idCardBackOsskey, missing.photos]],
  name: [[card => !card.name, missing.name]],
  idCardNo: [
    [card => !card.idCardNo, missing.number],
    [card => !VALIDATION_PATTERNS.idNumber.test(card.idCardNo), '身份证号格式不正确'],
    [isMinor, missing.minor ?? '法定代表人须年满18周岁'],
  ],
  detailAddr: missing.address ? [[card => !card.detailAddr.trim(), missing.address]] : [],
  cardValidity: validityRules('请选择身份证有效期', '身份证已过期，请检查更新后重新提交'),
})

const GENDERS: Record<string, string | undefined> = { 男: '1', 女: '2', 未知: '0' }

/** From the word on the card; a code stays. */
export const genderOf = (sex?: string | number) => GENDERS[asText(sex)] ?? asText(sex)

/**
 * Without a person this gives a card with no details. validityOf supplies validEndDate and
 * isLongTerm together, so the two can't come from different sources.
 */
export function idCardOfStored(person: Partial<QualifiedPerson> = {}): IdCard {
  return {
    ...pickTexts(person, 'name', 'idCardNo', 'detailAddr', 'nation', 'issueAgency'),
    ...pickTexts(person, 'idCardFrontOsskey', 'idCardFrontUrl', 'idCardBackOsskey', 'idCardBackUrl'),
    gender: genderOf(person.gender),
    birthday: dayOf(person.birthday),
    validStartDate: dayOf(person.validStartDate),
    ...validityOf(person.validEndDate, person.validIsLong),
  }
}

/**
 * Renames the record's fields to those of a stored person. Where two fields may hold the same
 * thing, an empty first one gives way to the second, which is why this uses || and not ??.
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
 * This source has only the addresses of the pictures, so the keys are derived from them. It passes
 * no long-term flag either: the term rests on timeLimit alone.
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
  // The term is taken over as a pair or not at all. filledOf keeps a false, so if isLongTerm
  // stayed in `known`, a source without any term would reset a long-term card. With neither value
  // the last argument is an empty string or undefined, which Object.assign ignores.
  Object.assign(card, filledOf(known), (isLongTerm || validEndDate) && { isLongTerm, validEndDate })
}

export const ID_CARD_FRONT: PaperPhoto<IdCard> = {
  name: '身份证人像面',
  blank: { name: '', idCardNo: '', detailAddr: '' },
  unseen: ['birthday', 'nation', 'gender'],
  // A read without a number counts as failed. A missing sex becomes 未知 and so the code "0", "not
  // stated".
  read: ({ idCardOcrDTO: read }) =>
    read?.idCard
      ? {
          name: read.name ?? '',
          idCardNo: read.idCard,
          detailAddr: read.address ?? '',
          birthday: dayOf(read.birthday),
          nation: read.nation ?? '',
          gender: genderOf(read.sex || '未知'),
        }
      : undefined,
}

export const ID_CARD_BACK: PaperPhoto<IdCard> = {
  name: '身份证国徽面',
  blank: NO_VALIDITY,
  unseen: ['issueAgency', 'validStartDate'],
  // A read without the issuing authority counts as failed, even if it has dates.
  read: ({ idCardOcrDTO: read }) => {
    if (!read?.authority) return undefined
    // The term may come as a word: a timeLimit of 长期 without a flag gives isLongTerm true and an
    // empty end date.
    const validity = validityOf(read.timeLimit, read.longTermValid)
    // A card that is valid for good keeps no start date, even if one was read.
    return {
      issueAgency: read.authority,
      validStartDate: validity.isLongTerm ? '' : dayOf(read.issueDate),
      ...validity,
    }
  },
}

/**
 * One table serves both sides. The name, number and address are undefined in a read of the emblem
 * side, and the term in one of the portrait side, so ocrTagBy skips them. The keys are the
 * platform's names.
 */
export const idCardOcrTag = ocrTagBy<IdCard>({
  name: card => comparableText(card.name),
  idNumber: card => comparableText(card.idCardNo),
  fullAddress: card => comparableText(card.detailAddr),
  idCardDeadline: validityText,
})

const compact = (day: string) => formatDate(day, 'YYYYMMDD')

/**
 * The addresses of the pictures stay behind, and isLongTerm travels as the code in validIsLong.
 * The card is spread first so that the compact dates, 20360518 for 2036-05-18, replace the form's
 * own.
 */
export function toPersonQualificationEntry(card: IdCard, certBizType: string) {
  return {
    ...omit(card, 'idCardFrontUrl', 'idCardBackUrl', 'isLongTerm'),
    certBizType,
    birthday: compact(card.birthday),
    validStartDate: compact(card.validStartDate),
    validEndDate: compact(card.validEndDate),
    validIsLong: toLongTermCode(card),
  } satisfies PersonQualificationEntry
}
