import { readAddress, SPELLINGS } from '../address/spellings'
import { REGION_FIELDS } from './place'
import { resolveAddressRegion } from './resolve-region'

/** Completes a record's address that has coordinates and no region. False only when that was tried and failed. */
async function fillRegion(spelling: 'load' | 'unload' | 'receipt', record: object) {
  const { provinceName, cityName, areaName, detail, longitude, latitude } = readAddress(spelling, record)
  if (provinceName || cityName || areaName || !detail || !longitude || !latitude) return true

  const place = await resolveAddressRegion({ location: `${longitude},${latitude}` })
  if (!place) return false
  for (const field of REGION_FIELDS) Object.assign(record, { [SPELLINGS[spelling][field]]: place[field] })
  return true
}

export const fillShippingRegionFromCoordinates = (record: object, side: 'send' | 'receive') =>
  fillRegion(side === 'send' ? 'load' : 'unload', record)

export const fillReceiptRegionFromCoordinates = (record: object) => fillRegion('receipt', record)
