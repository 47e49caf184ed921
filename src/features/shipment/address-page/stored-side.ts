// The page's side of the shipment's draft.
import type { Address } from '@/features/places/address/address'
import { NO_HOURS, NO_LINE } from '../draft/picked-places'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { readSide, SAVE_STATUS, spellSide } from '../places/sides'
import type { Opening } from './opening'

export function readStoredSide({ side }: Opening) {
  const info = getShipmentDraft()?.shippingInfo ?? null
  const address = readSide(info, side)
  const isNew = !address.detail && !address.shortName
  return { address, savesToBook: isNew || info?.[SAVE_STATUS[side]] !== '10' }
}

export const writeStoredSide = (
  { side, scene, mayKeepInBook }: Opening,
  address: Address,
  savesToBook: boolean,
) =>
  saveShipmentDraft('shippingInfo', {
    ...spellSide(side, scene === 'simple' ? { ...address, unitId: '', unitName: '' } : address),
    ...NO_HOURS,
    ...NO_LINE,
    ...(mayKeepInBook && { [SAVE_STATUS[side]]: savesToBook ? '20' : '10' }),
  })
