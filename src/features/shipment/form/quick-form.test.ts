/*
 * Checks what `toQuickPublishForm` keeps, overwrites and empties when the simple form takes over
 * another form. `toMatchObject` compares just the listed fields, so others may change without
 * failing a test.
 */
import { expect, test } from 'vitest'
import { sampleForm } from '../submit/sample-form'
import { toQuickPublishForm } from './quick-form'

test('an invoiced draft of another template keeps its places and price, and loses what the simple form cannot show', () => {
  const draft = sampleForm({
    tmplType: '30',
    customerName: '宝钢',
    rptnoPhone: '13900000001',
    goodsItemInfo: { pricingUnit: '30' },
    shippingInfo: { resvPublishTime: '261230 080000', unloadStime: '', unloadEtime: '' },
    settlementInfo: { enquiryType: '10', enquiryRange: '20', entrustType: 20 },
  })
  // The goods are counted in unit '30', the vehicle, so quantity and price survive. The empty
  // unloading times stay empty, because defaults are filled in for loading times only.
  expect(toQuickPublishForm(draft, 'enterprise')).toMatchObject({
    tmplType: '50',
    customerName: '',
    rptnoPhone: '',
    goodsItemInfo: { pricingUnit: '30', pricingTotalQuantity: 30 },
    shippingInfo: { ...draft.shippingInfo, resvPublishTime: '' },
    settlementInfo: {
      invoiceType: 10,
      enquiryType: '20',
      enquiryRange: '10',
      entrustType: 10,
      unitPrice: '100',
      settlementPeriod: '',
    },
  })
  // The conversion works on a deep copy, so the caller's draft keeps its template.
  expect(draft.tmplType).toBe('30')
})

test('200 tonnes at 46 yuan are no 200 vehicles at 46 yuan', () => {
  const draft = sampleForm({
    goodsItemInfo: {
      pricingUnit: '10',
      pricingTotalQuantity: 200,
      remainQuantity: 200,
      goodsTotalWeight: 200,
    },
    settlementInfo: { unitPrice: '46' },
  })
  // Unit '10' isn't the vehicle, so count, remainder and price are emptied; the weight of 200
  // still holds.
  expect(toQuickPublishForm(draft, 'enterprise')).toMatchObject({
    goodsItemInfo: { pricingUnit: '30', pricingTotalQuantity: 0, remainQuantity: 0, goodsTotalWeight: 200 },
    settlementInfo: { unitPrice: '' },
  })
})

// Offline payment, '20', survives only for an enterprise that chose it.
test.each([
  ['enterprise', '', '10'],
  ['enterprise', '20', '20'],
  ['personal', '20', '10'],
] as const)(
  'a shipper of kind %s who has chosen the payment "%s" pays by %s',
  (kind, freightPaymentMethod, sent) => {
    const form = toQuickPublishForm(sampleForm({ settlementInfo: { freightPaymentMethod } }), kind)
    expect(form.settlementInfo.freightPaymentMethod).toBe(sent)
  },
)
