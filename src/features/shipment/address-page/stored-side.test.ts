/*
 * Checks when writeStoredSide keeps a place's unit and when it blanks it. Each row gives parts of
 * the opening, the changes entered, the unit name expected and, if needed, how the stored place
 * differed beforehand.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { newAddress, type Address } from '@/features/places/address/address'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { spellSide } from '../places/sides'
import type { Opening } from './opening'
import { writeStoredSide } from './stored-side'

vi.mock('@/store/user', () => ({ useUserStore: () => ({ companyModel: { companyId: '1' } }) }))
vi.mock('@/store/account-key', () => ({ accountKey: () => 'ann' }))

beforeEach(() => setActivePinia(createPinia()))

const UNIT = '宁波甬潮能源'
const CLASSIC = { scene: 'classic', isClassic: true } as const

// In the row with another name, 煤码头 has to be stored first, because an empty stored name is taken
// to match any new one.
test.each<[string, Partial<Opening>, Partial<Address>, string, Partial<Address>?]>([
  ['a place without a row for its unit', {}, {}, ''],
  ['an entry of the address book', {}, { id: '8' }, UNIT],
  ['a place whose unit shows', { hasUnit: true }, {}, UNIT],
  ['the place of an order', { isLocked: true }, {}, UNIT],
  ['any place on the simple form', { scene: 'simple' }, { id: '8' }, ''],
  ['a classic form’s place with another contact', CLASSIC, { contact: '周立群' }, UNIT],
  ['one whose region is filled in late', CLASSIC, {}, UNIT, { cityName: '', areaName: '' }],
  ['one with another detail', CLASSIC, { detail: '崇贤' }, ''],
  [
    'one with another name on the same street',
    CLASSIC,
    { shortName: '集装箱堆场' },
    '',
    { shortName: '煤码头' },
  ],
  ['one in another district', CLASSIC, { areaName: '镇海区' }, ''],
  ['the place of an order on a classic form', { ...CLASSIC, isLocked: true }, { detail: '崇贤' }, UNIT],
])('%s is stored with its own unit only', (_, opening, entered, unitName, before) => {
  const place = { detail: '北仑', cityName: '宁波市', areaName: '北仑区', unitId: '3', unitName: UNIT }
  // The classic rows need a stored place to compare with; the newer forms go by the scene, hasUnit
  // and the id.
  saveShipmentDraft('shippingInfo', spellSide('load', newAddress({ ...place, ...before })))
  const address = newAddress({ ...place, ...entered })
  // No row sets mayKeepInBook, so the last argument has no influence on what is stored.
  writeStoredSide({ side: 'load', scene: 'professional', ...opening } as Opening, address, false)
  expect(getShipmentDraft()?.shippingInfo.sendLocInstName).toBe(unitName)
})
