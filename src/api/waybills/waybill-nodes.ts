import { post } from '@/service'
import type { Rows } from '@/service/paging'

/** A place where a waybill is loaded or unloaded. */
export interface WaybillLoadNode {
  loadNodeId?: string
  /** 10 and 30: loading, 20 and 40: unloading. */
  addrType: number
  createSeqNo?: number
  oprtSeqNo?: number
  oprtTime?: string
  /** In kg. */
  oprtWt?: number
  abbrName?: string
  detlAddr?: string
  provName?: string
  provinceName?: string
  provCode?: string
  cityName?: string
  cityCode?: string
  distName?: string
  areaName?: string
  distCode?: string
  lng?: string
  lat?: string
  conerName?: string
  conerPhone?: string
  addrId?: string
  earliestTime?: string
  latestTime?: string
  arriveNextLocDistc?: number
}

const LOAD_NODES = '/rdk-wbquery/waybill-attr-query/waybill-load-node-list'

export const queryWaybillLoadNodeList = post<{ waybillId: string }, Rows<WaybillLoadNode>>(
  'logistics',
  LOAD_NODES,
)

/** The nodes that the waybill can be taken back to. `oprtType` 10: loading, 20: unloading. */
export const queryReverseLoadNodes = post<
  { waybillId: string; oprtType: 10 | 20; skipStatus: 10 },
  WaybillLoadNode[]
>('logistics', LOAD_NODES)

export interface NodeAttachment {
  attachmentId?: string
  /** Some services name the id so. */
  id?: string
  attachmentUrl?: string
  /** The key in the storage. */
  orgAttachmentUrl?: string
  attachmentType?: number | string
  /** Its place among the node's photos. */
  attachmentNo?: number | string | null
  name?: string
  /** "501": taken at loading, "504": at unloading. */
  busScene?: string
  /** The node that it belongs to, and that node's status. */
  busId?: string
  wabillStatus?: string | number
}

export const queryWaybillAttachmentList = post<{ waybillId: string }, NodeAttachment[] | null>(
  'logistics',
  '/rdk-wbquery/waybill-attachment-query/get-waybill-attachment-list-by-waybill-id',
)

/** What happened when the waybill reached a status. */
export interface WaybillStatusNode {
  wabillStatusId?: string
  wabillStatusID?: string
  busId?: string
  id?: string
  wabillStatus?: string
  waybillStatus?: string
  transportType?: number | string
  operatorTime?: string
  operateTime?: string
  createTime?: string
  createDate?: string
  /** When the waybill was accepted. */
  acceptTime?: string
  createName?: string
  remark?: string
  trackingContent?: string
  nodeTitle?: string
  waybillAttachments?: NodeAttachment[]
  attachments?: NodeAttachment[]
}

export const queryWaybillStatusList = post<{ waybillId: string }, WaybillStatusNode[] | null>(
  'logistics',
  '/rdk-wbquery/waybill-attr-query/get-waybill-status-list-by-waybill-id',
)

export const queryWaybillStatusSingle = post<
  { waybillId: string; waybillStatus: string },
  WaybillStatusNode | null
>('logistics', '/rdk-wbquery/waybill-query/get-waybill-status-single')

interface ReversalDetails {
  attachmentUrlList?: { attachmentNo?: string; attachmentType?: string; attachmentUrl: string }[]
  loadWeight?: number
  loadQuantity?: number
  unloadWeight?: number
  unloadQuantity?: number
}

export interface StatusReversal {
  waybillId: string
  waybillRecsStatus?: string
  oprtTime?: string
  creatorName?: string
  oprtRemark?: string
  extData?: ReversalDetails
  extInfo?: ReversalDetails
}

export const queryStatusReverseRecords = post<{ waybillId: string }, StatusReversal[]>(
  'logistics',
  '/rdk-wbquery/reverse/status-revs-rec-list',
)

/** One thing that was done with a waybill of several stops. */
export interface OperateFlowNode {
  nodeFlowId?: string
  /** The stop at which it was done. */
  loadNodeId?: string
  /** A code of the dictionary "oprt_act". */
  oprtAct?: number | string
  oprtTime?: string
  afterWaybillChgStatus?: number | string
  creatorName?: string
  oprtRemark?: string
  /** 0: it still holds. */
  recValidStatus?: number | string
  /** In kg. */
  oprtWt?: number
  oprtCnt?: number
  flowAddressInfo?: Partial<Pick<WaybillLoadNode, 'addrType' | 'createSeqNo' | 'abbrName'>>
  /** In tonnes, pieces and cubic metres. */
  flowGoodsInfo?: { goodsName?: string; totalWt?: number; sglVehTotalCnt?: number; totalVol?: number }[]
  attachmentList?: NodeAttachment[]
}

export const queryWaybillOperateNodeTrace = post<{ waybillId: string }, OperateFlowNode[] | null>(
  'logistics',
  '/rdk-wbquery/waybill-attr-query/waybill-operate-node-trace',
)
