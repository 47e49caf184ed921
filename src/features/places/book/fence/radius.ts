import { asText } from '@/utils/text'

export const RADIUS_COMPLAINT = '请输入正数，最多保留三位小数,不超过100'

export const isValidRadius = (km: string) =>
  /^(0|[1-9]\d*)(\.\d{1,3})?$/.test(km) && Number(km) > 0 && Number(km) <= 100

/** 1.5 → "1.500", 2 → "2". What is no number stays as it is. */
export function formatRadius(stored: unknown) {
  const km = Number.parseFloat(asText(stored))
  if (Number.isNaN(km)) return asText(stored)
  return Number.isInteger(km) ? String(km) : km.toFixed(3)
}

const ZOOMS: [upToKm: number, zoom: number][] = [
  [0.5, 15],
  [1, 14],
  [3, 13],
  [5, 12],
  [10, 11],
  [30, 10],
  [50, 9],
  [100, 7],
  [300, 6],
  [500, 5],
]

/** At which the circle fits a phone. */
export const zoomForRadius = (km: string) => ZOOMS.find(([upTo]) => Number(km) <= upTo)?.[1] ?? 4
