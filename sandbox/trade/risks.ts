import type { Waybill } from './records'

const FINDINGS = [
  { name: '轨迹异常', text: '车辆轨迹未经过卸货地，最近的定位点距卸货地12.6公里' },
  { name: '磅单异常', text: '卸货磅单上的车牌号与承运车辆不一致' },
]

/** Risk control holds the waybill: it is neither received nor paid. */
export function holdForRisk(waybill: Waybill, appeal?: 'reviewing' | 'rejected') {
  waybill.risk = { findings: structuredClone(FINDINGS), appeal }
}
