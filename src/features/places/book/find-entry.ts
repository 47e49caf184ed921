// Whether the address book holds what was sent to it, when no answer has said so.
import { pageQueryCommonAddress, type AddressBookEntry } from '@/api/places/addresses'
import { ownCompanyId } from '@/store/own-company'
import { asText } from '@/utils/text'
import type { Address } from '../address/address'
import { addressOf, endsOf, EntryKind } from './entries'

async function entriesNamed(name: string, lineAddressType: string, orgId: string) {
  const companyId = ownCompanyId()
  const { model } = await pageQueryCommonAddress({
    currentPage: 1,
    pageLength: 50,
    filterModel: { companyId, lineAddressType, keyword: name.trim() },
  })
  // An organisation missing on either side rules nothing out; only two differing ids do.
  const isOwn = (entry: AddressBookEntry) => !orgId || !entry.orgId || asText(entry.orgId) === orgId
  // The keyword only narrows the query, so the name is compared again in full here, with the
  // blanks around the wanted name trimmed.
  return (model ?? []).filter(entry => asText(entry.lineShortName) === name.trim() && isOwn(entry))
}

/**
 * Without a second address its fields count as '', so the two match only if detail, contact and
 * phone are all blank.
 */
const isSamePlace = (one: Address, other?: Address) =>
  (['detail', 'contact', 'phone'] as const).every(field => asText(one[field]) === asText(other?.[field]))

/**
 * Undefined when no entry of that name has the same detail, contact and phone; a failed query
 * rejects instead.
 */
export async function findAddress(address: Address, kind: string, orgId: string) {
  const entries = await entriesNamed(address.shortName, kind, orgId)
  return entries.find(entry => isSamePlace(addressOf(entry), address))
}

export async function findLine({ name, orgId }: { name: string; orgId: string }, stops: Address[]) {
  const entries = await entriesNamed(name, EntryKind.LINE, orgId)
  // Only the first and last stops are compared, not those between. What comes back is the pair of
  // ends, not the entry itself.
  return entries
    .map(endsOf)
    .find(({ load, unload }) => isSamePlace(load, stops[0]) && isSamePlace(unload, stops.at(-1)))
}
