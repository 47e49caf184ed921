// What kind of waybill one is.
import type { WaybillDetail } from '@/api/waybills/waybill-detail-types'
import { FullProcessFlag, InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { asText, isSameCode } from '@/utils/text'
import {
  BizType,
  CancelProcessStatus,
  FreightPaymentStatus,
  GOODS_SOURCE_ASSIGN_CODE,
  GOODS_SOURCE_PUBLIC_CODES,
  TmsFlag,
  WaybillStmtStatus,
} from './codes'
import { isConsigned } from './consigned'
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

const SEVERAL_STOPS = 20
const INSURED = 30
const ACTUAL_CARRIER = 20
const HIDDEN_FROM_DRIVER = 20
const FREIGHT_LOCKED = '10'

/**
 * One signature for each test of a whole waybill, so that rules can combine them freely and action
 * tables can hold them.
 */
export type WaybillTest = (waybill: WaybillRecord) => boolean

/** Made in the transport management, whatever its business; the others are "online". */
export const isTmsWaybill: WaybillTest = waybill => getTmsFlag(waybill) === TmsFlag.TMS

/** The transport management keeps its fees, for the side that looks at it. */
export const hasFeeItems: WaybillTest = waybill =>
  isConsigned(waybill) ? isSameCode(waybill.currentShipperTmsFlag, TmsFlag.TMS) : isTmsWaybill(waybill)

/**
 * A business that isn't told reads as 0 and fails here. Unlike `resolveWaybillBizType`, this
 * doesn't work it out from the invoice.
 */
export const isNetworkFreightWaybill: WaybillTest = waybill => getBizType(waybill) === BizType.NETWORK_FREIGHT
/**
 * Looks at the top level alone and doesn't ask where the waybill was made: `{ bizType: '30' }`
 * passes, `{ tmsWaybillBase: { bizType: 30 } }` doesn't. `isTmsBizWaybill` reads both places and
 * wants the TMS flag as well.
 */
export const isTmsBizRecord: WaybillTest = waybill => isSameCode(waybill.bizType, BizType.TMS)

/**
 * This and the next two split the waybills of the transport management by business, 10, 20 and 30.
 * One whose business isn't told belongs to none of them.
 */
export const isTmsMatchWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getBizType(waybill) === BizType.MATCH
export const isTmsNetworkFreightWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && isNetworkFreightWaybill(waybill)
export const isTmsBizWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getBizType(waybill) === BizType.TMS

/** The shipper pays the driver themselves. */
export const isMatchOrTmsBizWaybill: WaybillTest = waybill =>
  getBizType(waybill) === BizType.MATCH || isTmsBizWaybill(waybill)

export const isSpecialInvoiceWaybill: WaybillTest = waybill => getInvoiceType(waybill) === InvoiceType.SPECIAL
/** The driver's costs are invoiced (司机成本票). */
export const isClctInvoiceWaybill: WaybillTest = waybill =>
  isTmsWaybill(waybill) && getClctInvoiceFlag(waybill) === '1'
/** It loads or unloads at several places. */
export const isMultiLoadWaybill = (waybill?: Partial<WaybillDetail> | null) =>
  isSameCode(waybill?.loadMode ?? waybill?.tmsWaybillBase?.loadMode, SEVERAL_STOPS) ||
  (waybill?.tmsWaybillDepList?.length ?? 0) + (waybill?.tmsWaybillDestList?.length ?? 0) > 2
export const isFullProcessWaybill: WaybillTest = waybill =>
  isSameCode(waybill.fullProcessFlag, FullProcessFlag.YES)
export const isInsured: WaybillTest = waybill => isSameCode(waybill.guaranteeLabel, INSURED)
export const isActualCarrierType = (carrierType: unknown) => isSameCode(carrierType, ACTUAL_CARRIER)

/**
 * The service is read as text, while the codes are numbers. Without a service `Number('')` gives
 * 0, which isn't in the list, so the waybill counts as neither public nor assigned.
 */
export const isFromPublicSource: WaybillTest = waybill =>
  GOODS_SOURCE_PUBLIC_CODES.includes(Number(getGoodsSourceService(waybill)))
export const isFromAssignedSource: WaybillTest = waybill =>
  isSameCode(getGoodsSourceService(waybill), GOODS_SOURCE_ASSIGN_CODE)

/**
 * The status has to be exactly CREATED; once the waybill is accepted this no longer holds.
 */
export const isUnconfirmedSpecialInvoiceWaybill: WaybillTest = waybill =>
  isSpecialInvoiceWaybill(waybill) && hasStatus(waybill, WaybillStatus.CREATED)
export const isAwaitingDriverCancelDecision: WaybillTest = waybill =>
  hasStatus(waybill, WaybillStatus.CANCELLING) &&
  isSameCode(waybill.cancelProcessStatus, CancelProcessStatus.BY_DRIVER)

/**
 * Anything but 30 counts as unpaid: 10, a payment under way (20), a failed one (40), and 0 where
 * nothing is told. `isFreightDue` in the rules is stricter.
 */
export const isFreightUnpaid: WaybillTest = waybill =>
  getFreightPaymentStatus(waybill) !== FreightPaymentStatus.PAID
/**
 * The reader gives text, so the constant must stay the text '10'; with the number 10 this
 * comparison would never hold.
 */
export const isFreightModifyLocked: WaybillTest = waybill =>
  getFreightModifyStatus(waybill) === FREIGHT_LOCKED

/**
 * Both sides are compared as text, so 2 and '2' are alike. A status that isn't told becomes '' and
 * is not closed.
 */
export const isClosedStatement = (stmtStatus: unknown) =>
  [WaybillStmtStatus.RECONCILED, WaybillStmtStatus.SETTLED].map(String).includes(asText(stmtStatus))
export const isWaybillReconciledOrSettled: WaybillTest = waybill =>
  isClosedStatement(getWaybillStmtStatus(waybill))
export const isDownstreamReconciledOrSettled: WaybillTest = waybill =>
  isClosedStatement(getDownstreamStmtStatus(waybill))
/**
 * A waybill in no statement has the status '', which `Number` turns into 0, the same as
 * UNRECONCILED. That is wanted here: `{ downstreamWaybillStmtStatus: 2 }` alone passes.
 */
export const isOnlyDownstreamReconciled: WaybillTest = waybill =>
  Number(getWaybillStmtStatus(waybill)) === WaybillStmtStatus.UNRECONCILED &&
  isDownstreamReconciledOrSettled(waybill)

export const isHiddenFromDriver = ({ visType }: Pick<WaybillDetail, 'visType'>) =>
  isSameCode(visType, HIDDEN_FROM_DRIVER)
