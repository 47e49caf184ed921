// The page's side of the shipment's draft.
import type { Address } from '@/features/places/address/address'
import { isAddressRegionChanged } from '@/features/places/editor/region-change'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { cutAddress } from '../places/choose-place'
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

/** Only saving cuts a long detail, and fills in a region that was missing. */
function isSamePlace(stored: Address, address: Address) {
  const detailOf = (place: Address) => cutAddress(place).detail.trim()
  return detailOf(stored) === detailOf(address) && !isAddressRegionChanged(stored, address)
}

/** The classic page drops the link to the address book. The newer forms have no business hours. */
function fieldsOfForm(opening: Opening, address: Address) {
  const { side, scene, isClassic, isLocked, hasUnit } = opening
  // Where the unit has no row, it can only have come with an entry of the address book, or with an order.
  const isOwnUnit = isClassic ? isSamePlace(readStoredSide(opening).address, address) : hasUnit || address.id
  const unit = scene !== 'simple' && (isLocked || isOwnUnit) ? {} : { unitId: '', unitName: '' }
  return isClassic
    ? spellSide(side, { ...address, ...unit, id: '', opensAt: '', closesAt: '' })
    : { ...spellSide(side, { ...address, ...unit }), ...NO_HOURS }
}

export const writeStoredSide = (opening: Opening, address: Address, savesToBook: boolean) =>
  saveShipmentDraft('shippingInfo', {
    ...fieldsOfForm(opening, address),
    ...NO_LINE,
    ...(opening.mayKeepInBook && { [SAVE_STATUS[opening.side]]: savesToBook ? '20' : '10' }),
  })
