// What of a waybill's history may still be corrected.
import type { OperateFlowNode } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import { asText } from '@/utils/text'
import { HistoryStatus, Operation } from '../model/codes'
import { isConsigned, mayView } from '../model/consigned'
import { isFullProcessWaybill, isSpecialInvoiceWaybill } from '../model/kinds'
import { hasReached, isCancellingOrCancelled, isUnderWay } from '../model/progress'
import { hasStatus } from '../model/readers'

const { ACCEPTED, LOADING, LOADED, UNLOADING, UNLOADED, SIGNED } = WaybillStatus
const { SET_OUT, AT_LOADING, AT_UNLOADING } = HistoryStatus

/** A step that was taken back has no status. */
interface Node {
  waybillStatus?: string
}

const isClosed = (waybill: WaybillDetail) => hasStatus(waybill, SIGNED) || isCancellingOrCancelled(waybill)

/** A consignor corrects only where the whole process is in their hands. */
export const isCorrectable = (waybill: WaybillDetail) =>
  !isConsigned(waybill) || isFullProcessWaybill(waybill)

/** The editor shows the weight, so it must be one that may be seen. */
export const canEditHandling = ({ waybillStatus }: Node, waybill: WaybillDetail) =>
  (waybillStatus === LOADED || waybillStatus === UNLOADED) &&
  !isClosed(waybill) &&
  isCorrectable(waybill) &&
  mayView(waybill, waybillStatus === LOADED ? 'loadWeight' : 'unloadWeight')

const OPEN_NODES: string[] = [ACCEPTED, SET_OUT, AT_LOADING, LOADED, AT_UNLOADING, UNLOADED]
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

/** A loading or an unloading, unless the platform tells an earlier status after it. */
export function canEditMultiLoadNode(node: OperateFlowNode, waybill: WaybillDetail) {
  const after = { waybillStatus: node.afterWaybillChgStatus }
  const step = { [Operation.LOAD]: LOADING, [Operation.UNLOAD]: UNLOADING }[asText(node.oprtAct)]
  const isCounted = Number(node.recValidStatus) === 0
  return Boolean(step && isCounted && !isClosed(waybill) && isUnderWay(after) && hasReached(after, step))
}
