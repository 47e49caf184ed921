// A waybill's history is put together from up to five answers. Only the list of its statuses must come.
import { getWaybillAddrByWaybillId, type WaybillEnds } from '@/api/waybills/waybill-addresses'
import {
  queryStatusReverseRecords,
  queryWaybillAttachmentList,
  queryWaybillStatusList,
  type NodeAttachment,
  type StatusReversal,
  type WaybillStatusNode,
} from '@/api/waybills/waybill-nodes'
import type { WaybillDetail, WaybillWeights } from '@/api/waybills/waybills'
import { orNothing } from '@/async/or-nothing'
import { WaybillStatus } from '@/configs/trade-codes'
import { withViewableUrls } from '@/features/pictures/stored-files'
import { toTimestamp } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'
import { loadWeights } from '../loss/weights'
import { isTmsBizRecord } from '../model/kinds'
import { getRecsStatusLabel, isReverseNodeStatus } from '../model/node-titles'

/** A status that the waybill came to, or a record of the transport management's taking one back. */
export interface TrackingNode extends WaybillWeights {
  isReverse?: boolean
  /** Of a status node. */
  waybillStatus?: string
  /** Of a status node. */
  wabillStatusId?: string
  waybillRecsStatus?: string
  nodeTitle?: string
  operatorTime: string
  operator: string
  acceptTime?: string
  remark?: string
  trackingContent?: string
  /** Where it was to be loaded, or unloaded. */
  address?: string
  attachments: NodeAttachment[]
}

const modelOrNothing = async <Model>(request: Promise<{ model?: Model }>, failure: string) =>
  (await orNothing(request, failure))?.model

export const sortAttachmentsByNo = (photos: NodeAttachment[]) =>
  [...photos].sort((one, other) => Number(one.attachmentNo) - Number(other.attachmentNo) || 0)

/** The photos of several nodes in one request. Should it fail, they keep their keys. */
export async function withViewablePhotos(lists: NodeAttachment[][]) {
  const all = await withViewableUrls(lists.flat()).catch(error => {
    console.error('转换运单附件访问地址失败', error)
    return lists.flat()
  })
  return lists.map(({ length }) => all.splice(0, length))
}

const addressOf = (ends: WaybillEnds | null | undefined, end: 'departure' | 'destination') =>
  (['ProvinceName', 'CityName', 'AreaName', 'StreetName', 'Detail'] as const)
    .map(part => ends?.[`${end}${part}`] ?? '')
    .join('')

/** A photo belongs to the node that it names, and only without such names to the node of its status. */
const isPhotoOf = (photo: NodeAttachment, nodeId: string, waybillStatus: string) =>
  nodeId && asText(photo.busId)
    ? isSameCode(photo.busId, nodeId)
    : isSameCode(photo.wabillStatus, waybillStatus)

function asStatusNode(record: WaybillStatusNode, photos: NodeAttachment[]): TrackingNode {
  const waybillStatus = asText(record.wabillStatus) || asText(record.waybillStatus)
  const id = asText(record.wabillStatusId)
  return {
    ...record,
    waybillStatus,
    wabillStatusId: id,
    operatorTime: record.operatorTime ?? '',
    operator: record.createName ?? '',
    attachments: photos.filter(photo => isPhotoOf(photo, id, waybillStatus)),
  }
}

function asReverseNode(record: StatusReversal): TrackingNode {
  const { attachmentUrlList, ...weights } =
    (!isReverseNodeStatus(record) && (record.extData ?? record.extInfo)) || {}
  return {
    ...weights,
    isReverse: true,
    waybillRecsStatus: asText(record.waybillRecsStatus),
    nodeTitle: getRecsStatusLabel(record.waybillRecsStatus),
    operatorTime: record.oprtTime ?? '',
    operator: record.creatorName ?? '',
    remark: record.oprtRemark ?? '',
    attachments: (attachmentUrlList ?? []).map((photo, index) => ({
      ...photo,
      attachmentNo: photo.attachmentNo ?? index,
    })),
  }
}

/** In the platform's order, with their photos as they are stored. */
export async function loadStatusNodes(waybillId: string) {
  const [{ model: statuses }, photos] = await Promise.all([
    queryWaybillStatusList({ waybillId }),
    modelOrNothing(queryWaybillAttachmentList({ waybillId }), '获取运单附件失败'),
  ])
  return (statuses ?? []).map(record => asStatusNode(record, photos ?? []))
}

const timeOf = ({ operatorTime }: TrackingNode) => toTimestamp(operatorTime)

/** The newest first. */
export async function loadWaybillTrackingNodes(waybillId: string, detail: WaybillDetail) {
  const [statuses, ends, weights, reversals] = await Promise.all([
    loadStatusNodes(waybillId),
    modelOrNothing(getWaybillAddrByWaybillId({ waybillId }), '获取运单计划装卸地址失败'),
    loadWeights(waybillId, detail),
    isTmsBizRecord(detail)
      ? modelOrNothing(queryStatusReverseRecords({ waybillId }), '获取运单状态逆向记录失败')
      : [],
  ])
  const { loadWeight, loadQuantity, unloadWeight, unloadQuantity } = weights
  const figures: Partial<Record<string, Partial<TrackingNode>>> = {
    [WaybillStatus.LOADED]: { loadWeight, loadQuantity, address: addressOf(ends, 'departure') },
    [WaybillStatus.UNLOADED]: { unloadWeight, unloadQuantity, address: addressOf(ends, 'destination') },
  }
  const nodes = [...statuses, ...(reversals ?? []).map(asReverseNode)]
  const photos = await withViewablePhotos(nodes.map(node => sortAttachmentsByNo(node.attachments)))
  return nodes
    .map((node, index): TrackingNode => ({
      ...node,
      ...figures[node.waybillStatus ?? ''],
      attachments: photos[index],
    }))
    .sort((one, other) => timeOf(other) - timeOf(one))
}

/** What was loaded or unloaded at a node of either kind. */
export const weighingOf = (node: WaybillWeights & Pick<TrackingNode, 'waybillStatus'>) =>
  node.waybillStatus === WaybillStatus.LOADED
    ? { weight: node.loadWeight, quantity: node.loadQuantity }
    : { weight: node.unloadWeight, quantity: node.unloadQuantity }
