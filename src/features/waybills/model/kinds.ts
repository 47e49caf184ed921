// What kind of waybill one is, and how far it has come.
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { asText, isSameCode } from '@/utils/text'
import {
  BIZ_TYPE_MATCH,
  BIZ_TYPE_NETWORK_FREIGHT,
  BIZ_TYPE_TMS,
  FreightPaymentStatus,
  GOODS_SOURCE_ASSIGN_CODE,
  GOODS_SOURCE_PUBLIC_CODES,
  INVOICE_TYPE_SPECIAL,
  TMS_FLAG_TMS,
  WaybillStatus,
  WaybillStmtStatus,
} from './codes'
import {
  getBizType,
  getClctInvoiceFlag,
  getDownstreamStmtStatus,
  getFreightModifyStatus,
  getFreightPaymentStatus,
  getGoodsSourceService,
  getInvoiceType,
  getTmsFlag,
  getWaybillStmtStatus,
  hasStatus,
  type WaybillRecord,
} from './readers'

export type WaybillTest = (waybill: WaybillRecord) => boolean

/** Made in the transport management, whatever its business; the others are "online". */
export const isTmsWaybill: WaybillTest = waybill => getTmsFlag(waybill) === TMS_FLAG_TMS

export const isNetworkFreightWaybill: WaybillTest = waybill =>
  getBizType(waybill) === BIZ_TYPE_NETWORK_FREIGHT
export const isTmsBizRecord: WaybillTest = waybill => isSameCode(waybill.bizType, BIZ_TYPE_TMS)

export const isTmsMatchWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getBizType(waybill) === BIZ_TYPE_MATCH
export const isTmsNetworkFreightWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && isNetworkFreightWaybill(waybill)
export const isTmsBizWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getBizType(waybill) === BIZ_TYPE_TMS

/** The shipper pays the driver himself. */
export const isMatchOrTmsBizWaybill: WaybillTest = waybill =>
  getBizType(waybill) === BIZ_TYPE_MATCH || isTmsBizWaybill(waybill)

export const isSpecialInvoiceWaybill: WaybillTest = waybill =>
  getInvoiceType(waybill) === INVOICE_TYPE_SPECIAL
/** The driver's costs are invoiced (司机成本票). */
export const isClctInvoiceWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getClctInvoiceFlag(waybill) === '1'
/** It loads or unloads at several places. */
export const isMultiLoadWaybill = (waybill?: Partial<WaybillDetail> | null) =>
  isSameCode(waybill?.loadMode ?? waybill?.tmsWaybillBase?.loadMode, 20) ||
  (waybill?.tmsWaybillDepList?.length ?? 0) + (waybill?.tmsWaybillDestList?.length ?? 0) > 2
export const isFullProcessWaybill: WaybillTest = waybill => isSameCode(waybill.fullProcessFlag, 10)
export const isInsured: WaybillTest = waybill => isSameCode(waybill.guaranteeLabel, 30)
export const isActualCarrierType = (carrierType: unknown) => isSameCode(carrierType, 20)

export const isFromPublicSource: WaybillTest = waybill =>
  GOODS_SOURCE_PUBLIC_CODES.includes(Number(getGoodsSourceService(waybill)))
export const isFromAssignedSource: WaybillTest = waybill =>
  isSameCode(getGoodsSourceService(waybill), GOODS_SOURCE_ASSIGN_CODE)

export const isUnconfirmedSpecialInvoiceWaybill: WaybillTest = waybill =>
  isSpecialInvoiceWaybill(waybill) && hasStatus(waybill, WaybillStatus.CREATED)
export const isWaybillUnloadedOrSigned: WaybillTest = waybill =>
  hasStatus(waybill, WaybillStatus.UNLOADED, WaybillStatus.SIGNED)
export const isCancellingOrCancelled: WaybillTest = waybill =>
  hasStatus(waybill, WaybillStatus.CANCELLING, WaybillStatus.CANCELLED)
export const isAwaitingDriverCancelDecision: WaybillTest = waybill =>
  hasStatus(waybill, WaybillStatus.CANCELLING) && isSameCode(waybill.cancelProcessStatus, 20)

export const isFreightUnpaid: WaybillTest = waybill =>
  getFreightPaymentStatus(waybill) !== FreightPaymentStatus.PAID
export const isFreightModifyLocked: WaybillTest = waybill => getFreightModifyStatus(waybill) === '10'

export const isClosedStatement = (stmtStatus: unknown) =>
  [WaybillStmtStatus.RECONCILED, WaybillStmtStatus.SETTLED].map(String).includes(asText(stmtStatus))
export const isWaybillReconciledOrSettled: WaybillTest = waybill =>
  isClosedStatement(getWaybillStmtStatus(waybill))
export const isDownstreamReconciledOrSettled: WaybillTest = waybill =>
  isClosedStatement(getDownstreamStmtStatus(waybill))
export const isOnlyDownstreamReconciled: WaybillTest = waybill =>
  Number(getWaybillStmtStatus(waybill)) === WaybillStmtStatus.UNRECONCILED &&
  isDownstreamReconciledOrSettled(waybill)
