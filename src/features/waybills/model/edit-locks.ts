// What can't be changed any more in an existing TMS waybill.
import { WaybillStatus } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import { FreightPaymentStatus } from './codes'
import { isClosedStatement } from './kinds'
import { isPartlyDone, isUnderWay } from './progress'
import { getFreightPaymentStatus, getWaybillStatusCode, hasStatus, type WaybillRecord } from './readers'

const { ACCEPTED, LOADING, CANCELLED } = WaybillStatus

/** By the waybill as it was when the editing began. */
export function getWaybillEditLocks(waybill: WaybillRecord) {
  // By size, since the driver may be on a step that only the history names. What is being cancelled stays locked.
  const isPast = (status: string) => Number(getWaybillStatusCode(waybill)) >= Number(status)
  const all = hasStatus(waybill, CANCELLED)
  const payment = getFreightPaymentStatus(waybill)
  const terms = all || payment === FreightPaymentStatus.PAYING || payment === FreightPaymentStatus.PAID
  return {
    all,
    goodsInfo: isPast(LOADING),
    sendForm: isPast(ACCEPTED),
    capacityInfo: isPast(ACCEPTED),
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
