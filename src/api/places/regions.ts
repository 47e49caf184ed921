import type { EnvType } from '@/configs/environments'
import { settings } from '@/configs/settings'
import { request } from '@/kit/network'

/** A province, a city, a district … */
export interface RegionItem {
  code: string
  name: string
  /** 3: province, 4: city, 5: district. */
  level: number
  parentCode?: string
  pinyin?: string
  disableFlag?: number
  sortNo?: number
}

const FOLDERS: Record<EnvType, string> = { dev: '/dev', test: '/dev', uat: '/uat', prod: '' }

/** All regions of the country, from the platform's file; empty when the file holds no list. */
export async function getCityData(environment: EnvType): Promise<RegionItem[]> {
  const { data } = await request<unknown>({
    url: `${settings.assetHost}${FOLDERS[environment]}/hqzn/platformResource/region/region_all.json`,
  })
  return Array.isArray(data) ? data : []
}
