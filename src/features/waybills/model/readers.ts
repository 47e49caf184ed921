// A waybill comes flat or in the blocks of the transport management, its codes as numbers or as texts.
// Rules read it through these functions only.
import type { ViewLimits, WaybillRow, WaybillState, WaybillStatusCode } from '@/api/waybills/waybill-types'
import { InvoiceType } from '@/configs/trade-codes'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import { BizType, TmsFlag } from './codes'

/** The company carries a waybill itself, or has given the order that another carries it for. */
export type WaybillSide = 'own' | 'consignor'

/** A row of a list, a detail, or a part of one. Without a side it is the company's own. */
export type WaybillRecord = Partial<WaybillRow> &
  ViewLimits & { tmsWaybillCapacity?: object; side?: WaybillSide }

const firstText = (...values: unknown[]) => values.flat().map(asText).find(Boolean) ?? ''

/** For codes and counts: 0 where none is told. */
export const readWaybillNumberField = (waybill: WaybillRecord, key: keyof WaybillState) =>
  numberOf(waybill[key]) || numberOf(waybill.tmsWaybillBase?.[key]) || 0

export const getTmsFlag = (waybill: WaybillRecord) => readWaybillNumberField(waybill, 'tmsFlag')
export const getBizType = (waybill: WaybillRecord) => readWaybillNumberField(waybill, 'bizType')
export const getInvoiceType = (waybill: WaybillRecord) => readWaybillNumberField(waybill, 'invoiceType')
export const getFreightPaymentStatus = (waybill: WaybillRecord) =>
  readWaybillNumberField(waybill, 'freightPaymentStatus')

/** Where none is told, it follows from the invoice and from where the waybill was made. */
export function resolveWaybillBizType(waybill: WaybillRecord) {
  if (getBizType(waybill)) return getBizType(waybill)
  if (getInvoiceType(waybill) === InvoiceType.SPECIAL) return BizType.NETWORK_FREIGHT
  if (getTmsFlag(waybill) === TmsFlag.TMS) return BizType.TMS
  return getInvoiceType(waybill) === InvoiceType.NONE ? BizType.MATCH : 0
}

/** Whatever tells a waybill's status. */
export interface StatusHolder {
  waybillStatus?: string | number | null
  tmsWaybillBase?: WaybillState
}

export const getWaybillStatusCode = (waybill: StatusHolder) =>
  asText(waybill.waybillStatus) || asText(waybill.tmsWaybillBase?.waybillStatus)

export const hasStatus = (waybill: StatusHolder, ...statuses: WaybillStatusCode[]) =>
  (statuses as string[]).includes(getWaybillStatusCode(waybill))

export const getGoodsSourceService = (waybill: WaybillRecord) =>
  firstText(
    ...[waybill, waybill.tmsWaybillSettlement, waybill.tmsWaybillBase].flatMap(block => [
      block?.goodsSourceService,
      block?.goodsSourceServiceList,
    ]),
  )

const ownOrNested = (key: keyof WaybillState) => (waybill: WaybillRecord) =>
  firstText(waybill[key], waybill.tmsWaybillBase?.[key], waybill.tmsWaybillSettlement?.[key])

export const getFreightModifyStatus = ownOrNested('freightModifyStatus')
export const getCarryContractStatus = ownOrNested('carryCntrStatus')

export function getClctInvoiceFlag(waybill: WaybillRecord) {
  const blocks = [waybill, waybill.tmsWaybillSettlement, waybill.tmsWaybillCapacity, waybill.tmsWaybillBase]
  return firstText(blocks.map((block?: WaybillState) => block?.clctInvoiceFlag))
}

export const getWaybillStmtStatus = (waybill: WaybillRecord) =>
  asText(waybill.tmsWaybillSettlement?.waybillStmtStatus ?? waybill.waybillStmtStatus)

export const getDownstreamStmtStatus = (waybill: WaybillRecord) =>
  asText(waybill.tmsWaybillSettlement?.downstreamWaybillStmtStatus ?? waybill.downstreamWaybillStmtStatus)

export const getCustomerStmtNo = ({ tmsWaybillSettlement: block, ...own }: WaybillRecord) =>
  asText(block?.stmt_no ?? block?.stmtNo ?? own.stmt_no ?? own.stmtNo)
