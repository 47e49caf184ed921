// What the detail asks the platform.
import {
  queryInboundDeductDetail,
  queryInboundWaybillInfo,
  type ReceiveInboundInfo,
} from '@/api/receiving/waybill-info'
import { queryWaybillOperationLog } from '@/api/receiving/waybill-records'
import { queryRmsRiskCalculate, RISK_BUSS_SCENE } from '@/api/waybills/waybill-risks'
import { queryShipperWaybillDetail, type WaybillDetail } from '@/api/waybills/waybills'
import { orNothing } from '@/async/or-nothing'
import { WaybillStatus } from '@/configs/trade-codes'
import { loadPriceTypeList, loadPriceTypeName } from '@/features/pricing/price-types'
import { AppealNeedV1, RiskControlStatus } from '@/features/receiving/model/codes'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { fetchPriceWithDiff, getUnitPrice, rowOfWaybill } from '@/features/receiving/prices/fp-price'
import { ReceiveRights } from '@/features/receiving/rights'
import { RiskLevel } from '@/features/receiving/risks/codes'
import { loadWaybillDicts } from '@/features/waybills/model/dictionaries'
import { loadStatusNodes, sortAttachmentsByNo, withViewablePhotos } from '@/features/waybills/timeline/nodes'
import { latestFirst } from '@/utils/dates'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import type { PricesWithDiff } from './view/goods'
import type { Handling } from './view/stops'

/**
 * `loadRisk` drops findings of other levels, so a waybill with only those counts as having nothing
 * to handle.
 */
const RISK_LEVELS_TO_HANDLE: string[] = [RiskLevel.MEDIUM, RiskLevel.HIGH]
const WAYBILL_LOG_BIZ_TYPES = ['RDK-WAYBILL-02', 'RDK-SETTLEMENT-02', 'RDK-RISK-02', 'RDK-INVOICE-02']
/**
 * `loadLog` asks for the first page alone, so this is also the most entries that the log is meant
 * to show.
 */
const WAYBILL_LOG_PAGE_SIZE = 200

/**
 * The platform is told which list the page was opened from by the id of that list's right. An
 * empty answer becomes an empty object, which `loadDetail` can tell from a failed request: that
 * one gives undefined.
 */
async function loadInbound(waybillId: string, kind: ReceiveListKind): Promise<ReceiveInboundInfo> {
  const { model } = await queryInboundWaybillInfo({ waybillId, funcId: Number(ReceiveRights[kind].list.id) })
  return model?.[0] ?? {}
}

/** What there is to handle; nothing for a waybill that risk control lets pass. */
async function loadRisk({ waybillId, networkMainBodyId }: WaybillDetail, status: string) {
  // Without a status, or with the normal one, the risk request isn't even made.
  if (!status || status === RiskControlStatus.NORMAL) return undefined
  const { model } = await queryRmsRiskCalculate({
    bizId: waybillId,
    bussSceneType: RISK_BUSS_SCENE.DEFAULT,
    riskSceneType: 'all',
    paymentLimitVo: {
      networkMainBodyId: asText(networkMainBodyId),
      settlementId: '',
      driverId: '',
      paymentAmount: '',
    },
  })
  const results = model ?? []
  const findings = results
    .flatMap(({ riskList }) => riskList ?? [])
    .filter(({ riskLevel }) => RISK_LEVELS_TO_HANDLE.includes(asText(riskLevel)))
    .map(({ riskContent }) => asText(riskContent))
  // The need to appeal is looked for in all results, also in those whose findings were filtered
  // out above. It takes effect only if at least one finding is left and the status is abnormal.
  const needsAppeal = results.some(({ appealNeedV1 }) => isSameCode(appealNeedV1, AppealNeedV1.YES))
  const isOpenToAppeal = needsAppeal && status === RiskControlStatus.ABNORMAL
  return findings.length ? { findings, isOpenToAppeal } : undefined
}

