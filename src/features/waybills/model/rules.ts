// What a waybill allows, whoever looks at it. `actions/table.ts` adds what the user may.
import { InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { isSameCode } from '@/utils/text'
import { WaybillRights } from '../rights'
import {
  BizType,
  CancelProcessStatus,
  FreightPaymentStatus,
  HistoryStatus,
  ReverseOperateType,
  TmsFlag,
} from './codes'
import { isConsigned } from './consigned'
import * as kinds from './kinds'
import type { WaybillTest } from './kinds'
import { hasReached, isBeforeLoading, isCancellingOrCancelled, isPartlyDone, isUnderWay } from './progress'
import {
  getCarryContractStatus,
  getFreightPaymentStatus,
  getInvoiceType,
  getTmsFlag,
  getWaybillStatusCode,
  hasStatus,
  resolveWaybillBizType,
  type WaybillRecord,
} from './readers'

const { CREATED, LOADING, LOADED, UNLOADING, UNLOADED, SIGNED, CANCELLING, CANCELLED } = WaybillStatus

/**
 * `hasReached` is false for a cancelled waybill and for a status the app doesn't know, so neither
 * shows a location, nor a track below.
 */
export const canViewLocation: WaybillTest = waybill => hasReached(waybill, CREATED)
export const canViewTrack: WaybillTest = waybill => hasReached(waybill, LOADING)

/**
 * Once loading has begun, cancelling depends on the freight. A fully loaded waybill of whatever
 * kind may be cancelled while unpaid, a partly loaded one only if its business is TMS.
 */
const canCancelAfterLoading: WaybillTest = waybill =>
  kinds.isFreightUnpaid(waybill) &&
  (hasStatus(waybill, LOADED) || (hasStatus(waybill, LOADING) && kinds.isTmsBizWaybill(waybill)))
/**
 * Before loading the payment isn't looked at.
 */
export const canCancelWaybill: WaybillTest = waybill =>
  isBeforeLoading(waybill) || canCancelAfterLoading(waybill)
/**
 * Only what the shipper asked for can be withdrawn; a request by the driver waits for a decision
 * instead, see `isAwaitingDriverCancelDecision`.
 */
export const canWithdrawCancel: WaybillTest = waybill =>
  hasStatus(waybill, CANCELLING) &&
  !kinds.isTmsWaybill(waybill) &&
  isSameCode(waybill.cancelProcessStatus, CancelProcessStatus.BY_SHIPPER)

/**
 * From LOADED up to, but not including, SIGNED. Partial unloading is within that range, partial
 * loading isn't.
 */
export const canConfirmReceipt: WaybillTest = waybill => hasReached(waybill, LOADED) && isUnderWay(waybill)

/**
 * A code of `reconStatus`, which has its own scale: in `WaybillStmtStatus` the reconciled state is
 * 1.
 */
const RECONCILED = 220
/**
 * PAYING is left out, so that no second payment is offered while one is under way. A status that
 * isn't told reads as 0 and isn't payable either.
 */
const PAYABLE: number[] = [FreightPaymentStatus.UNPAID, FreightPaymentStatus.FAILED]
export const isFreightDue: WaybillTest = waybill =>
  hasReached(waybill, LOADED) && PAYABLE.includes(getFreightPaymentStatus(waybill))
/** Network freight is paid from the list of its review instead. */
export const canPayFreight: WaybillTest = waybill =>
  kinds.isMatchOrTmsBizWaybill(waybill) && isFreightDue(waybill)
/**
 * A network freight waybill must be signed for; one from the transport management can be settled
 * as soon as everything is unloaded.
 */
export const canSettleWaybill: WaybillTest = waybill =>
  kinds.isNetworkFreightWaybill(waybill) &&
  (hasStatus(waybill, SIGNED) || (hasStatus(waybill, UNLOADED) && kinds.isTmsWaybill(waybill)))
export const canPayReconciledWaybill: WaybillTest = waybill =>
  isSameCode(waybill.reconStatus, RECONCILED) && kinds.isFreightUnpaid(waybill)

/** The unit price in a waybill's detail. */
export const canOpenFreightModify: WaybillTest = waybill =>
  !hasStatus(waybill, SIGNED, CANCELLED) && !kinds.isUnconfirmedSpecialInvoiceWaybill(waybill)
/**
 * The last condition also keeps out waybills that are cancelled or being cancelled, since
 * `hasReached` is false for both.
 */
export const canEditTmsWaybill: WaybillTest = waybill =>
  kinds.isTmsWaybill(waybill) &&
  !kinds.isFreightModifyLocked(waybill) &&
  kinds.isFreightUnpaid(waybill) &&
  hasReached(waybill, CREATED)
/**
 * Narrows `canEditTmsWaybill`: the business must be network freight or match, no statement may
 * have closed, and no stop may be half way through loading or unloading. Waybills with the
 * business TMS never pass.
 */
export const canModifyTmsFreight: WaybillTest = waybill =>
  (kinds.isTmsNetworkFreightWaybill(waybill) || kinds.isTmsMatchWaybill(waybill)) &&
  !kinds.isWaybillReconciledOrSettled(waybill) &&
  !kinds.isUnconfirmedSpecialInvoiceWaybill(waybill) &&
  !isPartlyDone(waybill) &&
  canEditTmsWaybill(waybill)
/**
 * With an invoice the alias stays open even after signing; without one it closes at SIGNED. A
 * waybill whose flag isn't told is not taken for an online one.
 */
export const canModifyOnlineWaybillAlias: WaybillTest = waybill =>
  getTmsFlag(waybill) === TmsFlag.ONLINE &&
  !isCancellingOrCancelled(waybill) &&
  (getInvoiceType(waybill) !== InvoiceType.NONE || isUnderWay(waybill))
export const canResendTmsWaybill: WaybillTest = waybill =>
  kinds.isTmsBizWaybill(waybill) &&
  !kinds.isSpecialInvoiceWaybill(waybill) &&
  !kinds.isFromPublicSource(waybill)

/** Of a waybill that others carry for the company. */
export const canEditShipperTmsWaybill: WaybillTest = waybill =>
  isSameCode(waybill.currentShipperTmsFlag, TmsFlag.TMS) &&
  !isCancellingOrCancelled(waybill) &&
  !kinds.isWaybillReconciledOrSettled(waybill)
/** Of a waybill that others carry for the company. */
export const canEditShipperWaybill: WaybillTest = waybill =>
  kinds.isFullProcessWaybill(waybill) && !isCancellingOrCancelled(waybill)

/**
 * For the company's own waybill the special invoice is enough. A consigned one must also be
 * full-process and not yet unloaded. CANCELLED is named separately because `hasReached` says no
 * for it, which would otherwise let it through.
 */
export const canChangeAddresses: WaybillTest = waybill =>
  kinds.isSpecialInvoiceWaybill(waybill) &&
  (!isConsigned(waybill) ||
    (kinds.isFullProcessWaybill(waybill) &&
      !hasReached(waybill, UNLOADED) &&
      !hasStatus(waybill, CANCELLED) &&
      getWaybillStatusCode(waybill) !== HistoryStatus.BEFORE_ACCEPTANCE))
/** With a payment to make as well, there are more actions than a row has room for. */
export const hasWaybillActionOverflow: WaybillTest = waybill =>
  canPayReconciledWaybill(waybill) && (isBeforeLoading(waybill) || hasStatus(waybill, LOADED, SIGNED))

/**
 * Possible only while the special invoice waybill is still CREATED.
 */
export const canSupplementInsurance: WaybillTest = waybill =>
  kinds.isUnconfirmedSpecialInvoiceWaybill(waybill) && !kinds.isInsured(waybill)

/** The carriage and the consignment contract of the platform. */
export const allowsWaybillContracts: WaybillTest = waybill =>
  !kinds.isTmsWaybill(waybill) || kinds.isNetworkFreightWaybill(waybill)

/**
 * Kept as texts, because the reader gives '' for a status that isn't told. Read as a number, that
 * would be 0 and look unsigned.
 */
const CONTRACT_UNSIGNED = '0'
const CONTRACT_SIGNED = '3'
const isCarryContractUnsigned: WaybillTest = waybill => getCarryContractStatus(waybill) === CONTRACT_UNSIGNED
/**
 * Offered for assigned goods whose waybill hasn't been accepted. Where the driver's costs are
 * already invoiced there is nothing to sign here, though a signed contract can be viewed below.
 */
export const canSignClctInvoiceContract: WaybillTest = waybill =>
  hasStatus(waybill, CREATED) &&
  kinds.isTmsWaybill(waybill) &&
  !kinds.isClctInvoiceWaybill(waybill) &&
  kinds.isFromAssignedSource(waybill) &&
  isCarryContractUnsigned(waybill)
/**
 * The waybill's status doesn't matter, so a signed contract stays visible after cancelling too.
 */
export const canViewClctInvoiceContract: WaybillTest = waybill =>
  kinds.isTmsWaybill(waybill) &&
  getCarryContractStatus(waybill) === CONTRACT_SIGNED &&
  (kinds.isClctInvoiceWaybill(waybill) || kinds.isFromAssignedSource(waybill))

// prettier-ignore
const REVERSALS = [
  { from: [LOADING, LOADED], buttonText: '取消装货', operateType: ReverseOperateType.LOAD, needs: WaybillRights.cancelLoading },
  { from: [UNLOADING, UNLOADED], buttonText: '取消卸货', operateType: ReverseOperateType.UNLOAD, needs: WaybillRights.cancelUnloading },
  { from: [SIGNED], buttonText: '取消签收', operateType: ReverseOperateType.SIGN, needs: WaybillRights.cancelSigning },
]

/** The last step, where it can be taken back. */
export const getReverseStatusAction = (waybill: WaybillRecord) =>
  resolveWaybillBizType(waybill) === BizType.TMS
    ? REVERSALS.find(({ from }) => hasStatus(waybill, ...from))
    : undefined
