/*
 * Holds the codes of risk levels and appeal flags, and turns a raw code into a tag's text and
 * tone.
 */
import type { RiskItem } from '@/api/waybills/waybill-risks'
import { codes, type CodeOf } from '@/configs/codes'

export const RiskLevel = codes({
  HIGH: ['400', '高风险', 'danger'],
  MEDIUM: ['300', '中风险', 'brand'],
  LOW: ['200', '低风险', 'brand'],
})
export type RiskLevel = CodeOf<typeof RiskLevel>

export const AppealFlag = codes({
  APPEALED: ['10', '已申诉', 'success'],
  CAN_APPEAL: ['20', '可申诉', 'success'],
  CANNOT_APPEAL: ['90', '不可申诉', 'danger'],
  NO_NEED: ['100', '不需要申诉', 'quiet'],
})

export const riskTagOf = (level: unknown) => ({
  text: RiskLevel.wordOf(level),
  tone: RiskLevel.toneOf(level),
})

/**
 * A flag that has no word is shown as CANNOT_APPEAL, 不可申诉 in the danger tone, so the tag isn't
 * left blank.
 */
export function appealTagOf({ appealFlag }: RiskItem) {
  const flag = AppealFlag.wordOf(appealFlag) ? appealFlag : AppealFlag.CANNOT_APPEAL
  return { text: AppealFlag.wordOf(flag), tone: AppealFlag.toneOf(flag) }
}
