import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay } from '../bad-day'
import { mapOf } from './map'

holdOnABadDay([
  {
    name: '查询最新轨迹',
    path: mapOf(WAYBILLS.tmsLoaded, 10),
    prepare: app => app.see('暂无轨迹数据，点击下方「查询」获取'),
    send: app => app.tap('查询最新轨迹'),
    waitsFor: 'find-user-benefit',
    operation: 'save-order',
    afterLoss: app => app.see('轨迹起点'),
  },
])
