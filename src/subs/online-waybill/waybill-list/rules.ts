/*
 * Judges a pre-review waybill by its status codes and risk level: whether it still awaits review,
 * may be ticked for submission, is paid or can be paid now.
 */
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { RiskLevel } from '@/features/receiving/risks/codes'
import { isSameCode } from '@/utils/text'

export const PreReviewStatus = { OPEN: 10, IN_REVIEW: 20, PASSED: 30, FAILED: 90 } as const
export const PreReviewPayStatus = { UNPAID: 10, PAYING: 20, PAID: 30, FAILED: 90 } as const

const isOneOf = (code: unknown, ...codes: unknown[]) => codes.some(one => isSameCode(one, code))

export const isUnreviewed = ({ previewStatus }: PreReviewWaybill) =>
  isOneOf(previewStatus, PreReviewStatus.OPEN, PreReviewStatus.FAILED)

/**
 * A failed review leaves the waybill open to another try, provided its risk is medium or low.
 */
export const isSelectable = (waybill: PreReviewWaybill) =>
  isUnreviewed(waybill) && isOneOf(waybill.shipperBussFlowDTO?.riskLevel, RiskLevel.MEDIUM, RiskLevel.LOW)

export const isPaid = ({ payStatus }: PreReviewWaybill) => isSameCode(payStatus, PreReviewPayStatus.PAID)

/**
 * A failed payment may be repeated, while one under way (20) is neither payable nor paid.
 */
export const isPayable = ({ previewStatus, payStatus }: PreReviewWaybill) =>
  isSameCode(previewStatus, PreReviewStatus.PASSED) &&
  isOneOf(payStatus, PreReviewPayStatus.UNPAID, PreReviewPayStatus.FAILED)
