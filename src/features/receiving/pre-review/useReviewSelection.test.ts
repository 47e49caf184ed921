/*
 * Checks the selection for pre-review at its limit and when the list is loaded again.
 */
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { useReviewSelection } from './useReviewSelection'

const notify = vi.fn()
// Vitest hoists this call above the imports. `notify` is therefore read inside the inner function,
// which runs after the constant has been set.
vi.mock('@/store/global-message', () => ({ useGlobalMessageStore: () => ({ notify }) }))

/**
 * The defaults make a selectable waybill, so a test names just what differs.
 */
const row = (waybillId: string, previewStatus = 10, riskLevel = '200') => ({
  waybillId,
  waybillStatus: '500',
  previewStatus,
  payStatus: 10,
  shipperBussFlowDTO: { riskLevel },
})

test('all are the first thirty, and one more is refused', () => {
  const rows = Array.from({ length: 40 }, (_, index) => row(`YD${index}`))
  const { ids, isAll, toggle } = useReviewSelection(shallowRef(rows))
  isAll.value = true
  // Row 35 lies beyond the thirty selected, so this tries to add a thirty-first.
  toggle(rows[35])
  expect([ids.value.length, ids.value.at(-1), isAll.value]).toEqual([30, 'YD29', true])
  expect(notify.mock.lastCall?.[0].msg).toBe('最多只能选择30个运单')
  // Taking one off leaves 29 where 30 are possible, so the box is no longer ticked.
  toggle(rows[0])
  expect(isAll.value).toBe(false)
})

test("what can't be submitted isn't selected, and doesn't come back ticked", () => {
  const loaded = shallowRef([
    row('open'),
    row('failed', 90),
    row('high', 10, '400'),
    row('unrated', 10, ''),
    row('sent', 20),
  ])
  const { ids, isAll } = useReviewSelection(loaded)
  isAll.value = true
  expect(ids.value).toEqual(['open', 'failed'])
  // 'open' is now in review and loses its tick; the next load offers it again, unticked.
  loaded.value = [row('open', 20), row('failed', 90)]
  loaded.value = [row('open', 90), row('failed', 90)]
  expect(ids.value).toEqual(['failed'])
})
