/*
 * Gathers what the node editor needs: the node itself with its neighbours, its details, photos,
 * limits, switches and rights. All requests run side by side, then the node is picked from the
 * list and details are merged with it, each value having its own order of preference.
 */
import { queryWaybillStatusSingle } from '@/api/waybills/waybill-nodes'
import { InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { loadDictionary } from '@/features/platform/dictionaries'
import { loadWaybillDicts } from '@/features/waybills/model/dictionaries'
import type { NodeEditorQuery } from '@/features/waybills/pages'
import { loadNodePhotoLimit, loadPhotoSwitches, NO_SWITCHES } from '@/features/waybills/photos/settings'
import { nodeIdOf } from '@/features/waybills/photos/upload'
import { WaybillRights } from '@/features/waybills/rights'
import { loadStatusNodes } from '@/features/waybills/timeline/nodes'
import { loadRights, may } from '@/store/rights'
import { formatDate } from '@/utils/dates'
import { asText, isSameCode } from '@/utils/text'

/**
 * Gives the text of the first value that has any, or an empty text: for undefined, '' and 'a' it
 * gives 'a'.
 */
const firstText = (...values: unknown[]) => values.map(asText).find(Boolean) ?? ''

/** The waybill's nodes must come. Each of the other answers may fail by itself, and has a default. */
export async function loadNode(query: NodeEditorQuery) {
  const { waybillId = '', waybillStatus = '' } = query
  const isNetworkFreight = isSameCode(query.invoiceType, InvoiceType.SPECIAL)
  // Photo switches are requested only for SPECIAL invoices; other waybills get NO_SWITCHES. The
  // rights are awaited here because may is asked below.
  const [nodes, answer, photoLimit, riskBodies, switches] = await Promise.all([
    loadStatusNodes(waybillId),
    queryWaybillStatusSingle({ waybillId, waybillStatus }).catch(error =>
      console.error('获取节点详情失败:', error),
    ),
    loadNodePhotoLimit(),
    loadDictionary('load_time_limit').catch(error => console.error('风控主体字典加载失败:', error)),
    isNetworkFreight ? loadPhotoSwitches(waybillId) : NO_SWITCHES,
    loadRights().catch(() => {}),
    loadWaybillDicts(),
  ])
  // The id is tried on the whole list before the status is, so a node with the right id wins over
  // an earlier one that merely shares the status.
  const node =
    nodes.find(one => isSameCode(one.wabillStatusId, query.wabillStatusId)) ??
    nodes.find(one => one.waybillStatus === waybillStatus)
  if (!node) throw new Error('获取节点详情失败')

  const detail = answer?.model ?? {}
  const nodeId = nodeIdOf(detail) || asText(node.wabillStatusId)
  const time = firstText(detail.operatorTime, detail.operateTime, detail.createTime, node.operatorTime)
  // The node's own attachments win as soon as there is one, otherwise the detail's are used. The
  // node must be the object from nodes itself, since checkNodeTimeOrder looks it up by identity.
  // Without the dictionary isRiskLocked is false.
  return {
    node,
    nodes,
    nodeId,
    busId: firstText(detail.busId, nodeId),
    time: formatDate(time),
    photos: node.attachments.length
      ? node.attachments
      : (detail.waybillAttachments ?? detail.attachments ?? []),
    photoLimit,
    isNetworkFreight,
    switches,
    mayAddPhotos: may(WaybillRights.addNodePhotos),
    mayChangeTime: may(WaybillRights.changeNodeTime),
    isRiskLocked:
      waybillStatus === WaybillStatus.LOADED &&
      Boolean(riskBodies?.some(({ dictValue }) => isSameCode(dictValue, query.networkMainBodyId))),
  }
}

export type LoadedNode = Awaited<ReturnType<typeof loadNode>>
