/*
 * Finds the region of a record from its coordinates and writes it back under the record's own
 * field names. Reading and writing go through the same spelling, so one routine serves both sides
 * of a shipment and a receipt.
 */
import { resolveAddressRegion } from '../lookup/resolve-region'
import { readPlace, spellPlace, type Spelling } from './spellings'

/** Completes a record's place that has coordinates and no region. False only when that was tried and failed. */
export async function fillRegionFromCoordinates(spelling: Spelling, record: object) {
  const place = readPlace(spelling, record)
  if (place.provinceName || place.cityName || place.areaName) return true
  if (!place.detail || !place.lng || !place.lat) return true

  const found = await resolveAddressRegion({ location: `${place.lng},${place.lat}` })
  if (!found) return false
  const { provinceCode, provinceName, cityCode, cityName, areaCode, areaName } = found
  // spellPlace skips the parts it isn't given, so the record's detail, street and contact stay as
  // they are.
  Object.assign(
    record,
    spellPlace(spelling, { provinceCode, provinceName, cityCode, cityName, areaCode, areaName }),
  )
  return true
}

export const fillShippingRegionFromCoordinates = (record: object, side: 'send' | 'receive') =>
  fillRegionFromCoordinates(side === 'send' ? 'load' : 'unload', record)

export const fillReceiptRegionFromCoordinates = (record: object) =>
  fillRegionFromCoordinates('receipt', record)
