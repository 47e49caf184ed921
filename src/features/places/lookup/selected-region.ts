import { selectionFrom, type RegionSelection } from '../regions/region-selection'
import type { Region } from './place'

/** An address's region as the pickers take it. */
export const selectionOf = (region: Partial<Region>) =>
  selectionFrom(
    [
      { code: region.province ?? '', name: region.provinceName ?? '', level: 3 },
      { code: region.city ?? '', name: region.cityName ?? '', level: 4 },
      { code: region.area ?? '', name: region.areaName ?? '', level: 5 },
    ].filter(({ code, name }) => code && name),
  )

export function regionOf({ codes, names }: RegionSelection): Region {
  const [province = '', city = '', area = ''] = codes
  const [provinceName = '', cityName = '', areaName = ''] = names
  return { province, provinceName, city, cityName, area, areaName }
}

/** The name that the map knows the last of these regions by: "市辖区" only stands for the one above it. */
export const mapNameOf = (names: string[]) => names.filter(name => name && name !== '市辖区').at(-1) ?? ''
