// What risk control objects to, and the shipper's appeals against it.
import { refuse } from '../../answer'
import type { Appeal, Finding, Waybill } from '../records'

const TRACK = '轨迹异常'

const FINDINGS: Finding[] = [
  { name: TRACK, text: '车辆轨迹未经过卸货地，最近的定位点距卸货地12.6公里', level: 'low' },
  { name: '时效异常', text: '装卸货的间隔明显短于该线路的正常用时', level: 'medium' },
  { name: '磅单异常', text: '卸货磅单上的车牌号与承运车辆不一致', level: 'medium' },
]

/** Risk control holds the waybill: it is neither received nor paid. */
export function holdForRisk(waybill: Waybill) {
  waybill.risk = { findings: structuredClone(FINDINGS) }
}

/** The worst that was found. The platform knows nothing better than "low". */
export const riskLevelOf = ({ risk }: Waybill) =>
  (['high', 'medium'] as const).find(level => risk?.findings.some(one => one.level === level)) ?? 'low'

/** What has become of the last appeal, while the waybill is held. */
export function appealStatusOf({ risk, appeals }: Waybill) {
  const last = appeals?.at(-1)
  if (!risk || !last || last.verdict?.isUpheld) return undefined
  return last.verdict ? 'rejected' : 'reviewing'
}

/** One appeal at a time. */
export const takesAppeal = (waybill: Waybill) =>
  Boolean(waybill.risk) && appealStatusOf(waybill) !== 'reviewing'

export function fileAppeal(waybill: Waybill, appeal: Appeal) {
  if (!waybill.risk) refuse('运单没有风控异常，无需申诉')
  if (!takesAppeal(waybill)) refuse('申诉正在复审中，请勿重复提交')
  waybill.appeals = [...(waybill.appeals ?? []), appeal]
}

export function decideAppeal(waybill: Waybill, isUpheld: boolean, at = new Date()) {
  if (appealStatusOf(waybill) !== 'reviewing') refuse('运单没有复审中的申诉')
  const remark = isUpheld ? '材料属实，风险已解除' : '磅单照片不清晰，请补充材料后重新申诉'
  waybill.appeals!.at(-1)!.verdict = { isUpheld, remark, at }
  if (isUpheld) delete waybill.risk
}

/** The whole track has the points that were missing. */
export function fetchTrackAgain({ risk }: Waybill) {
  if (risk) risk.findings = risk.findings.filter(({ name }) => name !== TRACK)
}
