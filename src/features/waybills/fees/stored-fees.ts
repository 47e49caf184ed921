// The fees of a waybill that exists, made ready to be changed.
import type { Freights, SettlementMethods, WaybillFeeItem, WaybillFeeLists } from '@/api/waybills/tms/fees'
import { formatFigure } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { feeKeyOf, FREIGHT_KEYS, isFreightKey, SETTLEMENTS } from './fee-items'
import { changeFee, driverFreightOf, feeOf, newFees } from './fees'

type Detail = WaybillFeeLists & { tmsWaybillSettlement?: SettlementMethods & Freights }

/** What is no number stays as it came, and is refused when it is to be sent. */
export const feeAmountInputText = (amount: unknown) =>
  formatFigure(amount, { decimals: 2, missing: asText(amount) })

function pickTmsDetailFeeItemList(detail: Detail) {
  const { tmsWaybillFeeItemBOList, tmsWaybillFeeItemDTOList, waybillFeeItemDTOS, tmsWaybillFeeItemDTOS } =
    detail
  const lists = [tmsWaybillFeeItemBOList, tmsWaybillFeeItemDTOList, waybillFeeItemDTOS, tmsWaybillFeeItemDTOS]
  return lists.find(list => list?.length) ?? []
}

/** `preferred`: a list that goes before the detail's usual ones, unless it is empty. */
export function readStoredFees(detail: Detail, preferred?: WaybillFeeItem[]) {
  const fees = newFees()
  const items = preferred?.length ? preferred : pickTmsDetailFeeItemList(detail)
  for (const stored of items.filter(item => item && feeKeyOf(item)))
    changeFee(fees, feeKeyOf(stored), {
      amount: feeAmountInputText(
        stored.feeItemAmount ?? stored.feeItemAmt ?? stored.finalEffAmt ?? stored.amount,
      ),
      isManual: isSameCode(stored.manualFlag, 1),
      isPriced: Boolean(asText(stored.calcType) || asText(stored.calcFormula)),
      stored,
    })
  for (const key of FREIGHT_KEYS) {
    const method = asText(detail.tmsWaybillSettlement?.[SETTLEMENTS[key].field])
    changeFee(fees, key, { method: method || asText(feeOf(fees, key).stored?.settMtd) })
  }
  return fees
}

/** A driver's freight that is no fee item stands in the settlement alone. */
export function feesOfEdit(detail: Detail) {
  const fees = readStoredFees(detail)
  if (!driverFreightOf(fees).trim()) {
    const amount = feeAmountInputText(detail.tmsWaybillSettlement?.payableDriverFreight)
    changeFee(fees, 'payableDriverFreight', { amount })
  }
  return fees
}

/** The freights and what was typed are carried over; the trial prices the rest anew. */
export function feesOfResend(detail: Detail) {
  const old = readStoredFees(detail)
  const fees = newFees()
  for (const key of Object.keys(old.byKey)) {
    const { amount, isManual, method, stored } = feeOf(old, key)
    if (isFreightKey(key))
      changeFee(fees, key, { amount: asText(detail.tmsWaybillSettlement?.[key]) || amount, isManual, method })
    else if (isManual) changeFee(fees, key, { amount, isManual, stored: { ...stored, inheritFlag: 0 } })
  }
  return fees
}
