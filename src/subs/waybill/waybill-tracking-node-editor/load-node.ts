import dayjs from 'dayjs'
import { queryWaybillStatusSingle } from '@/api/waybills/waybill-nodes'
import { NODE_ATTACHMENT_FUNC_ID, NODE_TIME_FUNC_ID } from '@/configs/function-ids'
import { requirePermission } from '@/features/account/usePermission'
import { loadDictionary } from '@/features/platform/dictionaries'
import type { NodeEditorQuery } from '@/features/waybills/corrections/editors'
import { INVOICE_TYPE_SPECIAL, WaybillStatus } from '@/features/waybills/model/codes'
import { loadWaybillDicts } from '@/features/waybills/model/dictionaries'
import { loadNodePhotoLimit, loadPhotoSwitches, NO_SWITCHES } from '@/features/waybills/photos/settings'
import { loadStatusNodes } from '@/features/waybills/timeline/nodes'
import { asText, isSameCode } from '@/utils/text'

const firstText = (...values: unknown[]) => values.map(asText).find(Boolean) ?? ''

export const timeText = (time?: string) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

/** The waybill's nodes must come. Each of the other answers may fail by itself, and has a default. */
export async function loadNode(query: NodeEditorQuery) {
  const { waybillId = '', waybillStatus = '' } = query
  const isNetworkFreight = isSameCode(query.invoiceType, INVOICE_TYPE_SPECIAL)
  const [nodes, answer, photoLimit, riskBodies, switches, mayAddPhotos, mayChangeTime] = await Promise.all([
    loadStatusNodes(waybillId),
    queryWaybillStatusSingle({ waybillId, waybillStatus }).catch(error =>
      console.error('获取节点详情失败:', error),
    ),
    loadNodePhotoLimit(),
    loadDictionary('load_time_limit').catch(error => console.error('风控主体字典加载失败:', error)),
    isNetworkFreight ? loadPhotoSwitches(waybillId) : NO_SWITCHES,
    requirePermission(NODE_ATTACHMENT_FUNC_ID, false),
    requirePermission(NODE_TIME_FUNC_ID, false),
    loadWaybillDicts(),
  ])
  const node =
    nodes.find(one => isSameCode(one.wabillStatusId, query.wabillStatusId)) ??
    nodes.find(one => one.waybillStatus === waybillStatus)
  if (!node) throw new Error('获取节点详情失败')

  const detail = answer?.model ?? {}
  const nodeId = firstText(
    detail.wabillStatusId,
    detail.wabillStatusID,
    detail.busId,
    detail.id,
    node.wabillStatusId,
  )
  const time = firstText(detail.operatorTime, detail.operateTime, detail.createTime, node.operatorTime)
  return {
    node,
    nodes,
    nodeId,
    busId: firstText(detail.busId, nodeId),
    time: dayjs(time).isValid() ? timeText(time) : '',
    photos: node.attachments.length
      ? node.attachments
      : (detail.waybillAttachments ?? detail.attachments ?? []),
    photoLimit,
    isNetworkFreight,
    switches,
    mayAddPhotos,
    mayChangeTime,
    isRiskLocked:
      waybillStatus === WaybillStatus.LOADED &&
      Boolean(riskBodies?.some(({ dictValue }) => isSameCode(dictValue, query.networkMainBodyId))),
  }
}

export type LoadedNode = Awaited<ReturnType<typeof loadNode>>
