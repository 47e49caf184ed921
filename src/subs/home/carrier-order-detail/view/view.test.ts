/*
 * Checks the rows and the route that are worked out from an order, its goods source and the query
 * the page was opened with. `show` puts the given order over a small default one and passes
 * everything through `readWanted` and `shownOf`; `read` then turns rows into short strings, so
 * that a whole block can be compared at once. Price types are mocked and the dictionaries are
 * empty, so the names in the expected rows don't depend on loaded data.
 */
import { expect, test, vi } from 'vitest'
import type { GoodsSourceDetail } from '@/api/goods/goods-sources'
import type { CarrierOrderDetail } from '@/api/orders/carrier-orders'
import type { Info } from '@/components/card/info'
import { readWanted } from '../wanted'
import { routeOf } from './route'
import { settlementRows } from './settlement'
import { shownOf } from './shown'
import { baseRows, transportRows } from './transport'
import type { Words } from './useWords'

// Vitest hoists this call above the imports, so the names have to be inside the factory. Units
// other than 10 and 40 yield undefined, as there is no name for them.
vi.mock('@/store/price-type', () => {
  const names: Record<string, string> = { 10: '吨', 40: '方' }
  const getPriceTypeByType = (type: string) => names[type] && { pricingTypeName: names[type] }
  return { usePriceTypeStore: () => ({ getPriceTypeByType }) }
})

type Order = Partial<CarrierOrderDetail>

/**
 * Whatever dictionary is asked for, the answer is an empty list, so lookups run without finding a
 * word.
 */
const NO_WORDS = new Proxy({}, { get: () => [] }) as Words
/**
 * Without a goodsId, `readWanted` takes the shipment side.
 */
const SHIPPER = { orderId: 'O1' }
/**
 * Carrier side without a goodsId: tmsDetail '1' together with the orderId marks it as read from
 * the transport management.
 */
const IN_TMS = { orderId: 'O1', orderType: 'carrier', tmsDetail: '1' }

/**
 * The default query has a goodsId and no orderId, which gives the carrier side.
 */
const show = (order: Order, parent: GoodsSourceDetail = {}, query: object = { goodsId: 'G1' }) =>
  shownOf(readWanted({ ...query }), { orderId: 'O1', orderStatus: '100', ...order }, parent, NO_WORDS)

/**
 * A row without a value shrinks to its bare label, as with '车辆' and '结算方式' in the expectations.
 */
const read = (rows: Info[]) => rows.map(({ label, value }) => `${label} ${value ?? ''}`.trim())

/**
 * Weight and pricing quantity differ on purpose, 30 and 31, so a row tells which of the two it was
 * made from.
 */
const STEEL = { goodsName: '钢', goodsTotalWeight: 30, pricingTotalQuantity: 31 }
const LINES = [
  { cgoName: '钢', cgoVol: 2, cgoCnt: 5 },
  { cgoName: '煤', cgoWt: 3, cgoCnt: 3 },
]

// prettier-ignore
test.each<[string, Order, GoodsSourceDetail, string[]]>([
  ['a goods source without a unit leaves the order its tonnes', { ...STEEL, settUnit: '10' }, { goodsSource: {} }, ['货物 钢/30吨']],
  ['the unit of the goods source counts first', { ...STEEL, settUnit: '10' }, { goodsSource: { settUnit: '40' } }, ['货物 钢/30吨/31方']],
  ['without any unit vehicles are counted', STEEL, {}, ['货物 钢/30吨/31车']],
  ['a tour lists its goods', { loadType: 2, orderCgoDetlList: LINES, pricingUnit: '10' }, {}, ['货物1 钢/2方/5吨', '货物2 煤/3吨']],
  ['a tour with one kind of goods tells the totals', { ...STEEL, loadType: 2, orderCgoDetlList: [LINES[1]] }, {}, ['货物 钢/30吨/31车']],
])('%s', (_, order, parent, rows) => {
  expect(read(transportRows(show(order, parent, SHIPPER)))).toEqual([...rows, '车辆'])
})

test.each([
  [2, '12', '装 卸'],
  [2, '12122', '装 卸1 装2 卸2 卸'],
  [1, '112', '装 卸'],
])('with the load type %i, stops of the kinds %s are marked %s', (loadType, kinds, badges) => {
  // Each digit becomes one node, so '12122' makes five stops. With the load type 1 the three nodes
  // of '112' still come out as two stops.
  const orderMulloadAddrNodeList = [...kinds].map(nodeType => ({ nodeType }))
  const { stops } = routeOf(show({ loadType, orderMulloadAddrNodeList }))
  expect(stops.map(stop => stop.label ?? '卸').join(' ')).toBe(badges)
})

test('what the order doesn’t tell of its places comes from the goods source, then from the short names', () => {
  const lineAddress = { sendAddrProvinceName: '上海市', sendAddrCityName: '上海市', sendLinker: '沈琳' }
  const { stops, line } = routeOf(
    show(
      { sendPhoneNumber: '137', endSiteShortName: '北仑港' },
      { lineAddress: { ...lineAddress, transportMileage: 12_345 } },
    ),
  )
  expect(stops.map(({ title, lines }) => [title, ...lines].filter(Boolean))).toEqual([
    ['上海市', '装货联系人：沈琳 137'],
    ['北仑港'],
  ])
  // The mileage goes in as 12345 metres and comes out in kilometres with two decimals. Province
  // and city have the same name here, and it is told once.
  expect(line).toEqual({ name: '上海市-北仑港', length: '12.35KM' })
})

const deducting = (goodsFixDetCommand: object) => ({
  goodsSource: { invoiceType: 20 },
  settlementInfo: { goodsFixDetCommand },
})

// The `show` calls in this table run while the tests are collected, so an exception in one of them
// fails the file and not a single case.
test.each([
  ['no deduction', show({}, deducting({})), ['固定扣款 不扣款', '结算方式']],
  [
    'a deduction',
    show(
      {},
      deducting({ fixDetType: 2, fixDetRatio: 3, fixDetReasonType: '60', fixDetReasonRemark: '油卡' }),
    ),
    ['固定扣款 3%', '扣款原因 其他（油卡）', '结算方式'],
  ],
  [
    'an order entered by hand',
    show({ createSource: 20, unitPrice: 96, inctaxUnitPrice: 104, pricingUnit: '10' }, {}, IN_TMS),
    ['单价(不含税) 96元/吨', '含税单价 104元', '结算方式'],
  ],
  [
    'the whole process, while the statement isn’t there',
    show(
      { estTotalFreightFeeWithTax: 900, fpFreightDiffRate: 0.05 },
      { goodsSource: { fullProcessFlag: 10, publishMainBodyType: 20, exctaxUnitPrice: 85 } },
      SHIPPER,
    ),
    [
      '单价(不含差价) 85元',
      '单价(含差价)',
      '预计运费(不含差价)',
      '预计运费(含差价) 900元',
      '全流程运费差价率 5.00%',
    ],
  ],
])('the settlement of %s', (_, shown, rows) => {
  expect(read(settlementRows(shown))).toEqual(rows)
})

test('an order without a time of billing isn’t billed now', () => {
  // `toContain` compares whole strings, so a label followed by a date would not match.
  expect(read(baseRows(show({}).order))).toContain('开单时间')
})
