/*
 * Checks which amounts a fee form ends up with when the stored fees it is compared with have
 * changed meanwhile.
 */
import { expect, test, vi } from 'vitest'
import { sharedForm } from '@/hooks/command/shared-form'
import { feePartsOf } from './fee-parts'
import { feeOf } from './fees'
import { readStoredFees } from './stored-fees'

/**
 * The position makes the code: priced(60, 180) holds YF000 and YF001, while priced(undefined)
 * holds only YF000, without an amount.
 */
const priced = (...amounts: (number | undefined)[]) => ({
  fees: readStoredFees({
    tmsWaybillFeeItemBOList: amounts.map((feeItemAmount, index) => ({
      feeItemCode: `YF00${index}`,
      feeItemAmount,
    })),
  }),
})

test('a fee whose amount has failed to load keeps it, and one that others have deleted goes', async () => {
  const form = priced(60, 180)
  await sharedForm(form, feePartsOf)({ confirm: vi.fn() }, async () => priced(undefined))
  expect(['YF000', 'YF001'].map(key => feeOf(form.fees, key).amount)).toEqual(['60.00', ''])
})
