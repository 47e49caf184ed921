// The history of a waybill with several stops: not statuses, but what was done, and where.
import { Big } from 'big.js'
import { queryWaybillOperateNodeTrace, type OperateFlowNode } from '@/api/waybills/waybill-nodes'
import { WaybillStatus } from '@/configs/trade-codes'
import { labelOf } from '@/features/platform/dictionaries'
import { formatFigure, kgToTonnes, numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { AddressNodeType, HistoryStatus, Operation, WaybillRecsStatus } from '../model/codes'
import { getWaybillDictItems, type WaybillDictCode } from '../model/dictionaries'
import { isReverseNodeStatus } from '../model/node-titles'
import { hasReached, isBeforeLoading, isUnderWay } from '../model/progress'
import { withViewablePhotos } from './nodes'

const { LOAD, UNLOAD } = Operation
/**
 * These lead to the same usual statuses as LOAD and UNLOAD, but their status is mostly left
 * untold.
 */
const SKIP_ACTS = ['121', '131']
const LOADING_ACTS = [LOAD, '121', '500', '501']
const UNLOADING_ACTS = [UNLOAD, '131', '510', '511']

const { CREATED, ACCEPTED, LOADING, LOADED, UNLOADED, SIGNED, CANCELLING, CANCELLED } = WaybillStatus
const { REVERSE_LOAD, REVERSE_UNLOAD, REVERSE_SIGN } = WaybillRecsStatus
// prettier-ignore
const STATUS_OF_ACT: Partial<Record<string, string>> = {
  '100': CREATED, '110': ACCEPTED, [LOAD]: LOADED, '121': LOADED, [UNLOAD]: UNLOADED, '131': UNLOADED, '140': SIGNED,
  '300': CANCELLING, '310': HistoryStatus.AT_LOADING, '320': CANCELLED,
  '500': REVERSE_LOAD, '510': REVERSE_UNLOAD, '520': REVERSE_SIGN,
}
/** These may have led to another status, which the platform then tells. */
const OPEN_ACTS = [LOAD, '121', UNLOAD, '131', '300', '320']
/**
 * Typed as plain strings, so that `includes` accepts whatever status the platform sends.
 */
const ONCE_DONE: string[] = [WaybillRecsStatus.LOAD, WaybillRecsStatus.UNLOAD]
const NUMBERED_STOPS: number[] = [AddressNodeType.FURTHER_LOAD, AddressNodeType.EARLIER_UNLOAD]

/**
 * The photos of all nodes are converted in one request and handed back by position, so the order
 * of `nodes` must not change in between. If only that conversion fails, the photos keep their
 * keys; if the trace itself fails, so does the whole load.
 */
export async function loadOperations(waybillId: string) {
  const { model } = await queryWaybillOperateNodeTrace({ waybillId })
  const nodes = Array.isArray(model) ? model : []
  const photos = await withViewablePhotos(nodes.map(node => node.attachmentList ?? []))
  return nodes.map((node, index) => ({ ...node, attachmentList: photos[index] }))
}

const nameIn = (dictionary: WaybillDictCode, code: string) => labelOf(getWaybillDictItems(dictionary), code)

const statusText = (status: string) => WaybillRecsStatus.wordOf(status) || nameIn('mt_waybill_status', status)

/**
 * For an open act the platform's status wins: LOAD gives LOADED only if `after` is blank. For
 * others the table wins, so '110' is ACCEPTED whatever `after` says. An act outside the table,
 * such as '501', has just `after`, or else an empty text.
 */
function getMultiLoadNodeStatus(act: string, after: string) {
  const usual = STATUS_OF_ACT[act]
  return (OPEN_ACTS.includes(act) ? after || usual : usual || after) ?? ''
}

function getMultiLoadStatusText(node: OperateFlowNode) {
  const act = asText(node.oprtAct)
  const after = asText(node.afterWaybillChgStatus)
  const status = getMultiLoadNodeStatus(act, after)
  const isSkipped = SKIP_ACTS.includes(act)
  const reached = { waybillStatus: status }
  const isAtStop = isUnderWay(reached) && hasReached(reached, LOADING)
  // This must come before the test for reversals: here a skipped act says nothing, and a status
  // without a word of its own is replaced by the name of the act.
  if (isAtStop || ONCE_DONE.includes(status))
    return isSkipped ? '' : statusText(status) || nameIn('oprt_act', act)
  // A reversal is told by the status that the waybill has after it, not by the reversal's own
  // code.
  if (isReverseNodeStatus({ waybillRecsStatus: status })) return statusText(after)
  // A skipped act is told only if the waybill is still before loading, or if the stop is the last
  // unloading.
  const isTold =
    !isSkipped ||
    isBeforeLoading(reached) ||
    isSameCode(node.flowAddressInfo?.addrType, AddressNodeType.LAST_UNLOAD)
  return isTold ? statusText(status) : ''
}

/** The first loading and the last unloading have no number. */
export function badgeOf({ oprtAct, flowAddressInfo: stop }: OperateFlowNode) {
  const isNumbered = NUMBERED_STOPS.includes(Number(stop?.addrType))
  // NaN stands for "no number": it stays NaN when 1 is taken off, and `||` then turns it into an
  // empty text.
  const number = isNumbered ? Number.parseInt(asText(stop?.createSeqNo)) : NaN
  // Further loadings are counted without the first, so sequence number 3 is marked 装2. Unloadings
  // keep their number: 1 is marked 卸1.
  if (LOADING_ACTS.includes(asText(oprtAct))) return { text: `装${number - 1 || ''}`, color: 'var(--link)' }
  if (UNLOADING_ACTS.includes(asText(oprtAct))) return { text: `卸${number || ''}`, color: 'var(--danger)' }
  return undefined
}

export const titleOf = ({ oprtAct }: OperateFlowNode) => nameIn('oprt_act', asText(oprtAct)) || '运单更新'

export const isUnloading = ({ oprtAct }: OperateFlowNode) => isSameCode(oprtAct, UNLOAD)
/**
 * Narrower than the lists for the badges: '121' and '131' get a badge but no line for the net
 * weight.
 */
export const isWeighed = (node: OperateFlowNode) => isUnloading(node) || isSameCode(node.oprtAct, LOAD)

/**
 * Each text becomes a line of its own, and empty ones are dropped. The weight line of a weighed
 * act always stays, with '--' where the weight is missing.
 */
export function operationLines(node: OperateFlowNode) {
  const status = getMultiLoadStatusText(node)
  const tonnes = formatFigure(kgToTonnes(node.oprtWt), { missing: '--' })
  return [
    status && `运单状态：${status}`,
    node.oprtRemark && `原因：${node.oprtRemark}`,
    isWeighed(node) && `${isUnloading(node) ? '卸货' : '装货'}净重：${tonnes}吨`,
    node.flowAddressInfo?.abbrName,
  ].flatMap(line => (line ? [[line]] : []))
}

export type StopGoods = NonNullable<OperateFlowNode['flowGoodsInfo']>

/** Weight, pieces and volume of these goods together. */
export function amountsOf(goods: StopGoods) {
  // Big adds decimals exactly, so 0.1 and 0.2 make 0.3. A missing figure counts as 0, and no goods
  // at all give '0'.
  const sum = (field: 'totalWt' | 'sglVehTotalCnt' | 'totalVol') =>
    goods.reduce((total, row) => total.plus(numberOf(row[field]) ?? 0), Big(0)).toFixed()
  return [`${sum('totalWt')}吨`, `${sum('sglVehTotalCnt')}件`, `${sum('totalVol')}方`]
}
