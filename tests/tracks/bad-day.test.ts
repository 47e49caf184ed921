/*
 * Runs two paid look-ups, the track of one waybill and the query of the vehicle pool, through the
 * shared checks for a bad day. Each entry says how to get ready, which tap sends the order and
 * which request it is.
 */
import { WAYBILLS } from '../../sandbox/trade/seed/ids'
import { holdOnABadDay, UNKNOWN } from '../bad-day'
import { mapOf } from './map'
import { POOL, tick } from './pool'

holdOnABadDay([
  {
    name: '查询最新轨迹',
    path: mapOf(WAYBILLS.tmsLoaded, 10),
    prepare: app => app.see('暂无轨迹数据，点击下方「查询」获取'),
    send: app => app.tap('查询最新轨迹'),
    waitsFor: 'find-user-benefit',
    operation: 'save-order',
    asksFirst: true,
    isFound: true,
    again: '轨迹起点',
    needs: ['waybills.track'],
  },
  {
    name: '运力池的查询',
    path: POOL,
    async prepare(app) {
      await tick(app, '苏E8K216')
      await app.tap('查询')
      await app.see('定位/轨迹查询')
    },
    send: app => app.tap('确定'),
    operation: 'location/order',
    model: { queryFormNo: 'DW1' },
    // The second 查询 must find the order whose answer was lost.
    async afterLoss(app) {
      await app.see(UNKNOWN)
      await app.tap('查询')
      await app.see('已查询到1辆车的平台位置；1辆车的设备位置')
    },
  },
])
