/*
 * Checks how taps change a vehicle selection, which options an offer leaves, and that a stored
 * requirement reads back as the same selection. The tests share one offer, in which each type
 * shows another case: discouraged, plainly fine, built only in a length that is too short, and
 * forbidden.
 */
import { expect, test } from 'vitest'
import { isTooShortFor, VEHICLE_LENGTH_SPECS } from './lengths'
import type { VehicleOffer } from './offer'
import { restoreSelection, toRequirement } from './requirement'
import { tapLength, tapType, typeOptions, UNLIMITED as ANY, withDefaults } from './selection'

const offer: VehicleOffer = {
  allowsUnlimited: true,
  lengths: ['2.7', '4.2', '5', '6.8', '13'].map(value => ({ value, isTooShort: value === '2.7' })),
  types: [
    { code: 'box', name: '厢式', lengths: ['4.2', '5.0', '6.8'], suitability: 'discouraged' },
    { code: 'high', name: '高栏', lengths: ['6.8', '13'], suitability: 'fine' },
    { code: 'van', name: '面包车', lengths: ['2.7'], suitability: 'fine' },
    { code: 'cold', name: '冷藏', lengths: ['6.8'], suitability: 'forbidden' },
  ],
}
const NOTHING = { lengths: [], types: [] }

test.each([
  [{ pricingUnit: '30', goodsTotalWeight: 70 }, '1.4 1.8 2.7 3.3'],
  [{ pricingUnit: '30', goodsTotalVolume: 250 }, '1.4 1.8 2.7 3.3 3.8'],
  [{ pricingUnit: '10', goodsTotalWeight: 700 }, ''],
])('ten of %j are too much for %j', (load, tooShort) => {
  const lengths = VEHICLE_LENGTH_SPECS.map(({ length }) => length)
  const found = lengths.filter(length => isTooShortFor({ ...load, pricingTotalQuantity: 10 }, length))
  expect(found.join(' ')).toBe(tooShort)
})

// With no length chosen, the van is out since its only length, 2.7, is too short. With '5', the
// box stays because its '5.0' is the same length.
test.each([
  [[], ['面包车', '冷藏']],
  [['5'], ['高栏', '面包车', '冷藏']],
  [[ANY], ['冷藏']],
])('with the lengths %j, %j are out', (lengths, out) => {
  const disabled = typeOptions(offer, lengths).filter(option => option.disabled)
  expect(disabled.map(({ label }) => label)).toEqual(out)
})

test('"any" stands alone, three is the most, and a type goes with its last length', () => {
  const three = { lengths: ['4.2', '5', '13'], types: ['box', 'high'] }
  expect(tapLength(offer, { lengths: [ANY], types: [ANY] }, '5')).toEqual({ lengths: ['5'], types: [ANY] })
  expect(tapLength(offer, three, ANY)).toEqual({ ...three, lengths: [ANY] })
  expect(tapLength(offer, three, '6.8')).toBe('最多只能选择3个车长')
  // Without 13 the high type has no chosen length left, as it is built in 6.8 and 13.
  expect(tapLength(offer, three, '13')).toEqual({ lengths: ['4.2', '5'], types: ['box'] })
  expect(tapType(three, ANY)).toEqual({ ...three, types: [ANY] })
  expect(tapType({ lengths: [ANY], types: ['box', 'high', 'van'] }, 'cold')).toBe('最多只能选择3个车型')
  expect(tapType(NOTHING, 'box')).toBe('请选择车长')
})

test('nothing chosen is unlimited only where that is allowed', () => {
  expect(withDefaults(offer, NOTHING)).toEqual({ lengths: [ANY], types: [ANY] })
  // The defaults are filled in here too, but `constrain` drops them as disabled.
  expect(withDefaults({ ...offer, allowsUnlimited: false }, NOTHING)).toEqual(NOTHING)
})

// prettier-ignore
test.each([
  [['4.2', '6.8'], ['high', 'box'], '长4.2/6.8 高栏/厢式 ', [['high', ['6.8']], ['box', ['4.2', '6.8']]]],
  [[ANY], ['box'], '不限车长 厢式 ', [['box', []]]],
  [['4.2', '6.8'], [ANY], '长4.2/6.8 不限车型 ', [[null, ['4.2', '6.8']]]],
  [[ANY], [ANY], '不限车长 不限车型 ', []],
])('%j with %j is stored as %j, and read back', (lengths, types, text, list) => {
  const stored = toRequirement(offer, { lengths, types })
  expect(stored.vehicleTypeLength).toBe(text)
  expect(stored.goodsVehicleRelList.map(one => [one.vehicleTypeCode, one.vehicleLength])).toEqual(list)
  // Any length with any type is stored as an empty list; `withDefaults` brings the type back.
  expect(withDefaults(offer, restoreSelection(offer, stored))).toEqual({ lengths, types })
})

test('a choice made for other goods loses what no longer suits, and discouraged types go last', () => {
  const stored = toRequirement(offer, { lengths: ['2.7', '6.8'], types: ['van', 'box', 'cold', 'high'] })
  // 2.7 is too short and takes the van with it, cold is forbidden, and the discouraged box moves
  // behind the high type.
  expect(restoreSelection(offer, stored)).toEqual({ lengths: ['6.8'], types: ['high', 'box'] })
})
