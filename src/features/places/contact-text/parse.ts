/*
 * Turns a pasted text into name, phone, address and unit by taking away what is already known. The
 * phone number is found first, because its position helps to find the name; the name is then cut
 * out of the address, and the unit is split off or picked from what is left. A text with a company
 * in it is first parsed without that company, and parsed again as a whole if no address comes out.
 */
import { cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH } from '../address/address'
import { findLabelledAddress, findUnlabelledAddress, looksLikeAddress } from './address'
import { findLabelledName, findLeadingName, findNameAtEdges } from './name'
import { splitNameAndAddress, splitNameBeforeProvince } from './name-and-address'
import { findMobileNumber, stripTrailingPhoneLabel, withoutPhone, type PhoneHit } from './phone'
import { findCompany, findLabelledUnit, leftoverAsUnit, splitTrailingOrg } from './unit'
import { BREAKS, escapeRegExp, pattern, tidy, withoutOuterSeparators } from './words'

const MAX_NAME_LENGTH = 20
const MAX_UNIT_LENGTH = 100

/** What wasn't found is ''. */
export interface ContactAddressParseResult {
  name: string
  phone: string
  addressDetail: string
  orgName: string
}

/** Makes fields of a pasted contact text. */
export function parseContactAddressText(pasted = ''): ContactAddressParseResult {
  const text = pasted.trim()
  const company = findCompany(text)
  const found = company ? parse(text.replace(company, ' ').trim()) : undefined
  // Where no other place is named, the company is the place.
  return found?.addressDetail ? { ...found, orgName: company } : parse(text)
}

/** The finders guess, and the first that finds something wins. */
function parse(text: string): ContactAddressParseResult {
  const hit = findMobileNumber(text)
  const rest = hit ? withoutPhone(text, hit) : text

  const { name, address: besideName } = findName(text, tidy(rest), hit)
  let address = findLabelledAddress(rest) || besideName || findUnlabelledAddress(withoutName(rest, name))
  address = withoutName(address, name)
  if (hit) address = address.replaceAll(hit.phone, ' ')

  // Reads the full text and not rest, because readUnit ends a unit at the phone number, where rest
  // has only a blank.
  let unit = findLabelledUnit(text)
  if (!unit) ({ address, unit } = splitTrailingOrg(address))
  // The separators must last until here: splitTrailingOrg cuts at them, and withoutName puts a
  // comma where the name stood.
  address = withoutSeparators(address)
  if (!unit && name && hit && address) unit = leftoverAsUnit(rest, name, address)
  if (unit) address = tidy(address.replaceAll(unit, ' '))

  return {
    name: cutText(name, MAX_NAME_LENGTH),
    phone: hit?.phone ?? '',
    addressDetail: cutText(address, MAX_DETAIL_LENGTH),
    orgName: cutText(withoutSeparators(unit), MAX_UNIT_LENGTH),
  }
}

/** With the address when the two were told apart in one go. */
function findName(text: string, rest: string, hit?: PhoneHit): { name: string; address?: string } {
  const labelled = findLabelledName(text)
  if (labelled) return { name: labelled }

  // Without a phone number this is '', so the prefix gives no name. Otherwise all that stands
  // before the number is taken as the name, unless it looks like an address; "张 三 138..." gives
  // 张三.
  const before = text.slice(0, hit?.start ?? 0)
  const prefix = looksLikeAddress(before) ? '' : stripTrailingPhoneLabel(before)
  const name = withoutOuterSeparators(prefix).replaceAll(' ', '')
  if (name) return { name }

  const after = hit ? text.slice(hit.end).trimStart() : ''
  return (
    splitNameAndAddress(rest) ?? {
      name: findNameAtEdges(text, hit) || splitNameBeforeProvince(after)?.name || findLeadingName(after),
    }
  )
}

/** Where the name stood, the address ends or begins. */
const withoutName = (text: string, name: string) =>
  name ? text.replace(pattern`${[...name].map(escapeRegExp).join('\\s*')}(?=[${BREAKS}]|$)`, '，') : text

/**
 * Leaves 、, / and colons alone, though BREAKS counts them as separators.
 */
const withoutSeparators = (text: string) => tidy(text.replace(/[，,;；|]+/g, ' '))
