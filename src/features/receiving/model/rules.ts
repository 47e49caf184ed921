// What a waybill's state allows on the receiving side, whoever asks.
import type { ReceiveState } from '@/api/receiving/receive-list'
import { WaybillStatus } from '@/configs/trade-codes'
import { hasReached, isPartlyDone } from '@/features/waybills/model/progress'
import { asText, isSameCode } from '@/utils/text'
import { ReceiptConfirmStatus, RecvStatus, RiskAuditResult, RiskControlStatus } from './codes'
import type { ReceiveListKind } from './kinds'

type Rule = (recv: ReceiveState) => boolean

/**
 * Builds a rule that holds when the field matches at least one of the codes.
 */
const is =
  (field: keyof ReceiveState, ...codes: string[]): Rule =>
  recv =>
    codes.some(code => isSameCode(recv[field], code))
const not =
  (rule: Rule): Rule =>
  recv =>
    !rule(recv)

const { CREATED, LOADED, UNLOADED, CANCELLING } = WaybillStatus
const { PENDING_LOAD_CONFIRM, PENDING_RECEIVE, PENDING_UNLOAD_CONFIRM, RECEIVED } = RecvStatus
const { UNCALCULATED, CALCULATING, NORMAL, ABNORMAL, UNDER_REVIEW } = RiskControlStatus
/**
 * The states that still wait for a confirmation. RECEIVING and UNLOAD_CONFIRMING aren't among
 * them, so rules built on this list refuse a waybill whose confirmation is under way.
 */
const PENDING = [PENDING_LOAD_CONFIRM, PENDING_RECEIVE, PENDING_UNLOAD_CONFIRM]

const isWaybillCancelling = is('waybillStatus', CANCELLING)
const isPendingReceive = is('recvStatus', ...PENDING)
/**
 * UNCALCULATED passes as well, so a waybill that has no risk result yet can be confirmed.
 */
const isRiskPassed = is('rcStatus', NORMAL, UNCALCULATED)
export const isMarked = is('prbWaybillFlag', '1')
/**
 * Asks for an explicit '0' and isn't the negation of `isMarked`: a flag with some other code is
 * neither.
 */
const isUnmarked = is('prbWaybillFlag', '0')
const awaitsAudit = is('rcAuditRslt', RiskAuditResult.PENDING)

/** Nothing is done to a waybill while it is being cancelled. */
const when =
  (...rules: Rule[]): Rule =>
  recv =>
    !isWaybillCancelling(recv) && rules.every(rule => rule(recv))

/**
 * What the confirmations share: the right state, risk control passed, no problem mark and, through
 * `when`, no cancelling.
 */
const canConfirmIn = (...statuses: string[]) => when(is('recvStatus', ...statuses), isRiskPassed, isUnmarked)

export const canReceive = canConfirmIn(PENDING_RECEIVE)
export const canLoadConfirm = canConfirmIn(PENDING_LOAD_CONFIRM)
export const canUnloadConfirm = canConfirmIn(PENDING_UNLOAD_CONFIRM)
/**
 * The receipt can be confirmed before or after the goods are received, as long as the waybill has
 * the receipt flag and its receipt is still pending.
 */
export const canConfirmReceipt = when(
  canConfirmIn(...PENDING, RECEIVED),
  is('receiptFlag', '1'),
  is('receiptCfmStatus', ReceiptConfirmStatus.PENDING),
)

/**
 * In parts, PENDING_UNLOAD_CONFIRM ('15') means that loading is already confirmed, so there is
 * something to revoke. In the full-truck list '15' doesn't qualify and '30' does.
 */
export const canRevokeReceive = (recv: ReceiveState, kind: ReceiveListKind) =>
  when(is('recvStatus', RECEIVED, ...(kind === 'full_load' ? [] : [PENDING_UNLOAD_CONFIRM])))(recv)
export const canRevokeReceiptConfirm = when(is('receiptCfmStatus', ReceiptConfirmStatus.CONFIRMED))

/**
 * Marking needs a pending waybill, while removing the mark doesn't, so a mark can still be lifted
 * in a later state.
 */
export const canMarkProblem = when(isPendingReceive, isUnmarked)
export const canUnmarkProblem = when(isMarked)
/**
 * While an audit is pending no further appeal is possible.
 */
export const canAppeal = when(is('rcStatus', ABNORMAL), not(awaitsAudit))
/**
 * An ABNORMAL waybill can still be edited; calculating, under review and a pending audit are what
 * rule it out.
 */
export const canEditReceiveWaybill = when(
  isPendingReceive,
  not(is('rcStatus', CALCULATING, UNDER_REVIEW)),
  not(awaitsAudit),
)

/**
 * Viewing changes nothing, so this and the rules below don't go through `when` and hold for a
 * waybill that is being cancelled too.
 */
export const canViewReceiveLocation: Rule = recv => hasReached(recv, CREATED) && !isPartlyDone(recv)
export const hasTrack: Rule = recv => hasReached(recv, LOADED) && !isPartlyDone(recv)
export const isUnloaded: Rule = recv => hasReached(recv, UNLOADED)
export const isReceived = is('recvStatus', RECEIVED)
/**
 * Narrower than the opposite of `isRiskPassed`: CALCULATING is neither passed nor held.
 */
export const isHeldForRisk = is('rcStatus', ABNORMAL, UNDER_REVIEW)

/** Paragraphs, each as its lines. */
export const splitRiskReasonParagraphs = (text?: string | null) =>
  asText(text)
    .split(/\r?\n\r?\n/)
    .map(paragraph => paragraph.split('\n').map(asText).filter(Boolean))
    .filter(lines => lines.length)
