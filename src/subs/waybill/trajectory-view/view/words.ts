/*
 * Chooses the one line shown over the map from what was found, whether the waybill has loaded and
 * whether the last query failed.
 */
import { queryBlockedMessage } from '@/features/tracks/window/policy'
import type { Scene } from './spots'

export const emptyHint = (isRealtime: boolean) =>
  `暂无${isRealtime ? '定位' : '轨迹'}数据，点击下方「查询」获取`

const FAILED = '加载失败，点击下方「查询」重试'

/** Stands over the map; '' where that speaks for itself. */
export function hintOf({ waybill, source, found }: Scene) {
  const { context, isRealtime, isLoaded } = waybill
  if (found.points.length) return found.isEarlier ? '当前为上次查询结果，点击下方「查询」获取最新数据' : ''
  // Without a waybill the reason for a block comes before the general failure text.
  if (!isLoaded) return queryBlockedMessage(context, source, isRealtime) || FAILED
  return found.hasFailed ? found.notice || FAILED : emptyHint(isRealtime)
}
