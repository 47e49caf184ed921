// The history of a waybill with several stops: not statuses, but what was done, and where.
import { Big } from 'big.js'
import { queryWaybillOperateNodeTrace, type OperateFlowNode } from '@/api/waybills/waybill-nodes'
import { WaybillStatus } from '@/configs/trade-codes'
import { labelOf } from '@/features/platform/dictionaries'
import { formatFigure, kgToTonnes, numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { AddressNodeType } from '../model/codes'
import { getWaybillDictItems, type WaybillDictCode } from '../model/dictionaries'
import { getRecsStatusLabel } from '../model/node-titles'
import { withViewablePhotos } from './nodes'

const LOADED = '120'
const UNLOADED = '130'
const LOADING_ACTS = [LOADED, '121', '500', '501']
const UNLOADING_ACTS = [UNLOADED, '131', '510', '511']
const SKIP_ACTS = ['121', '131']
const CANCEL_ACTS = ['300', '320']

// prettier-ignore
const STATUS_OF_ACT: Partial<Record<string, string>> = {
  '100': '100', '110': '120', '140': '500', '300': '535', '310': '310', '320': '540', '500': '10', '510': '20', '520': '30',
}
const TAKEN_BACK = ['10', '20', '30']
const ONCE_DONE = ['11', '21', '31']
const AT_A_STOP = ['410', '316', '11', '420', '416', '21']
const BEFORE_LOADING: string[] = [WaybillStatus.CREATED, WaybillStatus.ACCEPTED]
const NUMBERED_STOPS: number[] = [AddressNodeType.FURTHER_LOAD, AddressNodeType.EARLIER_UNLOAD]

export async function loadOperations(waybillId: string) {
  const { model } = await queryWaybillOperateNodeTrace({ waybillId })
  const nodes = Array.isArray(model) ? model : []
  const photos = await withViewablePhotos(nodes.map(node => node.attachmentList ?? []))
  return nodes.map((node, index) => ({ ...node, attachmentList: photos[index] }))
}

const nameIn = (dictionary: WaybillDictCode, code: string) => labelOf(getWaybillDictItems(dictionary), code)

const statusText = (status: string) =>
  [...TAKEN_BACK, ...ONCE_DONE].includes(status)
    ? getRecsStatusLabel(status)
    : nameIn('mt_waybill_status', status)

function getMultiLoadNodeStatus(act: string, after: string) {
  if (CANCEL_ACTS.includes(act) && after) return after
  const usual = { '120': '410', '121': '410', '130': '420', '131': '420' }[act]
  return STATUS_OF_ACT[act] || after || usual || ''
}

function getMultiLoadStatusText(node: OperateFlowNode) {
  const act = asText(node.oprtAct)
  const after = asText(node.afterWaybillChgStatus)
  const status = getMultiLoadNodeStatus(act, after)
  const isSkipped = SKIP_ACTS.includes(act)
  if (AT_A_STOP.includes(status)) return isSkipped ? '' : statusText(status) || nameIn('oprt_act', act)
  if (TAKEN_BACK.includes(status)) return statusText(after)
  const isTold =
    !isSkipped ||
    BEFORE_LOADING.includes(status) ||
    isSameCode(node.flowAddressInfo?.addrType, AddressNodeType.LAST_UNLOAD)
  return isTold ? statusText(status) : ''
}

/** The first loading and the last unloading have no number. */
export function badgeOf({ oprtAct, flowAddressInfo: stop }: OperateFlowNode) {
  const isNumbered = NUMBERED_STOPS.includes(Number(stop?.addrType))
  const number = isNumbered ? Number.parseInt(asText(stop?.createSeqNo)) : NaN
  if (LOADING_ACTS.includes(asText(oprtAct))) return { text: `装${number - 1 || ''}`, color: 'var(--link)' }
  if (UNLOADING_ACTS.includes(asText(oprtAct))) return { text: `卸${number || ''}`, color: 'var(--danger)' }
  return undefined
}

export const titleOf = ({ oprtAct }: OperateFlowNode) => nameIn('oprt_act', asText(oprtAct)) || '运单更新'

export const isUnloading = ({ oprtAct }: OperateFlowNode) => isSameCode(oprtAct, UNLOADED)
export const isWeighed = (node: OperateFlowNode) => isUnloading(node) || isSameCode(node.oprtAct, LOADED)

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
  const sum = (field: 'totalWt' | 'sglVehTotalCnt' | 'totalVol') =>
    goods.reduce((total, row) => total.plus(numberOf(row[field]) ?? 0), Big(0)).toFixed()
  return [`${sum('totalWt')}吨`, `${sum('sglVehTotalCnt')}件`, `${sum('totalVol')}方`]
}
