/*
 * Gathers what the correction of a waybill starts from. The requests run side by side, and their
 * answers are merged into one object with the stored values, the photo settings and two verdicts:
 * whether risk control watches the waybill and which price applies.
 */
import { queryInboundWaybillInfo, queryUserWaybillDetail } from '@/api/receiving/waybill-info'
import { getWaybillAddrByWaybillId } from '@/api/waybills/waybill-addresses'
import { queryShipperWaybillDetail, queryWaybillWeightInfo } from '@/api/waybills/waybills'
import { orNothing } from '@/async/or-nothing'
import { loadDictionary } from '@/features/platform/dictionaries'
import { loadPriceTypeName } from '@/features/pricing/price-types'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { usesFpPrice } from '@/features/receiving/prices/fp-price'
import { ReceiveRights } from '@/features/receiving/rights'
import { loadNodePhotoLimit, loadPhotoSwitches } from '@/features/waybills/photos/settings'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'

async function loadDetail(waybillId: string) {
  const { model: detail } = await queryShipperWaybillDetail({ waybillId })
  // An answer without a detail counts as a failure, and through Promise.all it rejects the whole
  // load.
  if (!detail) throw new Error('获取运单详情失败')
  // The unit's name needs the pricing method, so this request follows the detail while the others
  // are already under way. Without a method, or when it fails, the unit is ''.
  const pricingUnit =
    detail.pricingMethod && (await orNothing(loadPriceTypeName(detail.pricingMethod), '查询计价单位失败'))
  return { detail, pricingUnit: pricingUnit || '' }
}

/** The detail must come. Each of the other answers may fail by itself, and leaves its fields empty: the detail's may be older. */
export async function loadWaybill(waybillId: string, kind: ReceiveListKind) {
  const funcId = Number(ReceiveRights[kind].list.id)
  const [main, weights, parties, inbound, ends, riskBodies, photoLimit, switches] = await Promise.all([
    loadDetail(waybillId),
    orNothing(queryWaybillWeightInfo({ waybillId }), '查询运单重量失败'),
    orNothing(queryUserWaybillDetail({ waybillId }), '查询运单装卸货时间失败'),
    orNothing(queryInboundWaybillInfo({ waybillId, funcId }), '查询收货运单费用身份失败'),
    orNothing(getWaybillAddrByWaybillId({ waybillId }), '查询运单装卸货地址失败'),
    orNothing(loadDictionary('load_time_limit'), '装货时间风控字典加载失败'),
    loadNodePhotoLimit(),
    loadPhotoSwitches(waybillId),
  ])
  const { detail } = main
  // The unloading time comes under two spellings; the first that isn't empty is used below.
  const { loadShowTime, unLoadShowTime, unloadShowTime } = parties?.model ?? {}
  // The detail's own value goes before the account's.
  const mainBody = detail.networkMainBodyId || detail.accountInfoDTO?.networkMainBodyId
  // A null model becomes undefined, which the form reads as missing. A lost risk dictionary makes
  // isRiskWatched false, so it doesn't lock the loading time.
  return {
    ...main,
    waybillId,
    times: { load: loadShowTime, unload: unLoadShowTime || unloadShowTime },
    weights: weights?.model ?? undefined,
    ends: ends?.model ?? undefined,
    photoLimit,
    switches,
    isRiskWatched: Boolean(riskBodies?.some(({ dictValue }) => isSameCode(dictValue, mainBody))),
    useFpPrice: usesFpPrice({
      ...parties?.model,
      invoiceType: detail.invoiceType,
      loginCompanyId: useUserStore().companyModel?.companyId,
      feeInfo: inbound?.model?.[0]?.feeInfo,
    }),
  }
}

export type LoadedWaybill = Awaited<ReturnType<typeof loadWaybill>>
