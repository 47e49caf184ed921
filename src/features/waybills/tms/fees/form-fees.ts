// The fees of a TMS waybill while it is written.
import type { TmsFeeBlocks } from '@/api/waybills/tms/fees'
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { newFees } from '../form/fees'
import type { TmsWaybillForm } from '../form/form'

export const feesOfEdit = (_detail: TmsWaybillDetail) => newFees()
export const feesOfResend = (_detail: TmsWaybillDetail) => newFees()
export const feeComplaint = (_form: TmsWaybillForm): string | undefined => undefined
export const feeBlocksOf = (_form: TmsWaybillForm): TmsFeeBlocks => ({
  tmsWaybillSettlement: {},
  tmsWaybillFeeItemBOList: [],
})
