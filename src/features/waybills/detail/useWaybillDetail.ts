/*
 * Loads what one waybill page shows and keeps it fresh. The detail comes from the loader of its
 * side, has its gaps filled from the entry query, and then fetches the route nodes, goods rows and
 * unit that depend on it. Guarantee order, policy and oil need only the id, so they load beside
 * it. The remaining answers wait for a loaded waybill and are asked for where its kind calls for
 * them. `refresh` reloads the detail and the parts; the conditional answers follow through their
 * watcher on the waybill.
 */
import { computed, shallowRef, watch } from 'vue'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { latest } from '@/async/latest'
import { InvoiceType } from '@/configs/trade-codes'
import { loadPriceTypeName, loadPriceTypeList } from '@/features/pricing/price-types'
import { onReturn } from '@/hooks/on-return'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { isSameCode } from '@/utils/text'
import { loadCostConfig } from '../fees/cost-config'
import { loadAbnormalRecord } from '../freight/abnormal-record'
import { loadOil } from '../freight/oil'
import { BizType } from '../model/codes'
import { loadWaybillDicts } from '../model/dictionaries'
import { hasFeeItems, isClctInvoiceWaybill, isSpecialInvoiceWaybill } from '../model/kinds'
import { getBizType, getInvoiceType, getWaybillStmtStatus, type WaybillSide } from '../model/readers'
import { loadGoodsRows, type GoodsRow } from '../route/goods-rows'
import { loadRouteNodes, type RouteNode } from '../route/route-nodes'
import { WAYBILL_SIDES } from '../sides'
import * as loads from './loads'

/**
 * The values are text, so `completed` turns the codes into numbers before it uses them.
 */
export type EntryQuery = Partial<
  Record<'invoiceType' | 'bizType' | 'waybillStmtStatus' | 'orderId' | 'currentShipperTmsFlag', string>
>

/** Fills in what the detail lacks from the list that opened it. */
function completed(waybill: WaybillDetail, entry: EntryQuery): WaybillDetail {
  // Missing text gives NaN and empty text gives 0; both become undefined, so that they do not pass
  // for a type.
  const bizType = Number(entry.bizType) || undefined
  // Used when neither the waybill nor the entry names an invoice type: network freight implies
  // SPECIAL, another business type NONE. Without a business type nothing is implied.
  const implied = bizType && (bizType === BizType.NETWORK_FREIGHT ? InvoiceType.SPECIAL : InvoiceType.NONE)
  // For the types and the statement status the waybill's own value wins and the entry fills in.
  // For `orderId` and `currentShipperTmsFlag` it is the other way round: the entry wins.
  return {
    ...waybill,
    bizType: getBizType(waybill) || bizType,
    invoiceType: getInvoiceType(waybill) || Number(entry.invoiceType) || implied,
    waybillStmtStatus: getWaybillStmtStatus(waybill) || entry.waybillStmtStatus,
    orderId: entry.orderId || waybill.orderId,
    currentShipperTmsFlag: Number(entry.currentShipperTmsFlag) || waybill.currentShipperTmsFlag,
  }
}

export interface LoadedDetail {
  waybill: WaybillDetail
  nodes: RouteNode[]
  goodsRows: GoodsRow[]
  /** Such as "吨". */
  unit: string
}

/** With all that would make the page jump if it came later. Null where there is no such waybill. */
async function loadDetail(
  side: WaybillSide,
  waybillId: string,
  entry: EntryQuery,
): Promise<LoadedDetail | null> {
  // The three run together, and a failure of one rejects the whole load.
  const [model] = await Promise.all([
    WAYBILL_SIDES[side].loadDetail(waybillId, entry.orderId),
    loadWaybillDicts(),
    loadPriceTypeList(),
  ])
  if (!model) return null
  // The id that was asked for replaces whatever id the model carries.
  const waybill = completed({ ...model, waybillId }, entry)
  // These read the completed waybill, so types filled in from the entry count here as well; they
  // cannot join the first batch.
  const [nodes, goodsRows, unit = ''] = await Promise.all([
    loadRouteNodes(waybill),
    loadGoodsRows(waybill),
    loadPriceTypeName(waybill.pricingMethod),
  ])
  return { waybill, nodes, goodsRows, unit }
}

/** What one page knows of its waybill. The parts load side by side, and again at each return. */
export function useWaybillDetail(side: WaybillSide, waybillId: string, entry: EntryQuery) {
  const isOwn = side === 'own'
  const detail = useLoaded(() => loadDetail(side, waybillId, entry))
  // On a side other than "own" the policy resolves to undefined and the oil to `{}` without a
  // request, so both sides get parts of the same shape.
  const parts = {
    guaranteeOrder: useLoaded(() => loads.loadGuaranteeOrder(waybillId)),
    policy: useLoaded(async () => (isOwn ? loads.loadPolicy(waybillId) : undefined)),
    oil: useLoaded(async () => (isOwn && (await loadOil(waybillId))) || {}),
  }
  const refresh = () => refreshParts([detail], Object.values(parts))
  onReturn(refresh)

  const waybill = computed(() => detail.data.value?.waybill)

  /** Loads something whenever a waybill to which it `applies` has loaded. Undefined when that fails. */
  function askedIf<Answer>(applies: (waybill: WaybillDetail) => unknown, load: () => Promise<Answer>) {
    const answer = shallowRef<Answer>()
    // An unwanted run still goes through and yields undefined, so an answer for an earlier state
    // of the waybill does not have to linger once `applies` turns false.
    const newest = latest(
      async (isWanted: boolean) => (isWanted ? load().catch(() => undefined) : undefined),
      given => (answer.value = given),
    )
    // `completed` builds a new object at each load, so a refresh sets this off even when no field
    // of the waybill has changed.
    watch(waybill, loaded => newest.run(Boolean(loaded && applies(loaded))))
    return answer
  }

  return {
    ...parts,
    detail,
    waybill,
    refresh,
    costConfig: askedIf(hasFeeItems, () => loadCostConfig()),
    driverCostInvoice: askedIf(
      loaded => isOwn && isClctInvoiceWaybill(loaded),
      () => loads.loadDriverCostInvoice(waybillId),
    ),
    abnormalRecord: askedIf(
      loaded => isOwn && isSpecialInvoiceWaybill(loaded),
      () => loadAbnormalRecord(waybillId),
    ),
    vouchers: askedIf(
      ({ invoiceType }) => isSameCode(invoiceType, InvoiceType.NONE),
      () => loads.loadOfflineVouchers(waybillId),
    ),
    line: askedIf(
      ({ lineId }) => lineId,
      () => loads.loadLine(waybill.value!.lineId!),
    ),
  }
}

export type WaybillLoads = ReturnType<typeof useWaybillDetail>
