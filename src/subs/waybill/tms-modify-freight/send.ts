/*
 * Turns an edited change into the request that saves it. The fees become a list of entries, each
 * completed with what its stored fee held, and sendChange then takes one of two ways. A shipper's
 * request carries the fee items alone; the other also carries the aliases, the remark and the
 * freights. A shipper's save can be turned down by a rejected request or by an answer that says it
 * did not succeed, and both end in the same kind of ServiceFailure.
 */
import type { FeeItemEntry, TmsWaybillFeeItemBO } from '@/api/waybills/tms/fees'
import {
  modifyMtmsShipperWaybill,
  modifyMtmsWaybill,
  type ShipperFeeVerdict,
} from '@/api/waybills/tms/waybills'
import { feeOf } from '@/features/waybills/fees/fees'
import { directionOf, feeNameOf, isInherited } from '@/features/waybills/fees/kinds'
import { buildTmsFeeItemList, freightsOf } from '@/features/waybills/fees/sent-fees'
import { BizType } from '@/features/waybills/model/codes'
import { isRefusal, ServiceFailure } from '@/service'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { CARRIER_ADJUST_FEE_ITEMS, type FreightChange } from './change'

const CALCULATION_FAILED = 2

function toFeeItemBO(
  entry: FeeItemEntry,
  { fees, bizType, driverMethod }: FreightChange,
): TmsWaybillFeeItemBO {
  const key = entry.costCode
  const fee = feeOf(fees, key)
  // A fee that was never stored falls back to an empty record, so its formula and calcType go out
  // as null and its delFlag as 0.
  const { stored = {}, method } = fee
  const tellsOfEdit = key === 'payableDriverFreight' && bizType === BizType.MATCH
  // The entry is spread first so that the fields below override it. With ?? a stored 0 survives,
  // where || would turn a calcType of 0 into null.
  return {
    ...entry,
    feeType: Number(entry.feeType),
    manualFlag: CARRIER_ADJUST_FEE_ITEMS.includes(key) ? 1 : entry.manualFlag,
    feeItemName: asText(stored.feeItemName) || feeNameOf(fees, key),
    chrgName: asText(stored.chrgName) || null,
    calcFormula: asText(stored.calcFormula) || null,
    calcType: numberOf(stored.calcType) ?? null,
    delFlag: numberOf(stored.delFlag) ?? 0,
    costDirection: directionOf(fees, key),
    inheritFlag: isInherited(fee) ? 1 : 0,
    settMtd: method || asText(stored.settMtd) || undefined,
    // Only the way of settling can be changed here, not the amount.
    editedFlag: tellsOfEdit ? (method === driverMethod ? '0' : '1') : undefined,
  }
}

/** Only a shipper rewards their carrier, or deducts from them. */
export const buildModifyFreightFeeItems = (change: FreightChange) =>
  buildTmsFeeItemList(change.fees)
    .filter(({ costCode }) => change.isShipper || !CARRIER_ADJUST_FEE_ITEMS.includes(costCode))
    .map(entry => toFeeItemBO(entry, change))

function refusalIn(verdict?: ShipperFeeVerdict | null, message?: string | null) {
  // A failed fee without a text of its own is skipped, so it can't hide a later one that gives a
  // reason. That reason comes before the verdict's message, then the response's, then the fixed
  // text.
  const failed = verdict?.feeDetailList?.find(
    fee => isSameCode(fee.calcStatus, CALCULATION_FAILED) && asText(fee.errorInfo),
  )
  const reason = [failed?.errorInfo, verdict?.message, message].map(asText).find(Boolean)
  return new ServiceFailure('refused', reason ?? '修改失败，请重试')
}

async function sendAsShipper(waybillId: string, tmsWaybillFeeItemBOList: TmsWaybillFeeItemBO[]) {
  const { model, message } = await modifyMtmsShipperWaybill({
    waybillId,
    bizParam: { tmsWaybillFeeItemBOList },
  }).catch((failure: unknown) => {
    // Anything but a refusal, such as a lost connection, passes on unchanged, so it is not shown
    // as the service's decision.
    if (!isRefusal(failure)) throw failure
    throw refusalIn(failure.model as ShipperFeeVerdict | undefined, failure.message)
  })
  // Only an explicit false counts as turned down; an answer without a model or without the flag
  // passes.
  if (model?.succeed === false) throw refusalIn(model, message)
}

export async function sendChange(change: FreightChange) {
  const { waybillId, detail, fees } = change
  const tmsWaybillFeeItemBOList = buildModifyFreightFeeItems(change)
  if (change.isShipper) return sendAsShipper(waybillId, tmsWaybillFeeItemBOList)
  await modifyMtmsWaybill({
    waybillId,
    alias: asText(detail.tmsWaybillBase?.alias),
    waybillAlias: asText(detail.tmsWaybillBase?.waybillAlias),
    remark: asText(detail.tmsWaybillTransport?.remark),
    bizParam: { tmsWaybillSettlement: freightsOf(fees), tmsWaybillFeeItemBOList },
  })
}
