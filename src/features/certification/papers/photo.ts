// What the photo of a paper puts into its form, and what the reviewer is told of it.
import type { Recognition } from '@/api/pictures/recognition'
import { getUrlObjectKey } from '@/features/pictures/object-key'
import { toast } from '@/kit/toast'
import { pick } from '@/utils/records'
import { validityOf, type Validity } from './validity'

/** A stored picture. Of some the platform tells only the address. */
export const pictureOf = (key: string | undefined, fileUrl = '') => ({
  ossKey: key || getUrlObjectKey(fileUrl),
  fileUrl,
})

export interface PaperPhoto<Fields> {
  name: string
  /** Nothing when the photo lacks what such a paper always shows. */
  read: (recognition: Recognition) => Partial<Fields> | undefined
  /** The fields whose manual changes the reviewer is told of, with their values for when nothing was read. */
  blank: Partial<Fields>
  /** The fields without a row: nobody would see that they still tell of an earlier photo. */
  unseen: (keyof Fields)[]
}

export const NO_VALIDITY: Validity = { validEndDate: '', isLongTerm: false }

/** A paper that names its last day isn't valid for good, whatever else was read. */
export const termOf = (end: string | undefined, longTerm: unknown) => validityOf(end, !end && longTerm)

/**
 * Fills the fields from a photo, and gives what was read. Those without a row begin as in `before`. Of a recognition
 * that failed, the upload has told.
 */
export function acceptRecognition<Fields extends object>(
  paper: PaperPhoto<Fields>,
  recognition: Recognition | undefined,
  fields: Fields,
  before: Fields,
): Partial<Fields> {
  const read = recognition && paper.read(recognition)
  if (recognition && !read) toast.error(`OCR识别失败，请上传${paper.name}。`)
  Object.assign(fields, pick(before, ...paper.unseen), read)
  return { ...paper.blank, ...read }
}

const FULL_WIDTH_OFFSET = 0xfee0
const SIGNS = { from: '。—•・\u3000【】“”‘’', to: '.-·· []""\'\'' }

/** Recognised and typed texts, made comparable: letters, digits and the usual signs in their narrow forms. */
export const normalizeRecognizedText = (text: string | null | undefined) =>
  (text ?? '')
    .replace(/[Ａ-Ｚａ-ｚ０-９（），－＆．／＇]/g, wide =>
      String.fromCharCode(wide.charCodeAt(0) - FULL_WIDTH_OFFSET),
    )
    .replace(/./g, sign => SIGNS.to[SIGNS.from.indexOf(sign)] ?? sign)
    .trim()

/** The digits of a recognised permit number, which may be full-width. */
export const normalizeLicenseDigits = (text: string | null | undefined) =>
  normalizeRecognizedText(text).replace(/\D/g, '')

/** The platform's name for a field, and the form in which it compares; undefined for a side that wasn't read. */
type Comparisons<Fields> = Record<string, (fields: Partial<Fields>) => string | undefined>

export const comparableText = (value: string | undefined) => value && normalizeRecognizedText(value)

/** Tells the reviewer which of the recognised values the user has changed by hand. */
export const ocrTagBy =
  <Fields>(comparisons: Comparisons<Fields>) =>
  (entered: Fields, read: Partial<Fields> | undefined) => {
    if (!read) return null
    const changed = Object.entries(comparisons).filter(
      ([, of]) => of(read) !== undefined && of(read) !== of(entered),
    )
    return JSON.stringify(changed.map(([name]) => name))
  }
