/*
 * Tests a full confirmation against a simulated server: how the user's entries, the corrections of
 * others and the sums work together. The variable stored is the server's record; beforeEach resets
 * it, and a test replaces it to play another user's correction. What open returns waits after each
 * step until the sums have settled. A confirm that finds a correction has the sums worked out anew
 * and stops; nothing is sent until a later one finds the record unchanged.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { calcFullConfirm, queryInboundDetail } from '@/api/receiving/confirmation'
import type { InboundDetail } from '@/api/receiving/inbound-types'
import { shownToast } from '@/kit/toast'
import { FULL_SCENE, type ConfirmForm } from './freight-form'
import { useConfirmation } from './useConfirmation'

vi.mock('@/api/receiving/confirmation')
vi.mock('@/features/pricing/price-types')
vi.mock('@/hooks/useLeave', () => ({ useLeave: () => async () => {} }))
vi.mock('@/store/rights', async actual => ({
  ...(await actual<object>()),
  demand: async () => {},
  loadRights: async () => {},
}))

let stored: InboundDetail['waybill']
const settled = () => new Promise(done => setTimeout(done))
const send = vi.fn(async () => ({ succeed: true, model: undefined }))

beforeEach(() => {
  setActivePinia(createPinia())
  // The tests share send, so without this the last one would see the calls of those before it.
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  stored = { waybillId: 'Y1', loadWeight: 32, unloadWeight: 31, unitRice: 70 }
  // Reads stored at the time of the call, so a record that a test replaces later arrives with the
  // next fetch.
  vi.mocked(queryInboundDetail).mockImplementation(async () => ({
    succeed: true,
    model: [{ waybill: stored, recv: {}, detailExtra: {} }],
  }))
  // A lost tonne costs 100 yuan. The stored record needn't tell of it, and a waiver holds until the next weight.
  vi.mocked(calcFullConfirm).mockImplementation(async ({ calcTriggerFields: changed, ...form }) => {
    // A changed weight works the deduction out anew, unless the deduction is named beside it: then
    // the amount in the form holds.
    const isReweighed = changed.join().includes('weight') && !changed.includes('upd_kui_tons_det')
    // The first calculation of a page names no fields and starts anew as well.
    const isAnew = !changed.length || isReweighed
    const kuiTonsDet = isAnew ? 100 * (form.loadWeight! - form.unloadWeight!) : form.kuiTonsDet
    return { succeed: true, model: [{ feeDetail: { kuiTonsDet, arrivePay: { frtfee: 1, totalAmt: 1 } } }] }
  })
})

async function open() {
  const { change, form, submit } = useConfirmation(FULL_SCENE, { waybillId: 'Y1' })
  await settled()
  return {
    form,
    async enter(values: Partial<ConfirmForm>) {
      change(values)
      await settled()
    },
    async confirm() {
      await submit({ needsDriverReview: () => false, send, successText: () => '收货成功' })
      await settled()
      return shownToast.value?.text
    },
  }
}

const UPDATED = '金额已更新，请核对后再确定'
const waived = { kuiTonsDet: '0.00' }

// A row gives the first unload weight, the entries in order, the correction and the deduction
// expected. In the first, the weight of 30 ends the waiver, so 100 * (32 - 30) = 200.00 outlives
// the new price. In the last, the corrected load weight does: 100 * (33 - 31) = 200.00.
test.each([
  [
    'that a later weight has brought back stays',
    31,
    [waived, { unloadWeight: '30' }],
    { unitRice: 75 },
    '200.00',
  ],
  ['that was waived last stays waived', 32, [{ unloadWeight: '30' }, waived], { unitRice: 75 }, '0.00'],
  ['comes back with a weight that others correct', 31, [waived], { loadWeight: 33 }, '200.00'],
])('a deduction %s', async (_, unloadWeight, entries, correction, deduction) => {
  stored = { ...stored, unloadWeight }
  const { enter, form, confirm } = await open()
  // One after the other, so that an entry has its sums before the next one is made.
  for (const values of [{ subsFrtfee: '20.00' }, ...entries]) await enter(values)
  stored = { ...stored, ...correction }
  expect(await confirm()).toBe(UPDATED)
  expect(form.value).toMatchObject({ kuiTonsDet: deduction, subsFrtfee: '20.00' })
  expect(await confirm()).toBe('收货成功')
})

test('a deduction isn’t waived for a weight that is entered before the waiver has its sums', async () => {
  const { enter, form } = await open()
  // Both changes are made before the first answer. The weight puts the unanswered waiver back to
  // the last calculated 100, so only the weight is named; with both named, the mock would keep
  // 0.00.
  await Promise.all([enter(waived), enter({ unloadWeight: '30' })])
  expect(form.value.kuiTonsDet).toBe('200.00')
})

test('… nor for one that is entered after a colleague’s correction whose waiver got no sums', async () => {
  const { enter, form, confirm } = await open()
  await enter(waived)
  stored = { ...stored, unitRice: 75 }
  const answer = vi.mocked(calcFullConfirm).getMockImplementation()!
  vi.mocked(calcFullConfirm).mockImplementation(async asked => {
    // Only a request that names the deduction alone fails, which is how the reload enters the
    // waiver again.
    if (asked.calcTriggerFields.join() === 'upd_kui_tons_det') throw new Error('网络异常')
    return answer(asked)
  })
  await confirm()
  expect(form.value.kuiTonsDet).toBe('0.00')
  await enter({ unloadWeight: '30' })
  expect(form.value.kuiTonsDet).toBe('200.00')
})

test('a correction is still news after its sums have failed to come', async () => {
  const { form, confirm } = await open()
  stored = { ...stored, unloadWeight: 30 }
  // The reload inside the first confirm fails before the page takes over the new record, so the
  // second confirm still compares with the old weight and finds the correction.
  vi.mocked(calcFullConfirm).mockRejectedValueOnce(new Error('网络异常'))
  expect(await confirm()).toBe('网络异常')
  expect(await confirm()).toBe(UPDATED)
  expect(form.value.unloadWeight).toBe('30.00')
  expect(send).not.toHaveBeenCalled()
})
