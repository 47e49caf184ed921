import type { Address, Side } from '@/features/places/address/address'
import { chooseBookAddress, choosePlace, cutAddress } from '@/features/shipment/places/choose-place'
import { isSamePlace } from './command'

export async function chooseAddress(side: Side, current: Address, fromBook: boolean): Promise<Address> {
  const chosen = fromBook
    ? await chooseBookAddress(side)
    : (await choosePlace(side, { address: current }))?.address
  // The pages cut long texts, which is no change of the user's.
  if (!chosen || isSamePlace(chosen, cutAddress(current))) return current
  // Name and number are one person's.
  const { contact, phone } = chosen.contact || chosen.phone ? chosen : current
  return { ...chosen, contact, phone }
}
