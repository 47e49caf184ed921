import { chooser } from '@/hooks/chooser'
import { formatLocation } from '@/utils/coordinates'
import { pointOf, type Address } from '../address/address'
import type { MapPoint } from '../lookup/place'
import { mapNameOf } from '../lookup/selected-region'
import { mapSelectPage } from '../pages'

export const mapPointChooser = chooser<MapPoint>('ON_CHOOSED_ADDRESS_ADD')

export interface MapOpening {
  /** "load" and "unload" have pins of their own. */
  pageType?: string
  /** The search starts from the typed detail, and looks in the whole country. */
  mapDetailPrefill?: boolean
  /** The city is chosen in the `RegionSheet`. */
  isNewPage?: boolean
}

/** Opens the map where the address lies, as far as that is known. */
export function askMapPoint(address: Address, { pageType, mapDetailPrefill, isNewPage }: MapOpening = {}) {
  const { provinceName, cityName, areaName } = address
  const point = pointOf(address)
  return mapPointChooser.ask(
    mapSelectPage.address({
      pageType,
      isNewPage: isNewPage ? 1 : undefined,
      name: mapNameOf([provinceName, cityName, areaName]),
      location: point && formatLocation(point),
      provinceName,
      provinceCode: address.province,
      cityName,
      cityCode: address.city,
      areaName,
      areaCode: address.area,
      ...(mapDetailPrefill && { nationwideSearch: 1, addressKeyword: address.detail.trim() }),
    }),
  )
}
