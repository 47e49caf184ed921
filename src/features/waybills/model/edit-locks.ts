// What can't be changed any more in an existing TMS waybill.
import { WaybillStatus } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import { FreightPaymentStatus } from './codes'
import { isClosedStatement } from './kinds'
import { hasReached, isCancellingOrCancelled, isPartlyDone, isUnderWay } from './progress'
import { getFreightPaymentStatus, hasStatus, type WaybillRecord } from './readers'

const { ACCEPTED, LOADING, CANCELLED } = WaybillStatus

/** By the waybill as it was when the editing began. */
export function getWaybillEditLocks(waybill: WaybillRecord) {
  const isCancelled = isCancellingOrCancelled(waybill)
  const isAccepted = isCancelled || hasReached(waybill, ACCEPTED)
  const all = hasStatus(waybill, CANCELLED)
  const payment = getFreightPaymentStatus(waybill)
  const terms = all || payment === FreightPaymentStatus.PAYING || payment === FreightPaymentStatus.PAID
  return {
    all,
    goodsInfo: isCancelled || hasReached(waybill, LOADING),
    sendForm: isAccepted,
    capacityInfo: isAccepted,
    baseInfo: terms,
    transportInfo: terms,
    settlementInfo: terms,
  }
}

/** A waybill that stands in a statement keeps its freight. */
export const isSettlementLocked = (form: {
  isEdit: boolean
  waybillStmtStatus?: number | string
  customerStmtNo?: string
}) => form.isEdit && (asText(form.customerStmtNo) !== '' || isClosedStatement(form.waybillStmtStatus))

export const requiresPayableDriverFreight = (waybillStatus?: string, clctInvoiceFlag?: number | string) =>
  isUnderWay({ waybillStatus }) && !isPartlyDone({ waybillStatus }) && isSameCode(clctInvoiceFlag, 1)
