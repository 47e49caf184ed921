import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { newAddress } from '@/features/places/address/address'
import { getShipmentDraft } from '../draft/shipment-draft'
import type { Opening } from './opening'
import { writeStoredSide } from './stored-side'

vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))
vi.mock('@/store/account-key', () => ({ accountKey: () => 'ann' }))

beforeEach(() => setActivePinia(createPinia()))

test.each<[string, Partial<Opening>, string, string]>([
  ['a place without a row for its unit', {}, '', ''],
  ['an entry of the address book', {}, '8', '宁波甬潮能源'],
  ['a place whose unit shows', { hasUnit: true }, '', '宁波甬潮能源'],
  ['the place of an order', { isLocked: true }, '', '宁波甬潮能源'],
  ['any place on the simple form', { scene: 'simple' }, '8', ''],
])('%s is stored with its own unit only', (_, opening, id, unitName) => {
  const address = newAddress({ id, detail: '北仑', unitId: '3', unitName: '宁波甬潮能源' })
  writeStoredSide({ side: 'load', scene: 'professional', ...opening } as Opening, address, false)
  expect(getShipmentDraft()?.shippingInfo.sendLocInstName).toBe(unitName)
})
