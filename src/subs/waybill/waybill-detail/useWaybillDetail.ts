/*
 * Gathers everything the waybill detail page shows. The detail itself loads first with its route,
 * goods and unit, and is completed from what the opening list passed along; three parts that need
 * only the waybill's id load beside it. Extras such as vouchers or the cost configuration depend
 * on the kind of waybill, so they wait for `waybill` to change and are asked for again after each
 * reload that brings one.
 */
import { computed, shallowRef, watch } from 'vue'
import { queryShipperWaybillDetail, type WaybillDetail } from '@/api/waybills/waybills'
import { latest } from '@/async/latest'
import { InvoiceType } from '@/configs/trade-codes'
import { loadPriceTypeName, loadPriceTypeList } from '@/features/pricing/price-types'
import { loadCostConfig } from '@/features/waybills/fees/cost-config'
import { loadAbnormalRecord } from '@/features/waybills/freight/abnormal-record'
import { loadOil } from '@/features/waybills/freight/oil'
import { BizType } from '@/features/waybills/model/codes'
import { loadWaybillDicts } from '@/features/waybills/model/dictionaries'
import { isClctInvoiceWaybill, isSpecialInvoiceWaybill, isTmsWaybill } from '@/features/waybills/model/kinds'
import { getBizType, getInvoiceType, getWaybillStmtStatus } from '@/features/waybills/model/readers'
import { loadGoodsRows, type GoodsRow } from '@/features/waybills/route/goods-rows'
import { loadRouteNodes, type RouteNode } from '@/features/waybills/route/route-nodes'
import { onReturn } from '@/hooks/on-return'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { isSameCode } from '@/utils/text'
import * as loads from './loads'

export type EntryQuery = Partial<Record<'invoiceType' | 'bizType' | 'waybillStmtStatus', string>>

/** What the detail doesn't tell of itself, the list that opened it may have known. */
function completed(waybill: WaybillDetail, entry: EntryQuery): WaybillDetail {
  // Turns a missing, empty, zero or unreadable code into undefined, so that it can't pass for a
  // kind of its own.
  const bizType = Number(entry.bizType) || undefined
  // The last resort for the invoice type. With nothing in the detail and no invoiceType in the
  // entry, a bizType of NETWORK_FREIGHT gives SPECIAL, another number gives NONE, and no bizType
  // leaves it undefined.
  const implied = bizType && (bizType === BizType.NETWORK_FREIGHT ? InvoiceType.SPECIAL : InvoiceType.NONE)
  return {
    ...waybill,
    bizType: getBizType(waybill) || bizType,
    invoiceType: getInvoiceType(waybill) || Number(entry.invoiceType) || implied,
    waybillStmtStatus: getWaybillStmtStatus(waybill) || entry.waybillStmtStatus,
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
async function loadDetail(waybillId: string, entry: EntryQuery): Promise<LoadedDetail | null> {
  // Only the first answer is used here, but all three are awaited, and a rejection of any fails
  // the whole load.
  const [{ model }] = await Promise.all([
    queryShipperWaybillDetail({ waybillId }),
    loadWaybillDicts(),
    loadPriceTypeList(),
  ])
  if (!model) return null
  const waybill = completed({ ...model, waybillId }, entry)
  // A second round, because these need the waybill, and need it completed. An undefined unit
  // becomes ''.
  const [nodes, goodsRows, unit = ''] = await Promise.all([
    loadRouteNodes(waybill),
    loadGoodsRows(waybill),
    loadPriceTypeName(waybill.pricingMethod),
  ])
  return { waybill, nodes, goodsRows, unit }
}

/** What one page knows of its waybill. The parts load side by side, and again at each return. */
export function useWaybillDetail(waybillId: string, entry: EntryQuery) {
  const detail = useLoaded(() => loadDetail(waybillId, entry))
  const parts = {
    guaranteeOrder: useLoaded(() => loads.loadGuaranteeOrder(waybillId)),
    policy: useLoaded(() => loads.loadPolicy(waybillId)),
    oil: useLoaded(async () => (await loadOil(waybillId)) ?? {}),
  }
  // The detail goes in a group of its own, apart from the parts that can do without it.
  const refresh = () => refreshParts([detail], Object.values(parts))
  onReturn(refresh)

  const waybill = computed(() => detail.data.value?.waybill)

  /** Asked whenever the waybill has come, if it is of that kind. Undefined where no answer comes. */
  function askedIf<Answer>(applies: (waybill: WaybillDetail) => unknown, load: () => Promise<Answer>) {
    // Starts undefined and returns to it when the request fails or the waybill turns out to be of
    // another kind.
    const answer = shallowRef<Answer>()
    const newest = latest(
      async (isWanted: boolean) => (isWanted ? load().catch(() => undefined) : undefined),
      given => (answer.value = given),
    )
    // Runs with false, too, so that an answer given for the waybill's former state is cleared. The
    // watch isn't immediate: nothing is asked before the first detail has come.
    watch(waybill, loaded => newest.run(Boolean(loaded && applies(loaded))))
    return answer
  }

  return {
    ...parts,
    detail,
    waybill,
    refresh,
    costConfig: askedIf(isTmsWaybill, () => loadCostConfig()),
    driverCostInvoice: askedIf(isClctInvoiceWaybill, () => loads.loadDriverCostInvoice(waybillId)),
    abnormalRecord: askedIf(isSpecialInvoiceWaybill, () => loadAbnormalRecord(waybillId, { isQuiet: true })),
    vouchers: askedIf(
      ({ invoiceType }) => isSameCode(invoiceType, InvoiceType.NONE),
      () => loads.loadOfflineVouchers(waybillId),
    ),
    lineShortName: askedIf(
      ({ lineId }) => lineId,
      () => loads.loadLineShortName(waybill.value!.lineId!),
    ),
  }
}

export type WaybillLoads = ReturnType<typeof useWaybillDetail>
