// The page's side of the shipment's draft.
import type { Address } from '@/features/places/address/address'
import { isAddressRegionChanged } from '@/features/places/editor/region-change'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { NO_HOURS, NO_LINE } from '../places/picked-places'
import { readSide, SAVE_STATUS, spellSide } from '../places/sides'
import type { Opening } from './opening'

export function readStoredSide({ side, isLocked }: Opening) {
  const info = getShipmentDraft()?.shippingInfo ?? null
  const address = readSide(info, side)
  const isNew = !address.detail && !address.shortName
  const status = info?.[SAVE_STATUS[side]]
  // A locked place is the customer's.
  return { address, savesToBook: isLocked ? status === '20' : isNew || status !== '10' }
}

/** What the stored place lacked may have been filled in only now. */
function isSamePlace(stored: Address, address: Address) {
  const name = stored.shortName.trim()
  const isSameName = !name || name === address.shortName
  return isSameName && stored.detail === address.detail && !isAddressRegionChanged(stored, address)
}

/** The classic page drops the link to the address book. The newer forms have no business hours. */
function fieldsOfForm(opening: Opening, address: Address) {
  const { side, scene, isClassic, isLocked, hasUnit } = opening
  // Where the unit has no row, it can only have come with an entry of the address book, or with an order.
  const keepsUnit = isClassic
    ? isSamePlace(readStoredSide(opening).address, address)
    : scene !== 'simple' && (hasUnit || address.id)
  const place = isLocked || keepsUnit ? address : { ...address, unitId: '', unitName: '' }
  return isClassic
    ? spellSide(side, { ...place, id: '', opensAt: '', closesAt: '' })
    : { ...spellSide(side, place), ...NO_HOURS }
}

export const writeStoredSide = (opening: Opening, address: Address, savesToBook: boolean) =>
  saveShipmentDraft('shippingInfo', {
    ...fieldsOfForm(opening, address),
    ...NO_LINE,
    ...(opening.mayKeepInBook && { [SAVE_STATUS[opening.side]]: savesToBook ? '20' : '10' }),
  })
