import { post, ServiceFailure, type Operation } from '@/service'
import { byGrayRoute } from '@/api/platform/gray-routes'
import type { NodeAttachment } from './waybill-nodes'

/** Services of the transport management refuse with a text as the first item. */
type Refusal = string[] | null

function postToTms<Body>(path: string): Operation<Body, Refusal> {
  const operation = post<Body, Refusal>('logistics', path)
  return async (...args) => {
    const answer = await operation(...args)
    const message = Array.isArray(answer.model) && answer.model[0]
    if (message) throw new ServiceFailure('refused', message, { ...answer, message })
    return answer
  }
}

/** Changes a node's time. Risk control may step in. */
export const updateTmsWaybillNode = postToTms<{
  waybillId: string
  wabillStatusId: string
  wabillStatus: string
  operatorTime: string
  transportType: 3
}>('/tms/tmsWaybill/tmsWaybillNodeUpdate')

/** The text to write onto a node's photos. */
export const fetchPicWatermark = post<{ busId: string }, string | string[] | null>(
  'logistics',
  '/tms/tmsGenerate/getPicWatermark',
)

export const addTmsAttachments = postToTms<{
  attachmentList: { name: string; url: string; watermarkDate?: string }[]
  busId: string
  waybillId: string
  attachmentType: string
}>('/tms/tmsGenerate/addAttachment')

export const deleteAttachmentById = post<{ attachmentId: string }, unknown>(
  'logistics',
  '/tms/attr/delAttById',
)

/** Weights in kg, as texts; empty for none. */
export interface WaybillWeighing {
  waybillId: string
  loadWeight: string
  unloadWeight: string
  loadRoughGoodsWeight: string
  unloadRoughGoodsWeight: string
  loadQuantity: string
  unloadQuantity: string
  highway: {
    containerSealNo: string
    containerNo: string
    weightDifference?: string
    /** Per mille. */
    weightDifferenceRatio?: string
  }
}

export const updateHighwayBillByStatus = postToTms<WaybillWeighing>(
  '/tms/tmsWaybill/updateHighwayBillByStatusUpd',
)

interface LoadUnloadCommand {
  wabillStatusId: string
  /** In kg. */
  weight: number
  quantity: number
  insertAttachment: (NodeAttachment & { waybillId: string; waybillAttachmentStatus: 1 })[]
  deleteAttachment: NodeAttachment[]
}

interface LoadUnloadChange {
  waybillId: string
  operatorId: 'system'
  loadCommand?: LoadUnloadCommand
  unloadCommand?: LoadUnloadCommand
}

/** Corrects what was loaded or unloaded. */
export const modifyLoadUnloadInfo = byGrayRoute('new_mod_loadunload', {
  hit: post<LoadUnloadChange, unknown>('logistics', '/rdk-waybill/waybill-opt/modify-load-unload-info'),
  miss: post<LoadUnloadChange, unknown>('shipper', '/waybill/modify-load-unload-info'),
})

/** The same at one of several stops. */
export const multiModifyLoadUnloadInfo = post<
  {
    waybillId: string
    loadNodeId: string
    /** "10": loading, "20": unloading. */
    oprtType: '10' | '20'
    /** In kg. */
    oprtWt: number
    /** The new photos. */
    attachmentList: (NodeAttachment & { waybillId: string })[]
    deleteAttachmentIds: string[]
  },
  unknown
>('logistics', '/rdk-waybill/waybill-opt/multi-modify-load-unload-info')
