/*
 * Checks the labels and values of the rows for one guarantee by value and one driver's product.
 */
import { expect, test } from 'vitest'
import { buildGuaranteeInfoRows } from './info-rows'

test('a rate in ten-thousandths is shown as an exact percentage', () => {
  expect(buildGuaranteeInfoRows({ guaranteeType: '20', unitServiceFee: 0.7 }, 'shipment')).toContainEqual({
    label: '保障服务费率(万分之0.7)',
    value: '0.007%',
  })
})

test("the driver's product names neither its type nor who is insured", () => {
  // Without a guaranteeType the rows are those of a fixed quota.
  const rows = buildGuaranteeInfoRows({ productId: '1600000000000000001', quota: 50 }, 'history-detail')
  expect(rows.map(({ label }) => label)).toEqual([
    '保险公司',
    '货物保障服务购买方',
    '保障额度',
    '单车货物保障服务金额',
  ])
})
