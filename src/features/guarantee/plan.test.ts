/*
 * Runs planGuarantee on two made-up products and checks which insurer, level, buyer and insured
 * come out. Their limits overlap at level 1 and leave a gap at level 2. The plan helper fills in
 * offer and shipment, so a test states just what differs.
 */
import { expect, test } from 'vitest'
import type { GuaranteeProduct } from '@/api/guarantee/guarantee'
import { DRIVER_GUARANTEE_PRODUCT_ID, INSURER_A_PRODUCT_ID, INSURER_B_PRODUCT_ID } from './codes'
import { chargeOf } from './entity'
import type { InsuredShipment, Offer } from './offer'
import { planGuarantee, type Wishes } from './plan'

/**
 * Level 1 takes 30,000 to 500,000 yuan, level 2 takes 40,000 to 1,000,050, but the band of level 2
 * holds values from 60,000 on.
 */
const A: GuaranteeProduct = {
  productId: INSURER_A_PRODUCT_ID,
  buyerTypeList: ['2', '1'],
  supportInsuranceType: ['1', '2'],
  valueConfigList: [
    { coverageLevel: 1, minInsuredAmount: 30_000, singleLimit: 50 },
    { coverageLevel: '2', valueMin: 60_000, minInsuredAmount: 40_000, singleLimit: 100.005 },
  ],
  quotaConfigList: [{ guaranteeAmountList: [20, 50] }],
}
const B: GuaranteeProduct = {
  productId: INSURER_B_PRODUCT_ID,
  valueConfigList: [{ coverageLevel: 1, minInsuredAmount: 1000, singleLimit: 3.5 }],
}
const SHIPMENT = { companyName: '货主', mainBodyName: '主体' }

const plan = (wishes: Wishes, offer: Partial<Offer> = {}, more: Partial<InsuredShipment> = {}) =>
  planGuarantee(wishes, { products: [A, B], ...offer }, { ...SHIPMENT, ...more } as InsuredShipment)!

test.each([
  ['32000', '1', B, '1', '主体'],
  ['35000.01', '1', A, '1', '货主'],
  ['50000', '2', A, '1', '货主'],
  ['1000050', '2', A, '2', '货主'],
])(
  '%s at level %s finds its insurer, level and insured',
  (unitValue, wished, product, coverageLevel, insuredName) => {
    // 50,000 at level 2 is within A's limits but below that band's 60,000, so it is priced at
    // level 1.
    const found = plan({ unitValue, coverageLevel: wished })
    expect(found).toMatchObject({ productId: product.productId, insuredName, byValue: { coverageLevel } })
    expect(found.byValue?.valueError).toBeUndefined()
  },
)

// With no level wished, level 2 applies. 37,000 is inside the range shown, yet falls between B's
// 35,000 and A's 40,000.
test.each([
  ['0', '请输入每车保多少元'],
  ['999', '投保限额为[1000, 1000050]，小数点后最多2位'],
  ['37000', '投保限额为[1000, 1000050]，小数点后最多2位'],
  ['1000050.01', '投保限额为[1000, 1000050]，小数点后最多2位'],
])('no insurer takes %s', (unitValue, error) => expect(plan({ unitValue }).byValue?.valueError).toBe(error))

test('the offer overrules a wish that it can’t grant', () => {
  const wishes = { buyerType: '10', guaranteeType: '10', quota: '30' }
  // 30 isn't among the listed 20 and 50, so the first is taken.
  expect(plan(wishes).byQuota?.quota).toBe('20')
  expect(chargeOf(plan(wishes))).toBeUndefined()
  expect(plan(wishes, { isCompulsory: true }).guaranteeType).toBe('20')

  // With the driver as sole buyer, the wish for cover by value gives way to the default quota of
  // 10.
  const drivers = plan({ ...wishes, guaranteeType: '20' }, { products: [{ ...A, buyerTypeList: ['20'] }] })
  expect(drivers).toMatchObject({ productId: DRIVER_GUARANTEE_PRODUCT_ID, byQuota: { quota: '10' } })
  expect(chargeOf(drivers)).toBe(20)
})

test('for a waybill without a main body the user names the insured', () => {
  // B normally insures the main body; a supplement without one falls back on the wish.
  const found = plan(
    { unitValue: '32000', insuredName: '收货方' },
    { isSupplement: true },
    { mainBodyName: '' },
  )
  expect(found).toMatchObject({ productId: B.productId, insuresMainBody: false, insuredName: '收货方' })
})
