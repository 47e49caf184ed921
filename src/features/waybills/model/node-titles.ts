// What the steps of a waybill's history are called.
import { asText } from '@/utils/text'
import { ReverseOperateType } from './codes'
import { getWaybillStatusLabel } from './dictionaries'

interface TrackingNode {
  nodeTitle?: string
  waybillStatus?: string | number
  waybillRecsStatus?: string | number
  remark?: string
  trackingContent?: string
}

const RECS_STATUS_LABELS: Partial<Record<string, string>> = {
  '10': '取消装货',
  '11': '已装货',
  '20': '取消卸货',
  '21': '已卸货',
  '30': '取消签收',
  '31': '已签收',
}
export const getRecsStatusLabel = (status: unknown) => RECS_STATUS_LABELS[asText(status)] ?? '状态回退'

/** It tells that a step was taken back. */
export const isReverseNodeStatus = (node: TrackingNode) =>
  Object.values<string>(ReverseOperateType).includes(asText(node.waybillRecsStatus))

const EXTERNAL_SYNC = '同步开票平台'

export const isExternalSyncNode = ({ waybillStatus, remark, trackingContent }: TrackingNode) =>
  [getWaybillStatusLabel(waybillStatus), remark, trackingContent].join('').includes(EXTERNAL_SYNC)

export const getTrackingNodeTitle = (node: TrackingNode) =>
  node.nodeTitle || (isExternalSyncNode(node) ? EXTERNAL_SYNC : getWaybillStatusLabel(node.waybillStatus))
