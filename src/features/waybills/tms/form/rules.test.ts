/*
 * Runs the checks of both steps on small variations of a form and compares the exact complaint, or
 * undefined where the form passes. The plan cases start from a form that lacks nothing but
 * measures, so a row of a table shows the one rule it breaks. The transport cases start from a
 * blank or stored form with a driver's phone, then overwrite times and weights. As the checks stop
 * at the first complaint, a row also fixes which rule comes first.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test } from 'vitest'
import { newTmsForm, type Origin, type TmsWaybillForm } from './form'
import { goodsTotals, newGoodsRow, type Measures } from './goods'
import { planComplaint } from './plan-rules'
import { newStop, type TmsStop } from './stops'
import { transportComplaint } from './transport-rules'

// A new Pinia for each case keeps stores from carrying state over. The void drops the returned
// instance, so the hook returns nothing.
beforeEach(() => void setActivePinia(createPinia()))

/**
 * Latitude is the same for all places, so longitude alone decides whether two stops are one point.
 */
const place = (longitude: string) => ({ shortName: '堆场', detail: '滨江大道', longitude, latitude: '31.5' })
const editAt = (waybillStatus: string, clctInvoiceFlag = 0): Origin => ({
  scene: 'edit',
  waybillId: 'YD1',
  stored: { tmsWaybillBase: { waybillStatus, clctInvoiceFlag } },
})

/**
 * The extra fields are spread last and can replace the organisation, stops or goods given here, or
 * add an origin.
 */
const formWith = (measures: Partial<Measures>, more: Partial<TmsWaybillForm> = {}) =>
  newTmsForm({
    orgId: '9301',
    stops: [newStop('load', place('120.1')), newStop('unload', place('121'))],
    goods: [newGoodsRow({ name: '碎石', ...measures })],
    ...more,
  })

// The second row sits at the limits: seven whole digits and three decimals of quantity, three and
// four of volume. Leading zeros pass in the weight 007 but not in the volume 01.5.
test.each([
  [{ volume: '0.5' }, undefined],
  [{ quantity: '1234567.123', weight: '007', volume: '999.9999' }, undefined],
  [{ quantity: '0' }, '总数量须大于0，最多7位整数、3位小数'],
  [{ weight: '0' }, '重量必须大于0'],
  [{ weight: '1.12345' }, '总重量格式有误，应为小数点前7位数字、后4位数字'],
  [{ volume: '0' }, '体积必须大于0'],
  [{ volume: '01.5' }, '总体积格式有误，应为小数点前3位数字、后4位数字'],
])('goods of %o: %s', (measures, complaint) => {
  expect(planComplaint(formWith(measures))).toBe(complaint)
})

// Each measure is totalled by itself. The rows give 0.1 + 0.2 as a clean 0.3, which outranks the
// stored 30, while the volume falls back to the stored 9 because no row has one. Quantity is in
// neither and stays empty.
test('the stored totals stand in for rows without measures, once the driver has accepted', () => {
  const formAt = (status: string, storedTotals = {}) => formWith({}, { origin: editAt(status), storedTotals })
  expect(planComplaint(formAt('120'))).toContain('不能全部为空')
  expect(planComplaint(formAt('120', { weight: '30' }))).toBeUndefined()
  const goods = ['0.1', '0.2'].map(weight => newGoodsRow({ weight }))
  expect(goodsTotals({ goods, storedTotals: { weight: '30', volume: '9' } })).toEqual({
    quantity: '',
    weight: '0.3',
    volume: '9',
  })
})

// The unit decides what is compared with the 400 left. For 公斤 the entered tonnes are converted:
// 0.4 is exactly 400 and passes, 0.4001 is 400.1 and does not. For 方 the volume counts, and weight
// is wanted beside it. For 车 a weight of 500 passes, as it is not held against the number left.
test.each([
  ['公斤', { weight: '0.4' }, undefined],
  ['公斤', { weight: '0.4001' }, '总重量大于货源剩余总量'],
  ['方', { volume: '3' }, '请填写总重量'],
  ['方', { weight: '3' }, '请填写总体积'],
  ['方', { weight: '3', volume: '401' }, '总体积大于货源剩余体积'],
  ['车', { weight: '500' }, undefined],
  ['件', { volume: '3' }, '请输入总重量'],
  ['吨', {}, '总数量、重量、体积至少填写一项'],
])('of an order with 400 %s left, %o: %s', (unitName, measures, complaint) => {
  const origin: Origin = { scene: 'carrier', order: { goodsId: '1', unitName, remainQuantity: 400 } }
  expect(planComplaint(formWith(measures, { origin }))).toBe(complaint)
})

test.each<[Partial<TmsStop>, string]>([
  [{ longitude: '120.10' }, '线路节点装卸货地址不支持重复'],
  [{ shortName: '长'.repeat(21) }, '卸货地简称不能超过20个字符'],
  [{ longitude: '' }, '卸货详细地址须从地址推荐列表中选择结果，或点击地图图标选点，以更新经纬度'],
  [{ earliest: '2026-03-05 08:00:00' }, '始发地的最晚时间要早于终点的最早时间'],
  [{ phone: '13900000000' }, '装卸货联系人电话相同，请重新修改'],
])('a last stop with %o: %s', (changes, complaint) => {
  // The weight satisfies the goods rules; without it the phone check, which comes last, would not
  // be reached.
  const form = formWith({ weight: '1' })
  Object.assign(form.stops[0], { latest: '2026-03-05 08:00:00', phone: '13900000000' })
  Object.assign(form.stops[1], changes)
  expect(planComplaint(form, { isMultiLayout: true })).toBe(complaint)
})

const EIGHT = '2026-03-05 08:00:00'
const NINE = '2026-03-05 09:00:00'

// The columns are loading, unloading, signing time, origin and complaint. A later time calls for
// the earlier one, and equal times are refused. In the last row the invoice flag lifts the demand
// for a loading time despite the weight.
test.each<[object, object, string, Origin | undefined, string | undefined]>([
  [{ weight: '0' }, {}, '', undefined, '装货重量须大于0'],
  [{ weight: '30' }, {}, '', undefined, '请填写装货时间'],
  [{}, { time: NINE }, '', undefined, '请选择装货时间'],
  [{ time: EIGHT }, { time: EIGHT }, '', undefined, '卸货时间必须晚于装货时间'],
  [{ time: EIGHT }, { time: NINE }, NINE, undefined, '签收时间必须晚于卸货时间'],
  [{ time: EIGHT }, {}, '', editAt('420'), '请选择卸货时间'],
  [{ time: EIGHT }, { time: NINE }, '', editAt('500'), '请选择签收时间'],
  [{ weight: '30' }, {}, '', editAt('100', 1), undefined],
])('loading %o, unloading %o, signed "%s", %o: %s', (load, unload, signTime, origin, complaint) => {
  const form = newTmsForm(origin && { origin })
  // The phone is what the check asks of a driver. Without it every row would end at the complaint
  // about the driver.
  form.capacity.driver = {
    relationId: '',
    code: '',
    userId: '',
    name: '',
    phone: '13912730418',
    idCardNo: '',
  }
  Object.assign(form.transport.load, load)
  Object.assign(form.transport.unload, unload)
  form.transport.signTime = signTime
  expect(transportComplaint(form)).toBe(complaint)
})
