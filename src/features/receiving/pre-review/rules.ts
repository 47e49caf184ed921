/*
 * Decides which waybills can be submitted for pre-review and which can be paid, from the review
 * status, the payment status and the risk level.
 */
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { isSameCode } from '@/utils/text'
import { RiskLevel } from '../risks/codes'
import { PreReviewPayStatus, PreReviewStatus } from './codes'

const isOneOf = (code: unknown, ...codes: unknown[]) => codes.some(one => isSameCode(one, code))

/**
 * A failed review counts as not reviewed, so it can be submitted again.
 */
export const isUnreviewed = ({ previewStatus }: PreReviewWaybill) =>
  isOneOf(previewStatus, PreReviewStatus.OPEN, PreReviewStatus.FAILED)

/**
 * Other risk levels, or none, keep an unreviewed waybill from being selected.
 */
export const isSelectable = (waybill: PreReviewWaybill) =>
  isUnreviewed(waybill) && isOneOf(waybill.shipperBussFlowDTO?.riskLevel, RiskLevel.MEDIUM, RiskLevel.LOW)

export const isPaid = ({ payStatus }: PreReviewWaybill) => isSameCode(payStatus, PreReviewPayStatus.PAID)

/**
 * The review has to be passed first; after that a failed payment may be tried again.
 */
export const isPayable = ({ previewStatus, payStatus }: PreReviewWaybill) =>
  isSameCode(previewStatus, PreReviewStatus.PASSED) &&
  isOneOf(payStatus, PreReviewPayStatus.UNPAID, PreReviewPayStatus.FAILED)
