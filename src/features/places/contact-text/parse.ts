import { MAX_DETAIL_LENGTH } from '../address/address'
import { addressFromFirstRegion, findLabelledAddress, looksLikeAddress } from './address'
import { findLabelledName, findLeadingName, findNameAtEdges } from './name'
import { splitNameAndAddress, splitNameBeforeProvince } from './name-and-address'
import { findMobileNumber, stripTrailingPhoneLabel, withoutPhone, type PhoneHit } from './phone'
import { findLabelledUnit, leftoverAsUnit, MAX_UNIT_LENGTH, splitTrailingOrg } from './unit'
import { escapeRegExp, pattern, tidy, withoutOuterSeparators } from './words'

const MAX_NAME_LENGTH = 20

/** What wasn't found is ''. */
export interface ContactAddressParseResult {
  name: string
  phone: string
  addressDetail: string
  orgName: string
}

/** Makes fields of a pasted contact text. The finders guess, and the first that finds something wins. */
export function parseContactAddressText(pasted = ''): ContactAddressParseResult {
  const text = pasted.trim()
  const hit = findMobileNumber(text)
  const rest = hit ? tidy(withoutPhone(text, hit)) : text

  const { name, address: besideName, words = [] } = findName(text, rest, hit)
  let address = findLabelledAddress(text) || besideName || addressFromFirstRegion(rest)
  if (name) address = withoutName(address, name, words)
  if (hit) address = tidy(address.replaceAll(hit.phone, ' '))

  let unit = findLabelledUnit(text)
  if (!unit) ({ address, unit } = splitTrailingOrg(address))
  address = withoutSeparators(address)
  if (!unit && name && hit && address)
    unit = leftoverAsUnit(tidy(withoutPhone(text, hit)), words.join(' ') || name, address)
  if (unit) address = tidy(address.replaceAll(unit, ' '))

  return {
    name: name.slice(0, MAX_NAME_LENGTH),
    phone: hit?.phone ?? '',
    addressDetail: address.slice(0, MAX_DETAIL_LENGTH),
    orgName: withoutSeparators(unit).slice(0, MAX_UNIT_LENGTH),
  }
}

interface FoundName {
  name: string
  /** When the two were told apart in one go. */
  address?: string
  /** The name as it was written, when blanks or separators were taken out of it. */
  words?: string[]
}

function findName(text: string, rest: string, hit?: PhoneHit): FoundName {
  const labelled = findLabelledName(text)
  if (labelled) return { name: labelled }

  const before = text.slice(0, hit?.start ?? 0)
  const prefix = looksLikeAddress(before) ? '' : stripTrailingPhoneLabel(before)
  const name = withoutOuterSeparators(prefix).replaceAll(' ', '').slice(0, MAX_NAME_LENGTH)
  if (name) return { name, words: prefix.split(' ') }

  const after = hit ? text.slice(hit.end).trimStart() : ''
  return (
    splitNameAndAddress(rest) ?? {
      name: findNameAtEdges(text, hit) || splitNameBeforeProvince(after)?.name || findLeadingName(after),
    }
  )
}

const withoutName = (address: string, name: string, words: string[]) =>
  tidy(
    address
      .replace(pattern`^${words.map(escapeRegExp).join('\\s+')}\s*`, '')
      .replace(pattern`^${escapeRegExp(name)}\s*`, '')
      .replace(pattern`${escapeRegExp(name)}$`, ''),
  )

const withoutSeparators = (text: string) => tidy(text.replace(/[，,;|]+/g, ' '))
