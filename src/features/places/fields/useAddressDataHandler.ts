import { formatDateTime } from '@/utils/dates'
import type { Place } from '../lookup/place'
import { readPlace, spellPlace, type PlaceFields } from './spellings'

type Side = 'load' | 'unload'
type Time = string | number | null | undefined

/** May bring along its side's linker, phone and hours, spelt as in a shipment. */
export type PickedAddress = Partial<Record<keyof Place | 'addressId', string | number | null>>

export interface AddressContact {
  name?: string
  phone?: string
  businessHours?: Time[]
}

/** A time of day such as "08:00" is no date, and stays. */
const formatTime = (time: Time) => (time ? formatDateTime(time) || String(time) : '')

/** Turns a picked place into all the fields of one side of a shipment, so that nothing of the last place stays. */
export function useAddressDataHandler<Kind extends Side>(kind: Kind) {
  function handleAddressData(address: PickedAddress & Partial<PlaceFields<Kind>>, contact?: AddressContact) {
    const own = readPlace<Side>(kind, address)
    const [opensAt, closesAt] = contact?.businessHours ?? []
    return spellPlace(kind, {
      ...own,
      ...address,
      linker: contact?.name || own.linker,
      phone: contact?.phone || own.phone,
      ...(contact && { opensAt: formatTime(opensAt), closesAt: formatTime(closesAt) }),
    }) as PlaceFields<Kind>
  }
  return { handleAddressData }
}
