/*
 * Checks when publishing may go on: which shipments need a tick, what holds while the agreements
 * load or fail to, and which contracts are recorded as signed. A test sets what the faked platform
 * answers by path, opens the composable on a fresh form and waits for the requests to settle. The
 * signer comes from a mocked store, as user 7 of company 61001.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive, ref } from 'vue'
import { fakePlatform } from '@/api/fake-platform'
import type { CapacityType } from '@/api/shipment/shipment-types'
import { createDefaultPublishForm } from '../form/new-form'
import { useAgreement } from './useAgreement'

vi.mock('@/kit/network')
vi.mock('@/store/user', () => ({
  useUserStore: () => ({ companyModel: { companyId: '61001' }, userModel: { userBaseId: '7' } }),
}))

const { answer, sent } = fakePlatform()
const settled = () => new Promise(resolve => setTimeout(resolve, 10))
const TWO = { '/batch-query-list': { model: [{ id: 1 }, { id: 2 }] } }
const signed = (contractId: string) => ({ ...TWO, '/get-by-user-and-company': { model: { contractId } } })
const forCarriers = (paraValue: string, label = {}) => ({
  '/platform-parameter/list': { model: [{ paraValue }] },
  '/query-company-label-by-type': { model: label },
})

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => {}))

async function open(publishMainBodyType: CapacityType, invoiceType: 10 | 20) {
  const form = reactive({ ...createDefaultPublishForm(), publishMainBodyType })
  form.settlementInfo.invoiceType = invoiceType
  const agreement = useAgreement(form, ref(true))
  // Read before any answer arrives, because publishing must not go on while it is unknown what is
  // asked.
  expect(agreement.isAgreed.value, 'while it loads').toBe(false)
  await settled()
  return { form, ...agreement }
}

// The last column says whether a tick is needed. The record ' 1 , 2,,' has to count as both
// contracts signed despite its spaces and empty entries, while a record that can't be loaded
// counts as none signed.
test.each([
  ['no invoice, whatever was signed', '10', 10, signed('1,2'), true],
  ['contracts, all signed', '10', 20, signed(' 1 , 2,,'), false],
  ['contracts, one unsigned', '10', 20, signed('2'), true],
  ['no contracts', '10', 20, {}, false],
  ['contracts, record unknown', '10', 20, { ...TWO, '/get-by-user-and-company': { succeed: false } }, true],
  ['carriers, switched off', '20', 10, forCarriers('20'), false],
  [
    'carriers, switched on',
    '20',
    10,
    forCarriers('10', { labelType: '30', carryCooperatorType: '70' }),
    true,
  ],
  ['carriers, exempt', '20', 10, forCarriers('10', { labelType: '30', carryCooperatorType: '90' }), false],
] as const)('%s', async (_, capacity, invoice, answers, needsTick) => {
  answer(answers)
  const { isAgreed, isChecked } = await open(capacity, invoice)
  expect(isAgreed.value).toBe(!needsTick)
  isChecked.value = true
  expect(isAgreed.value).toBe(true)
})

test.each([
  ['10', '/batch-query-list'],
  ['20', '/platform-parameter/list'],
] as const)('what failed to load is not agreed to (%s)', async (capacity, path) => {
  answer({ [path]: { succeed: false } })
  const { isAgreed, isChecked, isRequired, retry } = await open(capacity, 20)
  isChecked.value = true
  // Even with the tick set, agreement needs a successful load, and until then the agreements count
  // as required.
  expect([isRequired.value, isAgreed.value]).toEqual([true, false])
  answer({})
  await retry()
  expect(isAgreed.value).toBe(true)
})

test('only unsigned contracts are recorded, and none after a switch of the invoice, which takes the tick away', async () => {
  answer(signed('2'))
  const { form, isChecked, recordSigned } = await open('10', 20)
  isChecked.value = true
  // Contract 1 is still unsigned here, but the switch loads the terms without an invoice, which
  // leave no ids to record.
  form.settlementInfo.invoiceType = 10
  await settled()
  await recordSigned()
  expect([isChecked.value, sent('/insert-record')]).toEqual([false, undefined])

  form.settlementInfo.invoiceType = 20
  await settled()
  await recordSigned()
  expect(sent('/insert-record')?.data).toEqual({ userBaseId: '7', companyId: 61001, contractId: '1' })
})