/** One that is `known` stands in when the request fails, so that its new state and sums still show. */
async function loadWaybill(waybillId: string, known?: WaybillDetail) {
  // On a first load nothing is known, so a failure is passed on and the whole detail fails. On a
  // later one, both a failed request and an empty answer fall back to the known waybill.
  const request = queryShipperWaybillDetail({ waybillId }).then(({ model }) => model)
  return known ? ((await orNothing(request, '获取运单详情失败')) ?? known) : request
}

/** With all that would make the page jump if it came later. Null where there is no such waybill. */
export async function loadDetail(waybillId: string, kind: ReceiveListKind, known?: WaybillDetail) {
  // Inbound information and deductions may fail without stopping the page; they are then
  // undefined. The last two loads are awaited although their results aren't taken here, so that
  // they are done before the detail is handed out.
  const [model, inbound, deductions] = await Promise.all([
    loadWaybill(waybillId, known),
    orNothing(loadInbound(waybillId, kind), '获取收货运单信息失败'),
    orNothing(queryInboundDeductDetail({ waybillId }), '获取风控审核状态失败'),
    loadWaybillDicts(),
    loadPriceTypeList(),
  ])
  if (!model) return null
  const waybill: WaybillDetail = { ...model, waybillId }
  // The risk status comes from the first round of requests, which is why the risks themselves have
  // to wait for a second one.
  const riskStatus = asText(rowOfWaybill(deductions?.model, waybillId)?.rcStatus)
  // Without a pricing method the unit is the ton. The default of an empty text covers a price type
  // for which no name is found.
  const [risk, unit = ''] = await Promise.all([
    orNothing(loadRisk(waybill, riskStatus), '获取风控风险项失败'),
    asText(waybill.pricingMethod) ? loadPriceTypeName(waybill.pricingMethod) : '吨',
  ])
  // `loadWaybill` returns the very object it was given when it falls back, so comparing by
  // identity shows whether the platform answered. It has to be `model` that is compared: `waybill`
  // is a new copy each time and would differ even then.
  return { waybill, inbound, risk, unit, isFresh: model !== known && inbound !== undefined }
}

export type LoadedDetail = NonNullable<Awaited<ReturnType<typeof loadDetail>>>

export async function loadReachedEnds(waybillId: string): Promise<Handling['reached']> {
  const nodes = await loadStatusNodes(waybillId)
  // For each of the two states the first matching node is taken; a state that the waybill hasn't
  // reached gives undefined.
  const [load, unload] = [WaybillStatus.LOADED, WaybillStatus.UNLOADED].map(status =>
    nodes.find(node => node.waybillStatus === status),
  )
  // A missing node still contributes an empty list, which keeps loading at place 0 and unloading
  // at place 1. The return then drops that list, so undefined means not reached and an empty list
  // means reached without photos.
  const photos = await withViewablePhotos(
    [load, unload].map(node => sortAttachmentsByNo(node?.attachments ?? [])),
  )
  return { load: load && photos[0], unload: unload && photos[1] }
}

export async function loadLog(bizId: string) {
  const { model } = await queryWaybillOperationLog({
    currentPage: 1,
    pageLength: WAYBILL_LOG_PAGE_SIZE,
    countTotal: true,
    filterModel: { bizId, bizType: null, bizTypes: WAYBILL_LOG_BIZ_TYPES },
  })
  return latestFirst(model, entry => entry.operateTime)
}

/** Two equal prices share one request. */
export async function loadFpPrices(waybill: WaybillDetail): Promise<PricesWithDiff> {
  // A missing price is answered with null and no request.
  const ask = (price?: number) => (price === undefined ? null : fetchPriceWithDiff(price, waybill.waybillId))
  // With a unit price of 120 and a freight of 120, the second entry reuses the first promise. With
  // 50 and 1500 there are two requests, which run side by side.
  const [price, amount] = [getUnitPrice(waybill), waybill.freightAmount].map(numberOf)
  const asked = ask(price)
  const [unitPrice, freight] = await Promise.all([asked, amount === price ? asked : ask(amount)])
  return { unitPrice, freight }
}
