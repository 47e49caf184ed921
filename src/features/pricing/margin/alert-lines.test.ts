/*
 * Runs a table of alerts through explainFreightDiffRate and compares each line's text and rate as
 * one string, with an absent rate counting as nothing.
 */
import { expect, test } from 'vitest'
import { explainFreightDiffRate } from './alert-lines'

/**
 * The fixed rate 3 and the default 9 differ, so the number in the answer tells which branch was
 * taken.
 */
const regional = {
  isRegionalCompany: '10',
  isOpenDiffRateSwitch: '10',
  fixFreightDiffRate: 3,
  defaultRate: 9,
}
const withCost = { ...regional, hasCustomerCostDiffRate: '10', shipperCompanyName: '云栈' }

test.each([
  [regional, false, ['固定运费差价率3']],
  [regional, true, ['运费差价率9']],
  [{ ...regional, fixFreightDiffRate: 0 }, false, ['运费差价率9']],
  [{ ...regional, isNetworkFreightCompany: '10' }, false, ['运费差价率9']],
  [withCost, true, ['使用发货方【云栈】客户成本差价率']],
  [{ shortPourRate: 5, defaultRate: 9 }, false, ['1、运输距离小于-公里,费率5', '2、不满足时,费率9']],
  [{ lightTruckRate: 2, shortPourRate: 3.5 }, false, expect.arrayContaining(['3、两者都满足时,费率3.5'])],
  [{}, false, []],
])('%j, for the shipper of an order: %s', (alert, isForOrderShipper, lines) => {
  expect(explainFreightDiffRate(alert, isForOrderShipper).map(({ text, rate = '' }) => text + rate)).toEqual(
    lines,
  )
})
