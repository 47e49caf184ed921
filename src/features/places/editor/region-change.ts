import { useGlobalMessageStore } from '@/store/global-message'
import type { Region } from '../lookup/place'

/** Codes decide where both have one, else names. A form without city and district has nothing to change. */
export function isAddressRegionChanged(current: Region, next: Region) {
  const differs = (code: 'city' | 'area') =>
    current[code] && next[code]
      ? current[code] !== next[code]
      : current[`${code}Name`] !== next[`${code}Name`]
  const hasRegion = Boolean(current.city || current.cityName || current.area || current.areaName)
  return hasRegion && (differs('city') || differs('area'))
}

const named = ({ cityName, areaName }: Region) => ({ text: cityName + areaName, highlight: true })

export const confirmRegionChange = (current: Region, next: Region) =>
  useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: [{ text: '当前选择地址已发生变化，您是否由' }, named(current), { text: '变为' }, named(next)],
    confirmButtonText: '同意',
    cancelButtonText: '取消',
  })
