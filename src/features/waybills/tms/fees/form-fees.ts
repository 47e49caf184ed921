// The fees within the form of a TMS waybill: where they come from, what they must hold, what is sent.
import type { TmsFeeBlocks } from '@/api/waybills/tms/fees'
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { numberOf } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import { FREIGHT_KEYS, isFreightKey, SETTLEMENTS } from '../../fees/fee-items'
import { changeFee, driverFreightOf, feeOf, newFees } from '../form/fees'
import { editedIdOf, type TmsWaybillForm } from '../form/form'
import { isDriverFreightRequired, locksOf } from '../form/locks'
import { buildTmsFeeItemList, freightsOf } from './entries'
import { formLinesOf } from './form-lines'
import { methodComplaint, numberComplaint } from './lines'
import { feeAmountInputText, readStoredFees } from './stored-fees'

/** A driver's freight that is no fee item stands in the settlement alone. */
export function feesOfEdit(detail: TmsWaybillDetail) {
  const fees = readStoredFees(detail)
  if (!driverFreightOf(fees).trim()) {
    const amount = feeAmountInputText(detail.tmsWaybillSettlement?.payableDriverFreight)
    changeFee(fees, 'payableDriverFreight', { amount })
  }
  return fees
}

/** The freights and what was typed are carried over; the trial prices the rest anew. */
export function feesOfResend(detail: TmsWaybillDetail) {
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

const DRIVER_FREIGHT_RULES: Rule<string>[] = [
  [amount => !amount, '请输入应付司机运费'],
  [amount => numberOf(amount) === undefined, '请输入数字'],
  [amount => Number(amount) <= 0, '应付司机运费必须大于0'],
]

/** A new waybill is asked for its driver's freight only on the second step, where the invoice is switched on. */
export function feeComplaint(form: TmsWaybillForm) {
  const { fees } = form
  const lines = formLinesOf(form)
  const driverFreight = driverFreightOf(fees).trim()
  return [
    numberComplaint(fees, lines),
    methodComplaint(fees, lines, 'receivableFreight'),
    editedIdOf(form) && isDriverFreightRequired(form) && firstComplaint(DRIVER_FREIGHT_RULES, driverFreight),
    methodComplaint(fees, lines, 'payableDriverFreight'),
    methodComplaint(fees, lines, 'payableCarrierFreight'),
    locksOf(form).driverFreight && !driverFreight && '应付司机运费不能为空',
  ].find((complaint): complaint is string => Boolean(complaint))
}

export const feeBlocksOf = ({ fees }: TmsWaybillForm): TmsFeeBlocks => ({
  tmsWaybillSettlement: {
    ...freightsOf(fees),
    ...Object.fromEntries(
      FREIGHT_KEYS.map(key => [SETTLEMENTS[key].field, feeOf(fees, key).method || undefined]),
    ),
  },
  tmsWaybillFeeItemBOList: buildTmsFeeItemList(fees),
})
