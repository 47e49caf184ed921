/*
 * Tests which answers useAutoCalc accepts when changes follow each other quickly. The calculate in
 * start leaves its promises open and records them in asked, so a test decides when each answer
 * arrives.
 */
import { expect, test } from 'vitest'
import type { CalcResult } from '@/api/receiving/confirmation-types'
import { useAutoCalc } from './useAutoCalc'

function start() {
  const asked: { changed: string[]; answer: (loss: number) => Promise<void> }[] = []
  const blank = { net: '32', gross: '47', subsidy: '', loss: 0 }
  const sums = useAutoCalc(blank, {
    inputs: ['net', 'subsidy', 'loss'],
    calculate: (_, changed) =>
      new Promise<CalcResult>(resolve =>
        asked.push({
          changed,
          // The timer lets the promise chain behind resolve run to its end, so the form has
          // settled when this returns.
          answer: async kuiTonsDet => {
            resolve({ feeDetail: { kuiTonsDet } })
            await new Promise(done => setTimeout(done))
          },
        }),
      ),
    takeOver: ({ feeDetail }) => ({ loss: feeDetail?.kuiTonsDet ?? 0 }),
  })
  // Marks the blank values as calculated; otherwise all three inputs would count as changed from
  // the start.
  sums.accept({})
  return { ...sums, asked }
}

test('a change that overtakes another names both, and only its answer counts', async () => {
  const { change, asked, form, fits, calcing } = start()
  change({ net: '31' })
  change({ subsidy: '20' })
  await asked[0].answer(1)
  expect([form.value.loss, fits.value, calcing.value]).toEqual([0, false, true])
  await asked[1].answer(2)
  expect([form.value.loss, fits.value, calcing.value]).toEqual([2, true, false])
  // No answer was accepted in between, so net still differs from the calculated values.
  expect(asked.map(({ changed }) => changed)).toEqual([['net'], ['net', 'subsidy']])
})

test('what the sums do not depend on asks nothing, and outlives an answer', async () => {
  const { change, asked, form } = start()
  change({ net: '31' })
  change({ net: '31', gross: '46' })
  await asked[0].answer(1)
  expect([asked.length, form.value.gross]).toEqual([1, '46'])
})

test('the answer to a change that was taken back is dropped', async () => {
  const { change, asked, form, fits } = start()
  change({ net: '31' })
  // Back at 32 the form fits its last sums, so the open request is forgotten and no new one
  // starts.
  change({ net: '32' })
  await asked[0].answer(1)
  expect([asked.length, form.value.loss, fits.value]).toEqual([1, 0, true])
})
