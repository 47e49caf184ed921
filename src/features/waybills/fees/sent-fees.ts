// The fees as they are sent.
import type { FeeItemEntry, Freights, TmsFeeBlocks } from '@/api/waybills/tms/fees'
import { numberOf } from '@/utils/figures'
import { FREIGHT_KEYS, isFreightKey, SETTLEMENTS } from './fee-items'
import { feeOf, type TmsFees } from './fees'
import { sideOf } from './kinds'

/** The freights first, the others by their codes. One that was cleared by hand goes as 0. */
export function buildTmsFeeItemList(fees: TmsFees): FeeItemEntry[] {
  // These are sorted below, so that the order in which fees were added doesn't change what is
  // sent. The array is a fresh one, and sorting it leaves `byKey` alone.
  const extras = Object.keys(fees.byKey).filter(key => !isFreightKey(key))
  return [...FREIGHT_KEYS, ...extras.sort()].flatMap(costCode => {
    const { amount, isManual } = feeOf(fees, costCode)
    // Blank and typed by hand means 0, which has to be sent to replace an earlier amount.
    // Otherwise an amount that gives no number leaves the fee out, through the empty array that
    // `flatMap` drops.
    const feeItemAmount = isManual && !amount.trim() ? 0 : numberOf(amount)
    if (feeItemAmount === undefined) return []
    return { costCode, feeType: sideOf(fees, costCode), manualFlag: isManual ? 1 : 0, feeItemAmount }
  })
}

export const freightsOf = (fees: TmsFees): Freights =>
  Object.fromEntries(FREIGHT_KEYS.map(key => [key, numberOf(feeOf(fees, key).amount)]))

/**
 * The freights go twice, as amounts in the settlement and as entries of the item list, so both
 * must be built from the same `fees`. An empty method becomes undefined rather than an empty text.
 */
export const feeBlocksOf = (fees: TmsFees): TmsFeeBlocks => ({
  tmsWaybillSettlement: {
    ...freightsOf(fees),
    ...Object.fromEntries(
      FREIGHT_KEYS.map(key => [SETTLEMENTS[key].field, feeOf(fees, key).method || undefined]),
    ),
  },
  tmsWaybillFeeItemBOList: buildTmsFeeItemList(fees),
})
