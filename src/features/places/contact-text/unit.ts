/*
 * Finds the unit or company in a contact text by four routes: after a label, at the end of an
 * address, as a separate word ending in 公司, or as what remains once name, address and labels are
 * removed. The second and the last accept a text only if looksLikeOrgName does.
 */
import { findMobileNumber } from './phone'
import {
  ADDRESS_LABELS,
  ALL_LABELS,
  BREAKS,
  everywhere,
  NAME_LABELS,
  pattern,
  PHONE_LABELS,
  textsAfter,
  tidy,
  UNIT_LABELS,
  valueBefore,
  withoutOuterSeparators,
} from './words'

const NEXT_LABELS = `${NAME_LABELS}|${ADDRESS_LABELS}|单位名称|收货单位|发货单位|${PHONE_LABELS}`

function readUnit(text: string) {
  const value = valueBefore(NEXT_LABELS, text)
  // Without a phone number start is undefined, and slice keeps the whole value.
  return withoutOuterSeparators(value.slice(0, findMobileNumber(value)?.start))
}

/** The longest, where there are several. */
export const findLabelledUnit = (text: string) =>
  textsAfter(UNIT_LABELS, text)
    .map(readUnit)
    .reduce((longest, unit) => (unit.length > longest.length ? unit : longest), '')

export function looksLikeOrgName(text: string) {
  if (text.length < 2 || text.length > 50) return false
  // Tested before the place characters, so 某某路物流 passes although it contains 路.
  if (/集团|公司|厂|中心|仓库|物流|合作社/.test(text)) return true
  return (
    !/[省市区县旗乡镇路街巷号栋楼室弄]/.test(text) &&
    /^(?!\d+$)[\u4e00-\u9fa5a-z\d（）()·.-]{4,}$/i.test(text)
  )
}

export function splitTrailingOrg(text: string) {
  const parts = text
    .split(/[，,、;；|]/)
    .map(part => part.trim())
    .filter(Boolean)
  const unit = parts.pop() ?? ''
  // A text of one part stays the address, even if it looks like a unit.
  return parts.length && looksLikeOrgName(unit)
    ? { address: parts.join(''), unit }
    : { address: text, unit: '' }
}

/** A company that is a word of its own. */
export const findCompany = (text: string) =>
  pattern`(?:^|[${BREAKS}])([^${BREAKS}\d]{2,40}公司)(?![^${BREAKS}\d])`.exec(text)?.[1] ?? ''

/** What is neither the name, nor the address, nor a label, if it may be a unit. */
export function leftoverAsUnit(text: string, name: string, address: string) {
  const words = (of: string) => tidy(of.replace(everywhere(pattern`[${BREAKS}]`), ' '))
  const rest = words(text)
    .replace(words(address), ' ')
    .replace(words(name), ' ')
    .replace(everywhere(pattern`${ALL_LABELS}`), ' ')
  return looksLikeOrgName(tidy(rest)) ? tidy(rest) : ''
}
