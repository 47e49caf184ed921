import type { RegionItem } from '../../../src/api/places/regions'
import type { OutsideRoutes } from '../../server/world'
import { cities, cityOf, districts, provinceOf, provinces } from '../maps/districts'

const country: RegionItem = { code: '86', name: '中国', level: 2, pinyin: 'zhongguo' }

let regions: Promise<RegionItem[]> | undefined

async function readRegions() {
  // It takes a moment to load, and most runs never need it.
  const { pinyin } = await import('pinyin-pro')
  const level = (list: Record<string, string>, level: number, parentOf: (code: string) => string) =>
    Object.entries(list).map(([code, name]) => ({
      code,
      name,
      level,
      parentCode: parentOf(code),
      pinyin: pinyin(name, { toneType: 'none', type: 'array', v: true }).join(''),
    }))
  return [
    country,
    ...level(provinces, 3, () => country.code),
    ...level(cities, 4, provinceOf),
    ...level(districts, 5, cityOf),
  ]
}

/** The platform's file of the country's regions, the same in every environment. */
const routes: OutsideRoutes = app => {
  for (const folder of ['', '/dev', '/uat'])
    app.get(`/assets${folder}/hqzn/platformResource/region/region_all.json`, async context =>
      context.json(await (regions ??= readRegions())),
    )
}

export default routes
