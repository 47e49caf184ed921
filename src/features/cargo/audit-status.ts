/*
 * Turns a goods name's review status into the label and tone to show for it, by one lookup in a
 * map.
 */
import type { Tone } from '@/configs/codes'
import { asText } from '@/utils/text'

/** The state of the platform's review of a goods name. */
export const AuditStatus = { PENDING: '0', REJECTED: '1', APPROVED: '2', DISABLED: '3' } as const

const AUDIT_STATUS_DISPLAY = new Map<string, { label: string; tone: Tone }>([
  [AuditStatus.PENDING, { label: '待审核', tone: 'brand' }],
  [AuditStatus.REJECTED, { label: '已拒绝', tone: 'danger' }],
  [AuditStatus.APPROVED, { label: '已启用', tone: 'success' }],
  [AuditStatus.DISABLED, { label: '已禁用', tone: 'quiet' }],
])

/**
 * An unknown or missing status is shown as pending; the `!` holds since the map has that entry.
 */
export const auditStatusDisplay = (status: unknown) =>
  AUDIT_STATUS_DISPLAY.get(asText(status)) ?? AUDIT_STATUS_DISPLAY.get(AuditStatus.PENDING)!
