/*
 * Checks what a filled filter counts as, what it becomes in a request, and which tab a status from
 * another page opens.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { countCriteria, newWaybillFilter, toFilterModel, type WaybillListFilter } from './filter'
import { searchFor } from './search'

// The clock set in a test would otherwise stay set for those after it.
afterEach(() => void vi.useRealTimers())

const filter: WaybillListFilter = {
  ...newWaybillFilter(),
  keywords: { alias: ' 补货 ', goodsId: ' ' },
  created: '1month',
  accepted: { start: '', end: '2025-01-31' },
  tmsFlag: '10',
  findCarType: 'public',
  sortStatus: '2',
  orgId: '5',
  orgShortName: '华东',
  handlers: [{ id: '1', name: '林晓禾' }],
}

test('the badge counts each question once', () => {
  expect(countCriteria(newWaybillFilter())).toBe(0)
  // One each for the alias, both periods, waybill type, kind of search, sort order, organisation
  // and handlers. The blank goodsId adds nothing.
  expect(countCriteria(filter)).toBe(8)
})

test("a preset becomes days when it is sent, and choices become the platform's codes", () => {
  vi.setSystemTime('2025-03-31T12:00+08:00')
  // February 2025 has no 31st, so a month back from 31 March lands on the 28th.
  expect(toFilterModel(filter)).toMatchObject({
    alias: '补货',
    waybillId: '',
    createTimeStart: '2025-02-28 00:00:00',
    createTimeEnd: '2025-03-31 23:59:59',
    acceptTimeStart: '',
    acceptTimeEnd: '2025-01-31 23:59:59',
    tmsFlag: 10,
    sortStatus: 2,
    goodsSourceServiceList: [10, 11, 30, 40],
    handlerIdList: ['1'],
  })
})

// 410 is the status of tab 4. No tab has 316, so it falls back to tab 1, with the status still in
// the filter.
test.each([
  ['410', 4],
  ['316', 1],
])('status %s from another page opens tab %i', (waybillStatus, tab) => {
  expect(searchFor({ waybillStatus })).toMatchObject({ tab, filter: { waybillStatusList: [waybillStatus] } })
})
