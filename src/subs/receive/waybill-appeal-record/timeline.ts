/*
 * Turns risk appeals and settlement records into entries of one shape, drops the records created
 * by the system user, and sorts the rest by time. Appeals go into the list before audits, and as
 * the sort is stable, an appeal stays ahead of an audit with the same timestamp.
 */
import type { SettlementRecord } from '@/api/waybills/settlement-checks'
import type { RiskAppealRecord } from '@/api/waybills/waybill-risks'
import { toTimestamp } from '@/utils/dates'
import { isSameCode } from '@/utils/text'

const PASSED = '370'
/** Under this name the risk service notes its own calculations. */
const SYSTEM_USER = 'rmssysadmin'

export interface AppealTimelineEntry {
  /**
   * The prefixes keep appeals and audits apart even when both fall back to their position, as in
   * risk-0 and audit-0.
   */
  key: string
  title: string
  time?: string
  operator: string
  appeal?: RiskAppealRecord
  audit?: { isPassed: boolean; remark: string }
}

const fromAppeal = (appeal: RiskAppealRecord, position: number): AppealTimelineEntry => ({
  key: `risk-${appeal.riskAppealNo ?? position}`,
  title: '发起申诉',
  time: appeal.createdDate,
  operator: appeal.dealName || appeal.creatorId || '—',
  appeal,
})

function fromAudit(record: SettlementRecord, position: number): AppealTimelineEntry {
  const isPassed = isSameCode(record.operationType, PASSED)
  return {
    key: `audit-${record.operationRecordId ?? position}`,
    title: isPassed ? '审核通过' : '审核不通过',
    time: record.createDate,
    operator: '平台',
    audit: { isPassed, remark: record.remark || '--' },
  }
}

/** The newest first; those without a time last. */
export const buildTimeline = (appeals: RiskAppealRecord[], audits: SettlementRecord[]) =>
  [
    ...appeals.map(fromAppeal),
    ...audits.filter(({ createBy }) => createBy !== SYSTEM_USER).map(fromAudit),
  ].sort((one, other) => toTimestamp(other.time) - toTimestamp(one.time))
