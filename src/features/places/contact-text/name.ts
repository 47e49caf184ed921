import { stripTrailingPhoneLabel, type PhoneHit } from './phone'
import { EDGE, HAN, HONORIFICS, NAME_LABELS, pattern, PROVINCE_PREFIXES, textsAfter } from './words'

const NAME_SHAPE = `${HAN}{2,8}[A-Za-z]{0,8}`
/** Such as "李先生". */
const TITLED_NAME = `${HAN}{1,4}(?:${HONORIFICS})`

const isProvincePrefixed = (text: string) => pattern`^(?:${PROVINCE_PREFIXES})`.test(text)

const LONG_SURNAME = /^(?:欧阳|司马|上官|诸葛|夏侯|皇甫|尉迟|慕容|令狐|司徒|端木|公孙|申屠)(?=.)/

/** Short names may contain the characters for street or yard, so only longer texts are tested for them. */
const isPlaceLike = (text: string) =>
  /[省市区县]$/.test(text) ||
  (text.replace(LONG_SURNAME, '某').length > 3 && /[省市区县镇乡村路街道号港场库]/.test(text))

export const isNameLike = (text: string) =>
  pattern`^${HAN}{2,8}[A-Za-z]*$`.test(text) && !isProvincePrefixed(text) && !isPlaceLike(text)

const ifNameLike = (text = '') => (isNameLike(text) ? text : '')

export const nameAtStart = (text: string) => ifNameLike(pattern`^${NAME_SHAPE}`.exec(text)?.[0])

/** From its third character on, a name ends where a region's begins. */
function readName(text: string) {
  const [, han = '', letters = ''] =
    pattern`^(${HAN}{2}(?:(?![省市县区旗州盟])${HAN}){0,6})([A-Za-z]{0,8})`.exec(text) ?? []
  return ifNameLike(han + letters) || han
}

export const findLabelledName = (text: string) =>
  textsAfter(NAME_LABELS, text).map(readName).find(Boolean) ??
  pattern`${EDGE}[号室栋楼层院]*(${TITLED_NAME})`.exec(text)?.[1] ??
  ''

/** At the start of the text, or right before its phone number. */
export function findNameAtEdges(text: string, hit?: PhoneHit) {
  const first = ifNameLike(pattern`^${NAME_SHAPE}(?=[\s\d，,]|$)`.exec(text)?.[0])
  if (first || !hit) return first
  const last = pattern`${EDGE}(${NAME_SHAPE})$`.exec(stripTrailingPhoneLabel(text.slice(0, hit.start)))?.[1]
  return ifNameLike(stripTrailingPhoneLabel(last ?? ''))
}

/** A name at the start: one with a title, or a few characters followed by a region or by nothing. */
export function findLeadingName(text: string) {
  const titled = pattern`^${TITLED_NAME}`.exec(text)?.[0]
  if (titled) return titled
  const name = ifNameLike(pattern`^${HAN}{2,5}`.exec(text)?.[0])
  const region = pattern`省|自治区|特别行政区|(?:北京|上海|天津|重庆)市|^${HAN}{1,10}[市区县旗]`
  const rest = text.slice(name.length)
  return !rest || region.test(rest) ? name : ''
}
