// What the steps of a waybill's history are called.
import { asText } from '@/utils/text'
import { ReverseOperateType, WaybillRecsStatus } from './codes'
import { getWaybillStatusLabel } from './dictionaries'

interface TrackingNode {
  nodeTitle?: string
  waybillStatus?: string | number
  waybillRecsStatus?: string | number
  remark?: string
  trackingContent?: string
}

/**
 * The fallback covers a missing code as well as an unknown one.
 */
export const getRecsStatusLabel = (status: unknown) => WaybillRecsStatus.wordOf(status) || '状态回退'

/** It tells that a step was taken back. */
export const isReverseNodeStatus = (node: TrackingNode) =>
  Object.values<string>(ReverseOperateType).includes(asText(node.waybillRecsStatus))

const EXTERNAL_SYNC = '同步开票平台'

/**
 * The three texts are joined before the search, so the phrase may stand in whichever of them; a
 * missing remark or content adds nothing.
 */
export const isExternalSyncNode = ({ waybillStatus, remark, trackingContent }: TrackingNode) =>
  [getWaybillStatusLabel(waybillStatus), remark, trackingContent].join('').includes(EXTERNAL_SYNC)

/**
 * A title that came with the node wins, even for a synchronisation; the status label is the last
 * resort.
 */
export const getTrackingNodeTitle = (node: TrackingNode) =>
  node.nodeTitle || (isExternalSyncNode(node) ? EXTERNAL_SYNC : getWaybillStatusLabel(node.waybillStatus))
