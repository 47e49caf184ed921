import type { Scene } from './spots'

export const emptyHint = (isRealtime: boolean) =>
  `暂无${isRealtime ? '定位' : '轨迹'}数据，点击下方「查询」获取`

/** Stands over the map; '' where that speaks for itself. */
export function hintOf({ waybill, found }: Scene) {
  if (found.points.length) return found.isEarlier ? '当前为上次查询结果，点击下方「查询」获取最新数据' : ''
  return found.hasFailed || !waybill.isLoaded
    ? '加载失败，点击下方「查询」重试'
    : emptyHint(waybill.isRealtime)
}
