import { formatLocation } from '@/utils/coordinates'
import { cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH, MAX_SHORT_NAME_LENGTH } from '../address/address'
import { requestReverseGeocode, type PointAddress } from './geocoding'
import { locatePhone } from './locate'
import type { Place, Region } from './place'
import { findRegion } from './resolve-region'

const PATIENCE = 10_000

/** A district that the platform's list lacks keeps the map's words, under the city that the list has. */
async function regionAt({ adcode, provinceName, cityName, areaName }: PointAddress): Promise<Region> {
  const listed = await findRegion(adcode)
  if (listed) return listed
  const { province = '', city = '' } = (await findRegion(`${adcode.slice(0, 4)}00`)) ?? {}
  return { province, provinceName, city, cityName, area: adcode, areaName }
}

/** Where the phone is; nothing when that has no address. Rejects like `locatePhone`. */
export async function locateCurrentPlace(): Promise<Place | undefined> {
  const point = await locatePhone(PATIENCE)
  const found = await requestReverseGeocode(point, 'base')
  if (!found?.adcode) return undefined

  const { formattedAddress: whole, provinceName, cityName, areaName } = found
  const detail = whole.replace(areaName, '').replace(cityName, '').replace(provinceName, '').trim() || whole
  const [longitude, latitude] = formatLocation(point).split(',')
  return {
    ...(await regionAt(found)),
    shortName: areaName ? cutText(detail, MAX_SHORT_NAME_LENGTH) : '',
    detail: cutText(detail, MAX_DETAIL_LENGTH),
    street: '',
    streetName: '',
    longitude,
    latitude,
  }
}
