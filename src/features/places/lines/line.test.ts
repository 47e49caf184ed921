/*
 * Tests lines from three sides: what validation complains of, how the measured mileage follows the
 * stops, and how a line with many stops is read and sent. The API, the road distance and the
 * toasts are mocked, while the modules beside this one run for real. The builders give a line that
 * passes, and each case changes just what it is about. In the tables an expected complaint of
 * undefined means that the line is accepted.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { createMultiLine, queryMultiLineDetail, type MultiLineStop } from '@/api/places/multi-lines'
import { toast } from '@/kit/toast'
import type { Side } from '../address/address'
import { calculateDistance } from '../lookup/road'
import { createLine, createLineStop, type CommonLine, type LineStop } from './line'
import { fetchMultiLine, saveMultiLine } from './stored-multi-line'
import { useLineMileage } from './useLineMileage'
import { validateCommonLine, validateFenceRadii, validateSingleLine } from './validation'

// Vitest moves these calls above the imports, so the modules under test get the mocks too.
vi.mock('@/api/places/multi-lines')
vi.mock('../lookup/road')
vi.mock('@/kit/toast')
// The reset drops mocked answers as well as recorded calls, so each test has to set the answers it
// needs.
beforeEach(() => void vi.resetAllMocks())

const REGION = { province: '320000', provinceName: '江苏省', city: '320200', cityName: '无锡市' }

const stopAt = (role: Side, longitude: string, more: Partial<LineStop> = {}) =>
  createLineStop(role, {
    ...REGION,
    shortName: '仓库',
    detail: '通江路8号',
    longitude,
    latitude: '30',
    ...more,
  })

/**
 * The two mileages differ on purpose, so that a mix-up shows: they are sent as 12345 and 12000
 * metres.
 */
const lineOf = (stops: LineStop[], more: Partial<CommonLine> = {}): CommonLine => ({
  ...createLine('multiple'),
  name: '苏南线',
  orgId: '9301',
  mileageKm: '12.345',
  transportMileageKm: 12,
  stops,
  ...more,
})

/** Its first stop is a placeholder, which counts in the labels and nowhere else. */
const lineWith = (second: Partial<LineStop>, more?: Partial<CommonLine>) =>
  lineOf([createLineStop('load'), stopAt('load', '120', second), stopAt('unload', '120.1')], more)

// Complaints name 装2 because the placeholder is the first load and the filled stop the second. A
// placeholder whose fence is on counts as filled, and is then complained of as 装1. The same place
// is found by number and not by text: 120.10 and 30.0 equal the unload's 120.1 and 30.
test.each([
  [undefined, lineWith({})],
  ['请输入线路简称', lineWith({}, { name: ' ', orgId: '' })],
  ['请至少填写一个装货点、一个卸货点', lineOf([createLineStop('load'), stopAt('unload', '120')])],
  [
    '请完善装1的省市区、详细地址及地址简称，并选择有效位置',
    lineOf([createLineStop('load', { fenceEnabled: true }), stopAt('unload', '120')]),
  ],
  ['装2的位置无效，请重新选择', lineWith({ longitude: '181' })],
  ['装2的联系电话格式不正确', lineWith({ phone: '19400000000' })],
  ['请完善装2的营业时间', lineWith({ opensAt: '08:00' })],
  ['请完善装2的营业时间', lineWith({ opensAt: '24:00', closesAt: '18:00' })],
  ['装2、卸1详细地址相同，请修改', lineWith({ longitude: '120.10', latitude: '30.0' })],
  ['请输入线路里程', lineWith({}, { mileageKm: '' })],
])('a line with many stops: %s', (complaint, line) => {
  expect(validateCommonLine(line)).toBe(complaint)
})

// Length is counted without the outer spaces, so ' 线 ' has one character and is too short, while
// 21 is one over the limit.
test.each([
  [undefined, '专线', ''],
  ['地址简称至少需要2个字符', ' 线 ', ''],
  ['地址简称不能超过20个字符', '线'.repeat(21), ''],
  ['装卸货联系人电话相同，请重新修改', '专线', '13800138000'],
])('a single line: %s', (complaint, name, phone) => {
  // The second phone has a space at its end, so equal numbers must be found in spite of it. Two
  // contacts without a phone don't count as equal.
  const stops = [stopAt('load', '120', { phone }), stopAt('unload', '121', { phone: `${phone} ` })]
  expect(validateSingleLine(lineOf(stops, { name }))).toBe(complaint)
})

