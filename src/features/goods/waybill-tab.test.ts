/*
 * Checks the handover to the waybills' tab with switchTab mocked: a value is read once, then gone,
 * and a failed switch clears it and still rejects.
 */
import { expect, test, vi } from 'vitest'
import { switchTab } from '@/kit/pages'
import { openWaybillsOf, takeHanded } from './waybill-tab'

vi.mock('@/kit/pages', () => ({ switchTab: vi.fn() }))

test('the waybills of a goods source are shown once, and not later when the tab didn’t open', async () => {
  await openWaybillsOf('G1')
  expect([takeHanded('goodsId'), takeHanded('goodsId')]).toEqual(['G1', ''])
  vi.mocked(switchTab).mockRejectedValueOnce(new Error('given up'))
  await expect(openWaybillsOf('G2')).rejects.toThrow('given up')
  expect(takeHanded('goodsId')).toBe('')
})
