/*
 * Words the estimated mileage of a route: loading, failed, no distance yet, or kilometres.
 */
import { metresToKm } from '@/utils/figures'
import type { RouteStatus } from '../route/useRouteLoader'

const LEAST_KM = 0.5

export function mileageText(status: RouteStatus, metres: string, isClassic = false) {
  if (status === 'loading') return '预估里程：正在获取中'
  if (status === 'error') return '预估里程：获取失败'
  if (Number(metres) === 0) return isClassic ? '填写详细地址预估总里程' : '填写详细地址后预估总里程'
  // 499 metres round to 0 and are lifted to 0.5; 1500 become 2.
  const km = metresToKm(metres, { decimals: 0 })
  return `预估里程：${km === undefined ? metres : `${Math.max(km, LEAST_KM)}KM`}`
}
