/*
 * Exercises the shared draft through its public functions, and plays the other tabs of the browser
 * by writing to `storage` directly. Such writes bypass the copy that the draft module keeps for
 * this tab, so the two can differ as they do between real tabs. Traces decide which of the two is
 * read. The account and the company are mocks that a test can switch midway.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/kit/storage'
import { accountKey } from '@/store/account-key'
import { createDefaultPublishForm } from '../form/new-form'
import { normalizePublishForm } from '../form/normalize'
import {
  clearShipmentDraft,
  detachDraft,
  getShipmentDraft,
  giveBackDraft,
  saveShipmentDraft,
} from './shipment-draft'

/**
 * Vitest lifts `vi.mock` above the imports, so the object its factory uses has to be lifted too.
 */
const user = vi.hoisted(() => ({ companyModel: { companyId: '' } }))
vi.mock('@/store/user', () => ({ useUserStore: () => user }))
vi.mock('@/store/account-key')

beforeEach(() => {
  setActivePinia(createPinia())
  user.companyModel.companyId = '1'
  vi.mocked(accountKey).mockReturnValue('ann')
  // Comes after the account and company are set, since it clears the draft of those. It also makes
  // the module forget this tab's own copy, which would otherwise last into the next test.
  clearShipmentDraft()
})

test('places are merged and cut, goods are replaced, and the next draft knows nothing of it', () => {
  saveShipmentDraft('shippingInfo', { sendAddrShortName: '港'.repeat(30) })
  saveShipmentDraft('shippingInfo', { receiveAddrDetail: '北仑' })
  saveShipmentDraft('goodsItemInfo', { goodsName: '煤', packType: '1' })
  // `packType` is lost because the second goods section replaces the first whole, while the
  // receiving address joins the name saved before it.
  expect(saveShipmentDraft('goodsItemInfo', { goodsName: '钢' })).toMatchObject({
    shippingInfo: { sendAddrShortName: '港'.repeat(20), receiveAddrDetail: '北仑' },
    goodsItemInfo: { goodsName: '钢', packType: '' },
  })
  clearShipmentDraft()
  // Fails if drafts share one default object that an earlier save has written to.
  expect(saveShipmentDraft('alias', 'A')?.shippingInfo.receiveAddrDetail).toBe('')
})

test('a draft is shown to no other account, waits for its own, and needs a company', () => {
  saveShipmentDraft('alias', 'A')
  vi.mocked(accountKey).mockReturnValue('bob')
  expect(getShipmentDraft()).toBeNull()
  saveShipmentDraft('alias', 'B')
  vi.mocked(accountKey).mockReturnValue('ann')
  // The tab's copy now belongs to bob, so ann's draft is read from storage.
  expect(getShipmentDraft()?.alias).toBe('A')
  user.companyModel.companyId = ''
  expect(saveShipmentDraft('alias', 'B')).toBeNull()
})

test('what another tab of the browser drafts or publishes leaves that of this one alone', () => {
  const key = 'ship-ment-data-1'
  const other = { ann: { ...createDefaultPublishForm(), alias: 'theirs' } }
  saveShipmentDraft('alias', 'ours')
  const { traceGoodsId } = getShipmentDraft()!
  // Another trace under the same account: the tab's copy now wins over what is stored.
  storage.set(key, other)
  expect(saveShipmentDraft('customerName', 'C')).toMatchObject({ alias: 'ours', customerName: 'C' })
  storage.remove(key)
  expect(getShipmentDraft()?.alias).toBe('ours')

  storage.set(key, other)
  clearShipmentDraft()
  // Clearing removes the stored draft only if it has the trace that this tab reads; here it is the
  // other tab's, so it stays.
  expect([getShipmentDraft(), storage.get(key)]).toEqual([null, other])

  saveShipmentDraft('all', { ...createDefaultPublishForm(), traceGoodsId })
  // While a stored draft has this tab's trace it is read without a look at the sent list, so it
  // has to go first.
  storage.remove(key)
  storage.set('ship-ment-sent-1', { ann: ['later', traceGoodsId] })
  expect(getShipmentDraft()).toBeNull()
})

test.each([
  ['another shipment', { traceGoodsId: 'U' }, '100'],
  ['a newer state of the same', {}, '125'],
])(
  'after a look at saved goods, a tab goes on with its own draft though another tab has stored %s',
  (_, theirs, price) => {
    const priced = (unitPrice: string) => {
      const form = { ...createDefaultPublishForm(), traceGoodsId: 'T' }
      form.settlementInfo.unitPrice = unitPrice
      return form
    }
    const before = saveShipmentDraft('all', priced('100'))
    saveShipmentDraft('all', { ...priced('46'), traceGoodsId: 'S', goodsId: 'G' })
    const other = { ann: { ...priced('125'), ...theirs } }
    storage.set('ship-ment-data-1', other)
    // The tab's copy is still S, so what is stored, T or U, is not overwritten. The copy then
    // becomes T at 100. Stored U differs from it, and 100 is read; stored T matches it, and its
    // 125 is read.
    giveBackDraft(before)
    expect(getShipmentDraft()).toMatchObject({ traceGoodsId: 'T', settlementInfo: { unitPrice: price } })
    expect(storage.get('ship-ment-data-1')).toEqual(other)
  },
)

test('what is left of cancelled goods is another shipment', () => {
  const form = { ...createDefaultPublishForm(), goodsId: 'G', alias: 'A' }
  saveShipmentDraft('all', form)
  detachDraft('other')
  expect(getShipmentDraft()).toMatchObject({ goodsId: 'G', traceGoodsId: form.traceGoodsId })
  const attach = detachDraft('G')!
  saveShipmentDraft('customerName', 'C')
  // The way back changes only the two ids in the present draft, so the customer name entered
  // meanwhile survives.
  attach()
  expect(getShipmentDraft()).toMatchObject({
    goodsId: 'G',
    traceGoodsId: form.traceGoodsId,
    customerName: 'C',
  })
  detachDraft('G')
  const left = getShipmentDraft()!
  expect([left.alias, left.goodsId, left.traceGoodsId === form.traceGoodsId]).toEqual(['A', undefined, false])
})

// The value is cleared only if goods were known before and the guarantee goes by value, which an
// empty type also means. So row three keeps 500 for want of old goods, and row four because of
// type 10.
test.each([
  ['1', '20', ''],
  ['1', '', ''],
  ['', '20', '500'],
  ['1', '10', '500'],
])('other goods after %j leave a guarantee of type %j the value %j', (goodsNameId, guaranteeType, left) => {
  const form = createDefaultPublishForm()
  form.goodsItemInfo.goodsNameId = goodsNameId
  saveShipmentDraft('all', {
    ...form,
    insuranceEntity: { buyGuarantee: '1', guaranteeType, unitValue: '500' },
  })
  expect(saveShipmentDraft('goodsItemInfo', { goodsNameId: '2' })?.insuranceEntity?.unitValue).toBe(left)
})

// Codes may come from storage as a number or as text: 20 becomes "20" for the capacity type, but
// "10" becomes 10 for the invoice type.
test('a stored form gets what it lacks, and each code its one type', () => {
  const stored = {
    goodsId: 'G',
    publishMainBodyType: 20,
    vehicleTypeLength: null,
    settlementInfo: { invoiceType: '10' },
  }
  expect(normalizePublishForm(stored)).toMatchObject({
    goodsId: 'G',
    publishMainBodyType: '20',
    vehicleTypeLength: '',
    settlementInfo: { invoiceType: 10, lossDeductible: { deductibleType: '0' } },
  })
})
