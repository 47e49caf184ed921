import { areaList } from '@vant/area-data'
import type { RegionItem } from '../../../src/api/places/regions'
import type { OutsideRoutes } from '../../server/world'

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
    ...level(areaList.province_list, 3, () => country.code),
    ...level(areaList.city_list, 4, code => `${code.slice(0, 2)}0000`),
    ...level(areaList.county_list, 5, code => `${code.slice(0, 4)}00`),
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
