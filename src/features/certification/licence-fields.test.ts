/*
 * Checks by tables how an end date, a company's editions and a recognised permit number are
 * judged. Only the end dates depend on the clock, which is set in their test and released after
 * each one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { getValidityState, normalizeLicenseDigits } from './licence-fields'
import { isProfessionalEdition, isTmsCompanyUpgrading, isTmsOnlyCompany } from '@/features/account/editions'

afterEach(() => vi.useRealTimers())

// The last day itself still counts as expiring, not expired. From 10 March, 31 days lead to 10
// April, the first day that is plainly valid.
test.each([
  ['2024-03-09', 'expired'],
  ['2024-03-10', 'expiring'],
  ['2024-04-09', 'expiring'],
  ['2024-04-10', 'valid'],
  ['', 'valid'],
])('on 10 March a licence until %j is %s', (endDate, state) => {
  vi.setSystemTime(new Date(2024, 2, 10, 15))
  expect(getValidityState(endDate)).toBe(state)
})

// An empty or missing list counts as professional, and one fitting edition beside "60" is enough.
test.each([
  [['60', '70'], true],
  [['60'], false],
  [['30'], false],
  [['90'], false],
  [['40'], true],
  [[], true],
  [undefined, true],
])('a company with the editions %j is professional: %j', (types, professional) => {
  expect(isProfessionalEdition(types)).toBe(professional)
})

// For type "5", a missing list means the TMS edition alone; type "1" is neither, even with "70".
test.each([
  [{ companyType: '5', carryCooperatoryTypeList: ['60'] }, true, false],
  [{ companyType: '5', carryCooperatoryTypeList: ['60', '70'] }, false, true],
  [{ companyType: '5' }, true, false],
  [{ companyType: '1', carryCooperatoryTypeList: ['70'] }, false, false],
])('%j has only the TMS edition: %j, is upgrading from it: %j', (company, only, upgrading) => {
  expect([isTmsOnlyCompany(company), isTmsCompanyUpgrading(company)]).toEqual([only, upgrading])
})

test('a permit number keeps its digits, full-width ones too', () => {
  // ２ and ３ are turned into plain digits before all other characters are dropped; ④ isn't in the
  // range ０ to ９ and goes with them.
  expect(normalizeLicenseDigits('许可证 １2３a④4号')).toBe('1234')
})
