import type { Address, Side } from '@/features/places/address/address'
import { readAddress, spellAddress } from '@/features/places/address/spellings'
import { addressBookPage } from '@/features/places/pages'
import {
  clearTmsStep1ShippingInfo,
  getTmsStep1ShippingInfo,
  saveTmsShippingInfo,
} from '@/features/shipment/draft/tms-shipping-info'
import { bookPickChooser } from '@/features/shipment/draft/useBookPick'
import { placePage } from '@/features/shipment/pages'
import { isSamePlace } from './command'

/** The address pages take the present place from a stored record, and leave their choice there. */
export async function chooseAddress(side: Side, current: Address, fromBook: boolean): Promise<Address> {
  const handed = readAddress(side, saveTmsShippingInfo(spellAddress(side, current)))
  const query = { type: side, from: 'tmsWaybill' } as const
  await bookPickChooser.ask(
    fromBook ? addressBookPage.address({ ...query, hideRoute: 1 }) : placePage.address(query),
  )
  const record = getTmsStep1ShippingInfo()
  clearTmsStep1ShippingInfo()

  const chosen = readAddress(side, record)
  // The record cuts long texts, which is no change of the user's.
  if (!record || isSamePlace(chosen, handed)) return current
  return { ...chosen, contact: chosen.contact || current.contact, phone: chosen.phone || current.phone }
}
