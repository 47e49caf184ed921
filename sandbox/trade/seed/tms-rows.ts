import type { WaybillFee } from '../records'
import { FIXED, STEEL, type WaybillRow } from './rows'
import type { Sketch } from './shipments'

export interface TmsRow extends Partial<Pick<Sketch, 'way' | 'goods' | 'price'>> {
  waybill: WaybillRow
  driver: string
  /** It belongs to the company, and to none of its organisations. */
  hasNoOrganisation?: boolean
}

const TO_WUXI = { way: '太仓港三号堆场 > 无锡西站仓', goods: '螺纹钢', price: 44 }
const TO_SHANGHAI = { way: '南方不锈钢市场 > 上海桃浦建材仓', goods: '热轧卷板', price: 48 }

/** The demo company's own transports, which have no goods source. Those with "Stops" load at three and unload at two. */
// prettier-ignore
export const TMS_WAYBILLS = {
  tmsPaid: { waybill: ['paid', 58, 29_640, 29_600], driver: '王建国', ...TO_SHANGHAI },
  tmsCancelled: { waybill: ['cancelled', 40], driver: '张永强', ...TO_WUXI },
  tmsSigned: { waybill: ['signed', 33, 29_880, 29_820], driver: '李海涛' },
  tmsStopsUnloaded: { waybill: ['unloaded', 20, 30_000, 29_960], driver: '王建国' },
  tmsStopsUnloading: { waybill: ['unloading', 13, 30_000, 29_960], driver: '陈志刚' },
  tmsUnloaded: { waybill: ['unloaded', 12, 30_000, 29_940], driver: '刘德胜' },
  tmsCancelling: { waybill: ['cancelling', 11, 29_720], driver: '张永强', ...TO_SHANGHAI },
  tmsAccepted: { waybill: ['accepted', 7.4], driver: '杨春雷', hasNoOrganisation: true, ...TO_WUXI },
  tmsCreated: { waybill: ['created', 7], driver: '陈志刚' },
  tmsMatched: { waybill: ['accepted', 5.9], driver: '郑国良' },
  tmsStopsLoading: { waybill: ['loading', 5, 30_000], driver: '李海涛' },
  tmsLoaded: { waybill: ['loaded', 4.6, 30_000], driver: '何建平' },
} satisfies Record<string, TmsRow>

export const TMS_SKETCH: Sketch = {
  ...STEEL,
  goods: '镀锌钢管',
  load: '30吨',
  price: 72,
  terms: { ...FIXED, settMethod: '20' },
}

/** What the company's own customer pays: a little more than the driver gets. */
export const feesFor = (driversFreight: number): WaybillFee[] => [
  { code: 'receivableFreight', amount: String(driversFreight + 240), method: '20' },
  { code: 'YS001', amount: '180', rule: { name: '钢材吊装报价', formula: 'TOTAL_WEIGHT x 6' } },
  { code: 'YF001', amount: '60' },
]
