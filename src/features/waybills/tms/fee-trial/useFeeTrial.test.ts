/*
 * Checks when the fee trial asks for prices and what its answers do to the amounts in the form.
 * The request is replaced by a mock that answers after a delay on a fake clock, so a test decides
 * which answers are late by moving the time. `start` wraps a form and hands out `weigh` to type a
 * weight and `freight` to read the resulting amount.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { calcWaybillFeeTrial } from '@/api/waybills/tms/fees'
import { changeFee, feeOf } from '../../fees/fees'
import { newTmsForm } from '../form/form'
import { useFeeTrial } from './useFeeTrial'

vi.mock('@/api/waybills/tms/fees', () => ({ calcWaybillFeeTrial: vi.fn() }))
vi.mock('../../fees/cost-config', () => ({ loadCostItems: async () => [] }))
// Without a company id the trial is not scheduled at all.
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))

/** Ten yuan a tonne; each answer takes a second for each tonne. */
const trial = vi.mocked(calcWaybillFeeTrial)
beforeEach(() => {
  vi.useFakeTimers()
  trial.mockReset().mockImplementation(async ({ goodsTotalWeight: tonnes }) => {
    await new Promise(resolve => setTimeout(resolve, tonnes * 1000))
    return { model: { feeItemList: [{ feeItemCode: 'A10', calcAmt: tonnes * 10 }] } } as never
  })
})
afterEach(() => void vi.useRealTimers())

function start(entered = newTmsForm()) {
  // The trial watches the form, so it has to be reactive for a typed weight to be noticed.
  const form = reactive(entered)
  const weigh = (weight: string, ms: number) => (
    (form.goods[0].weight = weight),
    vi.advanceTimersByTimeAsync(ms)
  )
  return { ...useFeeTrial(form), form, weigh, freight: () => feeOf(form.fees, 'receivableFreight').amount }
}

test('a burst of keys is one trial, a late answer is none, and the submit waits for what was typed last', async () => {
  const { weigh, freight, settled } = start()
  await weigh('8', 100)
  // The second key comes 100 ms after the first, which restarts the wait, so only the 9 tonnes are
  // sent.
  await weigh('9', 400)
  expect(trial).toHaveBeenCalledTimes(1)
  // The trial for 9 tonnes is still running here. Its answer falls within the 20 seconds below and
  // would give 90.00 if it weren't discarded.
  await weigh('2', 0)
  const atSubmit = settled().then(freight)
  await vi.advanceTimersByTimeAsync(20_000)
  expect([await atSubmit, freight(), trial.mock.calls.length]).toEqual(['20.00', '20.00', 2])
})

test('a failed trial changes nothing, and is made up for before the submit', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const { weigh, freight, settled } = start()
  await weigh('1', 2000)
  trial.mockRejectedValueOnce(new Error('down'))
  await weigh('2', 5000)
  expect(freight()).toBe('10.00')
  // `settled` starts the failed trial again, and the clock must move meanwhile or its answer
  // wouldn't come.
  await Promise.all([settled(), vi.advanceTimersByTimeAsync(5000)])
  expect(freight()).toBe('20.00')
})

test('an amount that was worked out for other goods goes when the trial no longer names it', async () => {
  const stored = newTmsForm({ origin: { scene: 'edit', waybillId: 'YD1', stored: {} } })
  changeFee(stored.fees, 'payableCarrierFreight', { amount: '50.00', isPriced: true })
  const { form, weigh } = start(stored)
  const amount = () => feeOf(form.fees, 'payableCarrierFreight').amount
  // The mock prices only the receivable freight. With the same goods, an existing waybill keeps
  // the 50.00 that the answer leaves out.
  await weigh('1', 2000)
  expect(amount()).toBe('50.00')
  form.goods[0].name = '碎石'
  await vi.advanceTimersByTimeAsync(2000)
  expect(amount()).toBe('')
})
