/*
 * Carries an identity card's data from the server's record into the form, from a recognised photo
 * into the form, and from the form into the submission. toForm gives the starting form,
 * fieldsOfPhoto a part to be laid over it, and toSubmission compares the result with the data as
 * it was filled in. Inside the form a deadline has dashes and is empty for a card for life, and
 * the submission turns it back into plain digits.
 */
import type { RealNameRecord, RealNameSubmission } from '@/api/account/real-names'
import type { RecognisedIdCard } from '@/api/pictures/recognition'
import type { CardSide } from '@/features/certification/papers/id-card'
import { getValidityState, validityOf } from '@/features/certification/papers/validity'
import type { UploadedFile } from '@/features/pictures/upload/useUpload'
import type { Rule } from '@/utils/rules'
import { VALIDATION_PATTERNS } from '@/utils/validation'

/** The form. What else the server has sent stays in it, and goes back unchanged. */
export interface IdentityRecord extends RealNameRecord {
  /** "YYYY-MM-DD" */
  idCardDeadline: string
  longTermEffective: boolean
}

export const NAME_LENGTH = 50

/**
 * The middle dot stays, since it separates the parts of some names. Latin letters, digits and
 * spaces go.
 */
export const chineseOnly = (text: string) => text.replace(/[^\u4e00-\u9fa5·]/g, '')
/**
 * Filters before cutting, so characters that are dropped don't use up the length.
 */
export const keepChineseNameChars = (text = '') => chineseOnly(text).slice(0, NAME_LENGTH)

/**
 * Both the server's record and a photo pass through here, so "20300105" becomes "2030-01-05" and
 * "长期" an empty date with the long-term mark, wherever they come from.
 */
function deadlineOf(...read: Parameters<typeof validityOf>) {
  const { isLongTerm, validEndDate } = validityOf(...read)
  return { longTermEffective: isLongTerm, idCardDeadline: validEndDate }
}

/** Without a record, an empty form. */
export function toForm(record?: Partial<RealNameRecord> | null): IdentityRecord {
  // The two url keys are taken out of the rest, so they don't go back with the submission. Their
  // values live on as the OSS keys, which keep their own value where the url key is empty.
  const { frontFileUrlKey, backFileUrlKey, ...fields } = record ?? {}
  return {
    ...fields,
    realName: keepChineseNameChars(fields.realName ?? ''),
    idNumber: fields.idNumber ?? '',
    ...deadlineOf(fields.idCardDeadline, fields.longTermEffective),
    frontImageOssKey: frontFileUrlKey || fields.frontImageOssKey,
    backImageOssKey: backFileUrlKey || fields.backImageOssKey,
  }
}

/** What a photo puts into the form. What couldn't be read is emptied, to be typed by hand. */
export function fieldsOfPhoto(
  side: CardSide,
  photo: UploadedFile,
  card: RecognisedIdCard = {},
): Partial<IdentityRecord> {
  // Each side returns only its own fields, so laying one over the form leaves the other side
  // alone. Fields that weren't recognised are present as empty or undefined, and so overwrite what
  // an earlier photo had filled in.
  if (side === 'front') {
    return {
      frontImageUrl: photo.fileUrl,
      frontImageOssKey: photo.ossKey,
      realName: keepChineseNameChars(card.name ?? ''),
      idNumber: card.idCard ?? '',
      gender: card.sex,
      nation: card.nation,
      dateOfBirth: card.birthday,
      addrDetail: card.address,
    }
  }
  return {
    backImageUrl: photo.fileUrl,
    backImageOssKey: photo.ossKey,
    ...deadlineOf(card.timeLimit, card.longTermValid),
    issueAgency: card.authority,
    idCardStartDate: card.issueDate,
  }
}

export type CheckedField = 'realName' | 'idNumber' | 'idCardDeadline'

/** `isRefused`: the register doesn't know this name with this number. */
export const FIELD_RULES: Record<CheckedField, Rule<IdentityRecord & { isRefused: boolean }>[]> = {
  realName: [
    [form => !form.realName, '请输入姓名'],
    [form => form.isRefused, '身份证姓名二要素失败，请确认准确性'],
  ],
  idNumber: [
    [form => !form.idNumber, '请输入身份证号'],
    [form => !VALIDATION_PATTERNS.idNumber.test(form.idNumber), '身份证号格式不正确'],
    [form => form.isRefused, '身份证号二要素失败，请确认准确性'],
  ],
  idCardDeadline: [
    [form => !form.longTermEffective && !form.idCardDeadline, '请选择有效期限'],
    [form => !form.longTermEffective && getValidityState(form.idCardDeadline) === 'expired', '已过期'],
  ],
}

/**
 * Asks only whether everything is there, with the long-term mark standing in for a date. Format
 * and expiry are left to FIELD_RULES.
 */
export const isComplete = (form: IdentityRecord) =>
  [
    form.realName,
    form.idNumber,
    form.longTermEffective || form.idCardDeadline,
    form.frontImageUrl,
    form.backImageUrl,
  ].every(Boolean)

/** `originalData` is the form as the server and the photos have filled it. */
export function toSubmission(
  form: IdentityRecord,
  originalData: IdentityRecord,
  recognised: Record<CardSide, boolean>,
): RealNameSubmission {
  // The form is spread first, so that the server's other fields go along and the deadline can be
  // replaced: "2030-01-05" leaves as "20300105", and a card for life sends none. The modifyField
  // flags compare with originalData, so a name read from a photo counts as changed only once the
  // user has edited it.
  return {
    ...form,
    idCardDeadline: form.longTermEffective ? undefined : form.idCardDeadline.replaceAll('-', ''),
    modified: false,
    modifyField: {
      idNumber: form.idNumber !== originalData.idNumber,
      realName: form.realName !== originalData.realName,
      idCardDeadline: form.idCardDeadline !== originalData.idCardDeadline,
      frontImageOcr: recognised.front,
      backImageOcr: recognised.back,
    },
  }
}

/** A long id would lose its last digits as a number. */
export const asMemberId = (id: string) => (Number.isSafeInteger(Number(id)) ? Number(id) : id)
