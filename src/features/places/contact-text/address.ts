import { ADDRESS_LABELS, ALL_LABELS, HAN, MUNICIPALITY_NAMES, pattern, tidy, valueBefore } from './words'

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

export function findLabelledAddress(text: string) {
  const rest = pattern`(?:${ADDRESS_LABELS})[:：\s]*([^]+)`.exec(text)?.[1] ?? ''
  return tidy(valueBefore(ALL_LABELS, rest))
}

const REGION = pattern`${HAN}{2,14}(?:自治区|特别行政区|省)|${HAN}{1,12}市|${HAN}{1,10}[区县旗]`
/** How much of what stands before the first region is kept. */
const LEAD = 5

export function addressFromFirstRegion(text: string) {
  const start = text.search(REGION)
  return start < 0 ? '' : tidy(text.slice(Math.max(0, start - LEAD)))
}
