import { formatDate } from '@/utils/dates'
import { newAddress, type Address, type Side } from './address'
import { spellAddress } from './spellings'

/** A time of day such as "08:00" is no date, and stays. */
const formatTime = (time = '') => formatDate(time) || time

/** Turns a picked address into all the fields of one side of a shipment, so that nothing of the last one stays. */
export const fieldsOfSide = (side: Side, address: Partial<Address>) =>
  spellAddress(
    `${side}WithUnit`,
    newAddress({ ...address, opensAt: formatTime(address.opensAt), closesAt: formatTime(address.closesAt) }),
  )
