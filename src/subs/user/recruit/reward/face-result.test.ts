import { afterEach, expect, test, vi } from 'vitest'
import { faceLivingRecognize } from '@/api/marketing/rewards'
import { storage } from '@/kit/storage'
import { launchRewardFaceVerify, takeFaceResult } from './face-result'

vi.mock('@/api/marketing/rewards')
vi.mock('@/features/h5/open-web-view')
vi.mock('@/service/h5')
vi.mock('@/features/marketing/recruit-personal-token', () => ({
  ensureRecruitPersonalToken: async () => true,
}))
afterEach(() => vi.useRealTimers())

test.each([
  [[2, 2, 2, 2, 1], true],
  [[2, 2, 2, 2, 2], false],
  [[undefined, 0], false],
])('a page’s "success" that the platform answers with %j has passed: %s', async (answers, hasPassed) => {
  vi.useFakeTimers()
  const ask = vi.mocked(faceLivingRecognize).mockReset()
  for (const backResult of answers)
    ask.mockResolvedValueOnce({ succeed: true, model: { backResult } } as never)
  await launchRewardFaceVerify('https://face.test/?a=1&serialNumber=AB%2B1&b=2', '7')
  storage.set('live_market_result', 'success')

  const result = takeFaceResult(() => true)
  await vi.runAllTimersAsync()
  expect(await result).toMatchObject({ hasPassed })
  expect(ask.mock.calls).toEqual(answers.map(() => [{ callBatchNo: 'AB+1', userId: '7' }]))
  expect(takeFaceResult(() => true)).toBeUndefined()
})

test('an address without a serial number starts nothing', async () => {
  expect(await launchRewardFaceVerify('https://face.test/?serialNumber=', '7')).toBe(false)
})
