/*
 * Checks which stored values survive into a new form: merged records, grouped vehicle rows, the
 * rounding method and the goods name. Vitest hoists the mocks above the imports, so the helpers
 * already load with them. The mocked company id gets findAvailableGoodsName past its early return,
 * and `answer` sets the reply for a path before the helper is called.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '@/api/fake-platform'
import { findAvailableGoodsName, resolveRepostZeroRounding } from './still-valid'
import { groupVehicleTypeRelations, mergeRepostFixDeduct, mergeRepostReceiptPayment } from './stored-values'

vi.mock('@/kit/network')
vi.mock('@/features/platform/dictionaries', () => ({
  loadDictionary: async () => [{ dictValue: '1', valueName: '小数抹零' }],
}))
vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '7' } }) }))
const { answer } = fakePlatform()

test('an empty value gives way to the next record', () => {
  const stored = {
    goodsSourceExt: { fixDetType: '', fixDetAmt: '' },
    settlementInfo: { fixDetType: 1, fixDetAmt: 100, receiptPaymentSwitch: 1 },
  }
  // Both '' in goodsSourceExt are passed over, and the number 100 comes back as text.
  expect(mergeRepostFixDeduct(stored)).toMatchObject({ fixDetType: 1, fixDetAmt: '100' })
  expect(mergeRepostReceiptPayment(stored)).toEqual({
    receiptPaymentSwitch: '1',
    otherReceiptType: '11',
    receiptAmount: '',
  })
})

test('vehicle rows are grouped by type', () => {
  const rows = [
    ['A', '4.2'],
    ['B', ''],
    ['A', '4.2'],
    ['A', '6.8'],
  ].map(([vehicleTypeCode, vehicleLength]) => ({ vehicleTypeCode, vehicleLength }))
  expect(groupVehicleTypeRelations(rows).map(row => row.vehicleLengthList)).toEqual([['4.2', '6.8'], []])
})

test.each([
  ['', '2'],
  ['1', '0'],
])('a company that allows "%s" keeps of the rounding 2: %s', async (value, kept) => {
  answer({ '/get-company-zero-rounding-method': { model: { value } } })
  expect(await resolveRepostZeroRounding('2')).toBe(kept)
})

test.each([
  ['钢材', '2'],
  ['钢', undefined],
])('only the very name counts: "%s" is the goods %s', async (name, id) => {
  // The longer name stands first, so a match by beginning would wrongly give id 1.
  const model = [
    { goodsName: '钢材废料', goodsNameId: '1' },
    { goodsName: '钢材', goodsNameId: '2' },
  ]
  answer({ '/query-available-Goods-list': { model } })
  expect((await findAvailableGoodsName(name))?.id).toBe(id)
})
