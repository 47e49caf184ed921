// What can't be changed any more in an existing TMS waybill.
import { WaybillStatus } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import { FreightPaymentStatus } from './codes'
import { isClosedStatement } from './kinds'
import { getFreightPaymentStatus, getWaybillStatusCode, hasStatus, type WaybillRecord } from './readers'

const { CREATED, ACCEPTED, LOADING, LOADED, UNLOADED, CANCELLED } = WaybillStatus

/** By the waybill as it was when the editing began. */
export function getWaybillEditLocks(waybill: WaybillRecord) {
  const hasReached = (status: string) => Number(getWaybillStatusCode(waybill)) >= Number(status)
  const all = hasStatus(waybill, CANCELLED)
  const payment = getFreightPaymentStatus(waybill)
  const terms = all || payment === FreightPaymentStatus.PAYING || payment === FreightPaymentStatus.PAID
  return {
    all,
    goodsInfo: hasReached(LOADING),
    sendForm: hasReached(ACCEPTED),
    capacityInfo: hasReached(ACCEPTED),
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
  hasStatus({ waybillStatus }, CREATED, ACCEPTED, LOADED, UNLOADED) && isSameCode(clctInvoiceFlag, 1)
