// What of a waybill's history may still be corrected.
import type { OperateFlowNode } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import { asText } from '@/utils/text'
import { isConsigned, mayView } from '../model/consigned'
import { isFullProcessWaybill, isSpecialInvoiceWaybill } from '../model/kinds'
import { hasStatus } from '../model/readers'

const { ACCEPTED, LOADING, LOADED, UNLOADING, UNLOADED, SIGNED, CANCELLING, CANCELLED } = WaybillStatus

/** A step that was taken back has no status. */
interface Node {
  waybillStatus?: string
}

const isClosed = (waybill: WaybillDetail) => hasStatus(waybill, SIGNED, CANCELLING, CANCELLED)

/** A consignor corrects only where the whole process is in their hands. */
export const isCorrectable = (waybill: WaybillDetail) =>
  !isConsigned(waybill) || isFullProcessWaybill(waybill)

/** The editor shows the weight, so it must be one that may be seen. */
export const canEditHandling = ({ waybillStatus }: Node, waybill: WaybillDetail) =>
  (waybillStatus === LOADED || waybillStatus === UNLOADED) &&
  !isClosed(waybill) &&
  isCorrectable(waybill) &&
  mayView(waybill, waybillStatus === LOADED ? 'loadWeight' : 'unloadWeight')

const OPEN_NODES = [ACCEPTED, '300', '310', LOADED, '415', UNLOADED]
const REPORTED = ['20', '30']
const OPEN_IN_POOL = ['300', '310', '340', '210', '120']

/** A node's time and photos, in network freight. `poolStatus`: where it stands in the settlement pool, if known. */
export function canEditTrackingNode(
  { waybillStatus = '' }: Node,
  waybill: WaybillDetail,
  poolStatus?: string,
) {
  if (!isSpecialInvoiceWaybill(waybill) || waybill.isCarrier === false) return false
  if (waybillStatus !== SIGNED) return OPEN_NODES.includes(waybillStatus)
  const report =
    waybill.reportStatus ?? waybill.settlementInfoDTO?.reportStatus ?? waybill.accountInfoDTO?.reportStatus
  return !REPORTED.includes(asText(report)) && OPEN_IN_POOL.includes(asText(poolStatus))
}

/** By the operation: the statuses that it may have led to. */
const OPEN_OPERATIONS: Partial<Record<string, string[]>> = {
  '120': [LOADING, LOADED, UNLOADING, UNLOADED],
  '130': [UNLOADING, UNLOADED],
}

export const canEditMultiLoadNode = (node: OperateFlowNode, waybill: WaybillDetail) =>
  !isClosed(waybill) &&
  Number(node.recValidStatus) === 0 &&
  Boolean(OPEN_OPERATIONS[asText(node.oprtAct)]?.includes(asText(node.afterWaybillChgStatus)))
