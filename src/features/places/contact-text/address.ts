import {
  ADDRESS_LABELS,
  ALL_LABELS,
  BREAKS,
  HAN,
  MUNICIPALITY_NAMES,
  pattern,
  tidy,
  valueBefore,
} from './words'

export const hasBuildingMarker = (text: string) => /单元|[院路街巷栋楼号]/.test(tidy(text).slice(-32))

export function looksLikeRegion(raw: string) {
  const text = tidy(raw)
  if (text.length < 4) return false
  return text.length >= 8 || pattern`${MUNICIPALITY_NAMES}|[省市区县州镇乡道门路村组盟旗场司]`.test(text)
}

export function looksLikeAddress(raw: string) {
  const text = tidy(raw)
  if (text.length < 2) return false
  const hasMarker = pattern`${MUNICIPALITY_NAMES}|自治区|特别行政区|单元|[省路街巷道院]`.test(text)
  return hasMarker || looksLikeRegion(text) || hasBuildingMarker(text)
}

function findLabelled(labels: string, text: string) {
  const rest = pattern`(?:${labels})[:：\s]*([^]+)`.exec(text)?.[1] ?? ''
  return tidy(valueBefore(ALL_LABELS, rest))
}

/** Shops have the region copied on a line of its own. */
export function findLabelledAddress(text: string) {
  const detail = findLabelled(ADDRESS_LABELS, text)
  return detail && findLabelled('所在地区', text) + detail
}

const REGION = `${HAN}{2,14}(?:自治区|特别行政区|省)|${HAN}{1,12}市|${HAN}{1,10}[区县旗]`

/** Begins at the word that names the first region. Without a region, the whole text may be the address. */
export function findUnlabelledAddress(raw: string) {
  const text = tidy(raw)
  const start = text.search(pattern`[^${BREAKS}]*?(?:${REGION})`)
  if (start < 0 && !looksLikeAddress(text)) return ''
  return tidy(valueBefore(ALL_LABELS, text.slice(Math.max(0, start))))
}
