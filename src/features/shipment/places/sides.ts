// The two places of a shipment.
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import type { Address, Side } from '@/features/places/address/address'
import { readAddress, spellAddress } from '@/features/places/address/spellings'
import { NO_LINE } from './picked-places'

/** Whether the place is to be entered in the address book. */
export const SAVE_STATUS = { load: 'saveSendAddressStatus', unload: 'saveReceiveAddressStatus' } as const

export const readSide = (info: Partial<ShippingInfo> | null, side: Side) =>
  readAddress(`${side}WithUnit`, info)

export const spellSide = (side: Side, address: Address): Partial<ShippingInfo> =>
  spellAddress(`${side}WithUnit`, address)

export const isSideEmpty = (info: ShippingInfo, side: Side) =>
  !Object.values(readAddress(side, info)).some(Boolean)

/** Swaps the places with all that is theirs. The times stay; the line goes, as it runs the other way. */
export const swapSides = (info: ShippingInfo): Partial<ShippingInfo> => ({
  ...spellSide('load', readSide(info, 'unload')),
  ...spellSide('unload', readSide(info, 'load')),
  [SAVE_STATUS.load]: info[SAVE_STATUS.unload],
  [SAVE_STATUS.unload]: info[SAVE_STATUS.load],
  ...NO_LINE,
})