test.each(['', '0', '0.0001', 'abc'])('the radius %j is refused only while its fence is on', radiusKm => {
  expect(validateFenceRadii(lineWith({ radiusKm }).stops)).toBeUndefined()
  expect(validateFenceRadii(lineWith({ radiusKm, fenceEnabled: true }).stops)).toBe('请填写装2有效的围栏半径')
})

describe('the mileage', () => {
  test("stays until an end moves, and is never another way's", async () => {
    // Holds the resolver of each request in the order they were made, so the test decides when
    // each distance arrives.
    const answers: ((kilometres: number) => void)[] = []
    vi.mocked(calculateDistance).mockImplementation(() => new Promise(resolve => answers.push(resolve)))
    const line = reactive(lineWith({}))
    useLineMileage(line)
    // The first answer only fills in the platform's figure. The user's own 12.345 stays, as no end
    // has moved yet.
    answers[0](20)
    await expect.poll(() => line.transportMileageKm).toBe(20)
    expect(line.mileageKm).toBe('12.345')

    // Each move waits for a tick so that it makes a request of its own. Without the wait both
    // changes would reach the watcher as one.
    for (const longitude of ['118', '119']) {
      line.stops[1].longitude = longitude
      await nextTick()
    }
    // Both figures are cleared before any new answer is in, so the old distance is never shown for
    // the new way.
    expect(line).toMatchObject({ mileageKm: '', transportMileageKm: undefined })
    // 180 belongs to longitude 118, which has been replaced by 119, so it must be ignored. Only
    // 90.5 may fill the mileage.
    answers[1](180)
    answers[2](90.5)
    await expect.poll(() => line.mileageKm).toBe('90.500')
  })
})

describe('a stored line', () => {
  const answerWith = (...stops: Partial<MultiLineStop>[]) =>
    vi
      .mocked(queryMultiLineDetail)
      .mockResolvedValue({ model: { lineMileage: 100, addressList: stops } } as never)

  test('is read in the order of its way', async () => {
    answerWith(
      { addrId: 'c', addrType: 2, addrSortNo: 1, addrInstId: 0 },
      { addrId: 'b', addrType: 1, addrSortNo: 3, bizStartTime: '08:00' },
      { addrId: 'a', addrType: 1, addrSortNo: 2 },
    )
    // Type goes before sort number: a (1, 2), b (1, 3), c (2, 1). The answer has no line id, so
    // the requested 7 is used, and 100 metres read as 0.1. Opening hours without a closing time
    // are dropped, and unit 0 means no unit.
    expect(await fetchMultiLine({ lineId: '7' })).toMatchObject({
      id: '7',
      mileageKm: '0.1',
      stops: [
        { id: 'a', radiusKm: '' },
        { id: 'b', opensAt: '' },
        { id: 'c', role: 'unload', unitId: '' },
      ],
    })
  })

  test('with a stop of an unknown kind is of no use', async () => {
    answerWith({ addrType: 1 }, { addrType: 3 })
    await expect(fetchMultiLine({ lineId: '7' })).rejects.toThrow('未知装卸类型')
  })

  test('is sent without its placeholders, and with a radius only for stops that are stored', async () => {
    await saveMultiLine(lineWith({ id: '71', unitId: '5' }))
    // Numbering starts after the placeholder is gone, so the second stop of the form is sent as
    // number 1. The id 71 is the stop's and not the line's, which is why the line is still
    // created.
    expect(vi.mocked(createMultiLine).mock.calls[0][0]).toMatchObject({
      lineMileage: 12_345,
      transportMileage: 12_000,
      addressList: [
        { addrId: '71', addrType: 1, addrSortNo: 1, addrInstId: 5, electronicFenceRadius: 1 },
        { addrId: undefined, addrType: 2, addrSortNo: 2, electronicFenceRadius: undefined },
      ],
    })
  })

  test.each([
    ['请重新选择「仓库」的位置，补全省市编码', lineWith({ city: '' })],
    ['请重新选择「仓库」的单位，单位名称不支持自由输入', lineWith({ unitName: '某公司' })],
    ['请先成功获取参考运输里程后再提交', lineWith({}, { transportMileageKm: undefined })],
  ])('is not sent: %s', async (complaint, line) => {
    // A refusal has to do three things: reject, show its words, and send nothing.
    await expect(saveMultiLine(line)).rejects.toThrow()
    expect(toast.error).toHaveBeenCalledWith(complaint)
    expect(createMultiLine).not.toHaveBeenCalled()
  })
})
