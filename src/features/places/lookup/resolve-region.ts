import type { Coordinate } from '@/kit/map'
import { formatLocation, parseLocation } from '@/utils/coordinates'
import { newAddress, regionText } from '../address/address'
import { useRegionStore } from '../regions/store'
import { requestReverseGeocode } from './geocoding'
import type { MapPoint, Place, Region } from './place'

const normalizeAdcode = (code: unknown) =>
  typeof code === 'string' && /^\d{6}$/.test(code.trim()) ? code.trim() : undefined

/** The region that a six-digit code names, with those above it; nothing when the platform's list lacks it. */
export async function findRegion(adcode: string): Promise<Region | undefined> {
  const regions = useRegionStore()
  await regions.ensureLoaded().catch(error => console.warn('获取城市数据失败:', error))
  const own = normalizeAdcode(adcode) && regions.getCityByNode(adcode)
  if (!own) return void console.warn(`未找到行政区划代码 ${adcode} 对应的数据`)

  // The list lacks the country, so a region right below it counts as its own parent.
  const above = (region: typeof own) =>
    regions.getCityByNode(normalizeAdcode(region.parentCode) ?? '') ?? region
  const area = adcode.endsWith('00') ? undefined : own
  const city = adcode.endsWith('0000') ? undefined : area ? above(area) : own
  const province = city ? above(city) : own
  return {
    province: province.code,
    provinceName: province.name,
    city: city?.code ?? '',
    cityName: city?.name ?? '',
    area: area?.code ?? '',
    areaName: area?.name ?? '',
  }
}

/** Makes a place of a point of the map, or nothing when its region can't be told. Never rejects. */
export async function resolveAddressRegion(point: MapPoint): Promise<Place | undefined> {
  const coordinate = parseLocation(point.location)
  if (!coordinate) return undefined
  const adcode = normalizeAdcode(point.adcode) ?? (await requestReverseGeocode(coordinate, 'base'))?.adcode
  const region = adcode && (await findRegion(adcode))
  if (!region) return undefined

  const [longitude, latitude] = point.location.split(',').map(part => part.trim())
  const detail = point.address || point.addressDetail || regionText(newAddress(region))
  return { ...region, shortName: point.name ?? '', street: '', streetName: '', detail, longitude, latitude }
}

/** The place at a coordinate, named after what is nearest; nothing when it has no address. Never rejects. */
export async function reverseGeocodeToAddress(coordinate: Coordinate): Promise<Place | undefined> {
  const found = await requestReverseGeocode(coordinate)
  if (!found?.adcode) return undefined
  const { adcode, formattedAddress: address, nearby, street, streetName } = found
  const name = nearby[0]?.name || address
  const place = await resolveAddressRegion({ name, address, adcode, location: formatLocation(coordinate) })
  return place && { ...place, street, streetName }
}
