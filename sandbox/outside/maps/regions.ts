import { landmarks } from './districts'

interface Region {
  adcode: string
  name: string
  level: 'province' | 'city' | 'district'
  center: string
  districts: Region[]
}

const byCode = new Map<string, Region>()

for (const { province, city, district, adcode, point } of landmarks) {
  const path = [
    { adcode: `${adcode.slice(0, 2)}0000`, name: province, level: 'province' },
    { adcode: `${adcode.slice(0, 4)}00`, name: city, level: 'city' },
    { adcode, name: district, level: 'district' },
  ] as const
  let parent: Region | undefined
  for (const step of path) {
    let region = byCode.get(step.adcode)
    if (!region) {
      region = { ...step, center: point.join(), districts: [] }
      byCode.set(step.adcode, region)
      parent?.districts.push(region)
    }
    parent = region
  }
}

/** Every province, city and district: the larger ones first. */
export const regions = [...byCode.values()]

/** A region with what lies in it, down to a depth. */
const cut = (region: Region, depth: number): Region => ({
  ...region,
  districts: depth > 0 ? region.districts.map(part => cut(part, depth - 1)) : [],
})

/** The regions of this name or code. */
export const findRegions = (wanted: string, depth: number) =>
  regions.filter(({ name, adcode }) => [name, adcode].includes(wanted)).map(region => cut(region, depth))
