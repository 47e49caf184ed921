// What can't be changed any more in an existing TMS waybill.
import { WaybillStatus } from '@/configs/trade-codes'
import { numberOf } from '@/utils/figures'
import { firstComplaint, type Rule } from '@/utils/rules'
import { asText, isSameCode } from '@/utils/text'
import { BizType, FreightPaymentStatus, TmsFlag } from '../model/codes'
import { isClosedStatement } from '../model/kinds'
import {
  getFreightPaymentStatus,
  getWaybillStatusCode,
  hasStatus,
  type WaybillRecord,
} from '../model/readers'

const { CREATED, ACCEPTED, LOADING, LOADED, UNLOADED, CANCELLED } = WaybillStatus

/** By the waybill as it was when the editing began. */
export function getWaybillEditLocks(waybill: WaybillRecord) {
  // Compares the codes as numbers, so it relies on their rising with the waybill's progress. A
  // code that is no number becomes NaN and has reached nothing.
  const hasReached = (status: string) => Number(getWaybillStatusCode(waybill)) >= Number(status)
  const all = hasStatus(waybill, CANCELLED)
  const payment = getFreightPaymentStatus(waybill)
  // Money that is paid or on its way fixes the terms, whatever the status of the transport.
  const terms = all || payment === FreightPaymentStatus.PAYING || payment === FreightPaymentStatus.PAID
  // Driver and vehicle are fixed from ACCEPTED on, the goods only from LOADING on. These locks
  // follow the status code alone, while `all` tells of a cancelled waybill.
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
  /**
   * Either sign is enough: a customer statement's number locks the freight whatever
   * `waybillStmtStatus` says. A new waybill is never locked.
   */
  customerStmtNo?: string
}) => form.isEdit && (asText(form.customerStmtNo) !== '' || isClosedStatement(form.waybillStmtStatus))

/**
 * Both must hold: one of these statuses, and a flag of 1.
 */
export const requiresPayableDriverFreight = (waybillStatus?: string, clctInvoiceFlag?: number | string) =>
  hasStatus({ waybillStatus }, CREATED, ACCEPTED, LOADED, UNLOADED) && isSameCode(clctInvoiceFlag, 1)

/**
 * The order matters, as the first rule that applies gives the message. 'abc' must be caught by the
 * second, because NaN <= 0 is false and the third would let it pass. The text '0' is not empty, so
 * it gets as far as the third.
 */
const DRIVER_FREIGHT_RULES: Rule<string>[] = [
  [amount => !amount, '请输入应付司机运费'],
  [amount => numberOf(amount) === undefined, '请输入数字'],
  [amount => Number(amount) <= 0, '应付司机运费必须大于0'],
]

/** The complaint, if there is one. */
export const validatePayableDriverFreight = (form: {
  isEdit: boolean
  waybillStatus?: string
  clctInvoiceFlag?: number | string
  payableDriverFreight?: number | string
}) =>
  form.isEdit && requiresPayableDriverFreight(form.waybillStatus, form.clctInvoiceFlag)
    ? firstComplaint(DRIVER_FREIGHT_RULES, asText(form.payableDriverFreight))
    : undefined

/** The mode of the page that changes the freight. */
export function getModifyFreightScene(bizType: number, tmsFlag: number) {
  // Undefined means that there is no such mode, be it for a waybill outside TMS or for another
  // business type.
  if (tmsFlag !== TmsFlag.TMS) return undefined
  if (bizType === BizType.NETWORK_FREIGHT) return 'mtmsNet'
  return bizType === BizType.MATCH ? 'mtmsMatch' : undefined
}
