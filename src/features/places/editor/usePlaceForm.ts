/*
 * Sets up what the place editor works on and returns it with the ways to fill it. The address is
 * one reactive object shared with the finder and the unit choice, so their changes show in the
 * form without being copied back. A row with a lineId fills the form first and is then fetched in
 * full, and the answer is merged around whatever the user has changed by then.
 */
import { reactive } from 'vue'
import { getCommonAddressDetail } from '@/api/places/addresses'
import { latest } from '@/async/latest'
import { ownerNameOf } from '@/features/account/organisations/tree'
import { applyPatch, changesBetween, pick } from '@/utils/records'
import { asText, cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH, type Address } from '../address/address'
import { stopChooser } from '../address/choosers'
import { readAddress } from '../address/spellings'
import type { ContactAddressParseResult } from '../contact-text/parse'
import type { Place } from '../lookup/place'
import { addressBookPage } from '../pages'
import type { Opening } from './opening'
import { usePlaceFinder } from './usePlaceFinder'
import { useUnitChoice } from './useUnitChoice'

/** What another place leaves as it is. */
const BESIDE_PLACE = ['shortName', 'contact', 'phone', 'unitId', 'unitName', 'opensAt', 'closesAt'] as const

function addressIn(entry: Opening['given']) {
  const address = readAddress('entry', entry)
  return { ...address, detail: cutText(address.detail, MAX_DETAIL_LENGTH) }
}

const orgIn = (entry: Opening['given']) => ({
  id: asText(entry?.orgId),
  name: ownerNameOf(entry),
})

/** What the place editor holds, and the ways to fill it. */
export function usePlaceForm({ kind, row, given, side, keepsId }: Opening) {
  const address = reactive(addressIn(given))
  const org = reactive(orgIn(given))
  const finder = usePlaceFinder(address, { keepsId, isLenient: kind === 'classic' })
  const { chooseUnit, matchUnit } = useUnitChoice(address)

  // The row fills the form at once. The rest of its record goes where the user hasn't typed meanwhile.
  const shown = { ...address }
  // The answer's fields are laid over the row's, so one that the answer leaves out keeps the row's
  // value.
  const detail = latest(
    async (id: string) => ({ ...row, ...(await getCommonAddressDetail({ id })).model }),
    stored => {
      // Both differences are measured from the plain copy taken before the request. The reactive
      // address can't serve for that, as it has moved on with the user's typing.
      const mine = changesBetween<Partial<Address>>(shown, address)
      const rest = changesBetween<Partial<Address>>(shown, addressIn(stored))
      // A changed detail or longitude means the user is at another place by now. The stored region
      // and coordinates would no longer fit it, so only the fields in BESIDE_PLACE are taken: a
      // stored phone still arrives, a stored city doesn't.
      const isMoved = 'detail' in mine || 'longitude' in mine
      applyPatch<Partial<Address>>(address, isMoved ? pick(rest, ...BESIDE_PLACE) : rest, mine)
      Object.assign(org, orgIn(stored))
    },
  )
  if (row?.lineId) detail.run(row.lineId).catch(error => console.warn('获取地址详情失败:', error))

  async function fillFromText({ name, phone, addressDetail, orgName }: ContactAddressParseResult) {
    // Only the 'address' kind takes a unit from the text. For the others, a text with nothing but
    // a unit name counts as giving nothing and yields false.
    const unitName = kind === 'address' ? orgName : ''
    if (name) address.contact = name
    if (phone) address.phone = phone
    if (addressDetail) finder.pasteDetail(addressDetail)
    if (unitName) await matchUnit(unitName)
    return Boolean(name || phone || addressDetail || unitName)
  }

  function fillFromCoordinates(found: Place) {
    const place = { ...found, street: '', streetName: '' }
    return kind === 'receipt' ? finder.offerPlace(place) : finder.setPlace(place)
  }

  async function fillFromBook() {
    const stop = await stopChooser.ask(addressBookPage.address({ type: side, page: 'way', multiStop: 1 }))
    // A chooser left without a choice changes nothing.
    if (stop) finder.setAddress(stop)
  }

  return {
    address,
    org,
    finder,
    chooseUnit,
    fillFromText,
    fillFromCoordinates,
    fillFromBook,
  }
}

export type PlaceForm = ReturnType<typeof usePlaceForm>
