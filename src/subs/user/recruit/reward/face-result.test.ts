/*
 * Follows a face check from its launch to the verdict, with the platform's answers mocked.
 * Launching stores the batch number and the user, and the two ways of asking read them back. A
 * check that reported success is asked about once and fails only on a 0 or an error; one that
 * reported nothing is asked about up to five times and passes only on a 1.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { faceLivingRecognize } from '@/api/marketing/rewards'
import { storage } from '@/kit/storage'
import { launchRewardFaceVerify, pollFaceResult, takeFaceResult } from './face-result'

vi.mock('@/api/marketing/rewards')
vi.mock('@/features/h5/open-web-view')
vi.mock('@/service/h5')
vi.mock('@/features/marketing/recruit-personal-token', () => ({
  ensureRecruitPersonalToken: async () => true,
}))
afterEach(() => vi.useRealTimers())

const FAILURE = new Error('network')

test.each([
  ['success', [1], true],
  ['success', [2], true],
  ['success', [undefined], true],
  ['success', [0], false],
  ['success', [FAILURE], false],
  ['nothing', [2, 2, 2, 2, 1], true],
  ['nothing', [2, 2, 2, 2, 2], false],
  ['nothing', [undefined, 0], false],
  ['nothing', [2, FAILURE], false],
])(
  'a check that reports %s, and on which the platform says %j, has passed: %s',
  async (reported, answers, hasPassed) => {
    // Polling pauses before and between its questions, so the timers are faked and run to their
    // end below.
    vi.useFakeTimers()
    const ask = vi.mocked(faceLivingRecognize).mockReset()
    for (const answer of answers)
      if (answer === FAILURE) ask.mockRejectedValueOnce(answer)
      else ask.mockResolvedValueOnce({ succeed: true, model: { backResult: answer } } as never)
    await launchRewardFaceVerify('https://face.test/?a=1&serialNumber=AB%2B1&b=2', '7')
    if (reported === 'success') storage.set('live_market_result', reported)

    const result = reported === 'success' ? takeFaceResult(() => true) : pollFaceResult(() => true)
    await vi.runAllTimersAsync()
    expect(await result).toMatchObject({ hasPassed })
    // One call per listed answer shows that asking stops at the first decision, and that AB%2B1
    // from the address arrives decoded.
    expect(ask.mock.calls).toEqual(answers.map(() => [{ callBatchNo: 'AB+1', userId: '7' }]))
    expect(takeFaceResult(() => true)).toBeUndefined()
  },
)

test('an address without a serial number starts nothing', async () => {
  expect(await launchRewardFaceVerify('https://face.test/?serialNumber=', '7')).toBe(false)
})
