import type { RouteStatus } from '../route/useRouteLoader'

const LEAST_KM = 0.5

export function mileageText(status: RouteStatus, metres: string) {
  if (status === 'loading') return '预估里程：正在获取中'
  if (status === 'error') return '预估里程：获取失败'
  const km = Number(metres) / 1000
  if (km === 0) return '填写详细地址后预估总里程'
  return `预估里程：${Number.isNaN(km) ? metres : `${Math.max(Math.round(km), LEAST_KM)}KM`}`
}
