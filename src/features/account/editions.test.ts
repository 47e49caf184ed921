/*
 * Pins down which edition lists count as professional, and how companies of type '5' split into
 * TMS-only and upgrading ones, depending on whether '70' is listed.
 */
import { expect, test } from 'vitest'
import { isProfessionalEdition, isTmsCompanyUpgrading, isTmsOnlyCompany } from './editions'

// '40' is none of the three limited editions, so it passes, as do an empty and a missing list.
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

test.each([
  [{ companyType: '5', carryCooperatoryTypeList: ['60'] }, true, false],
  [{ companyType: '5', carryCooperatoryTypeList: ['60', '70'] }, false, true],
  [{ companyType: '5' }, true, false],
  [{ companyType: '1', carryCooperatoryTypeList: ['70'] }, false, false],
])('%j has only the TMS edition: %j, is upgrading from it: %j', (company, only, upgrading) => {
  expect([isTmsOnlyCompany(company), isTmsCompanyUpgrading(company)]).toEqual([only, upgrading])
})
