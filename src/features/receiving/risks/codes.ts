import type { RiskItem } from '@/api/waybills/waybill-risks'
import type { Tone } from '@/configs/codes'

export const RiskLevel = { HIGH: '400', MEDIUM: '300', LOW: '200' } as const
export type RiskLevel = (typeof RiskLevel)[keyof typeof RiskLevel]

export const AppealFlag = { APPEALED: '10', CAN_APPEAL: '20', CANNOT_APPEAL: '90', NO_NEED: '100' } as const

export const RISK_BUSS_SCENE = { DEFAULT: 'B7000' } as const

type Tag = { text: string; tone: Tone }

export const RISK_TAGS: Partial<Record<string, Tag>> = {
  [RiskLevel.HIGH]: { text: '高风险', tone: 'danger' },
  [RiskLevel.MEDIUM]: { text: '中风险', tone: 'brand' },
  [RiskLevel.LOW]: { text: '低风险', tone: 'brand' },
}

const APPEAL_TAGS: Partial<Record<string, Tag>> = {
  [AppealFlag.APPEALED]: { text: '已申诉', tone: 'success' },
  [AppealFlag.CAN_APPEAL]: { text: '可申诉', tone: 'success' },
  [AppealFlag.NO_NEED]: { text: '不需要申诉', tone: 'quiet' },
}

export const appealTagOf = ({ appealFlag = AppealFlag.CANNOT_APPEAL }: RiskItem): Tag =>
  APPEAL_TAGS[appealFlag] ?? { text: '不可申诉', tone: 'danger' }
