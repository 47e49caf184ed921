/*
 * Looks up the region of an address from its coordinates. For records with field names of their
 * own, `fillRegion` reads the record into an address, has `completeRegion` fill that, and writes
 * the region back under the record's names.
 */
import { regionText, type Address } from '../address/address'
import { readAddress, SPELLINGS } from '../address/spellings'
import { REGION_FIELDS } from './place'
import { resolveAddressRegion } from './resolve-region'

/** Completes an address that has coordinates and no region. False only when that was tried and failed. */
export async function completeRegion(address: Address) {
  const { detail, longitude, latitude } = address
  if (regionText(address) || !detail || !longitude || !latitude) return true

  const place = await resolveAddressRegion({ location: `${longitude},${latitude}` })
  if (!place) return false
  for (const field of REGION_FIELDS) address[field] = place[field]
  return true
}

async function fillRegion(spelling: 'load' | 'unload' | 'receipt', record: object) {
  const address = readAddress(spelling, record)
  if (regionText(address)) return true
  const isDone = await completeRegion(address)
  // Just the region fields are copied, so the record's detail, street and coordinates stay as they
  // were. After a failed lookup nothing is written.
  if (regionText(address))
    for (const field of REGION_FIELDS) Object.assign(record, { [SPELLINGS[spelling][field]]: address[field] })
  return isDone
}

export const fillShippingRegionFromCoordinates = (record: object, side: 'send' | 'receive') =>
  fillRegion(side === 'send' ? 'load' : 'unload', record)

export const fillReceiptRegionFromCoordinates = (record: object) => fillRegion('receipt', record)
