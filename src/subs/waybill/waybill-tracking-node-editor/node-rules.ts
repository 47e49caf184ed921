/*
 * Holds the rules for a tracking node: which photo kinds its status takes and whether a new time
 * fits between its neighbours. The time check orders the nodes by status, compares with the ones
 * on either side, and returns the first message that applies or undefined.
 */
import { WaybillStatus } from '@/configs/trade-codes'
import { HistoryStatus } from '@/features/waybills/model/codes'
import { getWaybillStatusLabel } from '@/features/waybills/model/dictionaries'
import { deedAt, NodeAttachmentCategory, VEHICLE_PHOTO_TITLE } from '@/features/waybills/photos/kinds'
import type { TrackingNode } from '@/features/waybills/timeline/nodes'
import { toTimestamp } from '@/utils/dates'

const { ACCEPTED, LOADED, UNLOADED, SIGNED } = WaybillStatus
const { WEIGHING, VEHICLE, OTHER } = NodeAttachmentCategory

export const isWeighedAt = (status?: string) => status === LOADED || status === UNLOADED

/** The kinds of photos that a node of this status takes. */
export function categoriesAt(status?: string) {
  if (status === ACCEPTED || status === SIGNED) return []
  // Weighing tickets are offered only for loading and unloading, under a title with the deed's
  // name.
  return [
    ...(isWeighedAt(status) ? [{ name: `${deedAt(status)}磅单`, value: WEIGHING }] : []),
    { name: VEHICLE_PHOTO_TITLE, value: VEHICLE },
    { name: '其他', value: OTHER },
  ]
}

/** A node's time lies between those of the statuses before and after it. Gives what is wrong, if anything is. */
export function checkNodeTimeOrder(
  waybillId: string,
  node: TrackingNode,
  nodes: TrackingNode[],
  time: string,
) {
  const moment = toTimestamp(time)
  if (!moment) return '节点时间格式不正确'
  // filter makes a new array, so sorting leaves the caller's list in its order. SET_OUT has no
  // place in the sequence.
  const ordered = nodes
    .filter(({ waybillStatus }) => waybillStatus !== HistoryStatus.SET_OUT)
    .sort((one, other) => Number(one.waybillStatus) - Number(other.waybillStatus))
  const place = ordered.indexOf(node)
  // A node that isn't in the list has no neighbours. Without this check place -1 would make the
  // first node its next one.
  const [previous, next]: (TrackingNode | undefined)[] =
    place < 0 ? [] : [ordered[place - 1], ordered[place + 1]]

  const named = ({ waybillStatus, operatorTime }: TrackingNode, otherwise: string) =>
    `${getWaybillStatusLabel(waybillStatus) || otherwise}时间${operatorTime}`
  // Names the node with the time being tried, not the stored one.
  const problem = (should: string) =>
    `运单${waybillId}存在问题，${named({ ...node, operatorTime: time }, '节点')}，${should}，请及时处理。`

  // Equal times are refused on both sides: between 10:00 and 12:00, 11:00 passes but 10:00 and
  // 12:00 don't.
  if (previous && moment <= toTimestamp(previous.operatorTime))
    return problem(`应晚于${named(previous, '上一节点')}`)
  // A next node without a time sets no limit.
  if (next?.operatorTime && moment >= toTimestamp(next.operatorTime))
    return problem(`应早于${named(next, '下一节点')}`)
  if (getWaybillStatusLabel(node.waybillStatus) === '已确定' && moment <= toTimestamp(node.acceptTime))
    return problem(`应晚于运单创建时间${node.acceptTime}`)
  return undefined
}
