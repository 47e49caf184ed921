/*
 * Changes a few fields of a blank form per case, runs one set of rules over it and compares the
 * complaint about a single field, where undefined means that the field passes. Licence terms and
 * ages depend on the current day, so the clock is fixed before each test and released after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { complaintsOf } from '@/utils/rules'
import { licenceRules } from '../papers/licence'
import { permitOfLicenceRules } from '../papers/permit'
import { blankForm } from './model'
import { administratorRules, legalPersonRules } from './rules'

// Months count from zero, so 2 is March. The hour is 15 so that a licence ending today is tested
// well after its midnight.
beforeEach(() => void vi.setSystemTime(new Date(2024, 2, 10, 15)))
afterEach(() => vi.useRealTimers())

const form = blankForm()

test.each([
  [{ validEndDate: '2024-03-10' }, undefined],
  [{ validEndDate: '2024-03-09' }, '企业营业执照已过期，请检查后重新提交'],
  [{ validEndDate: '' }, '请选择营业期限'],
  [{ isLongTerm: true }, undefined],
])('on 10 March, of a licence with %j: %s', (term, complaint) => {
  expect(complaintsOf(licenceRules, { ...form.licence, ...term }).validity).toBe(complaint)
})

// Digits 7 to 14 are the birthday: 20060310 turns 18 on the fixed day, 20060311 is one day short.
// 30 February 2010 doesn't exist and draws no complaint here.
test.each([
  ['320583200603100011', undefined],
  ['320583200603110011', '法定代表人须年满18周岁'],
  ['320583201002300011', undefined],
  ['320583060310001', '身份证号格式不正确'],
])('of the ID number %s: %s', (idCardNo, complaint) => {
  expect(complaintsOf(legalPersonRules, { ...form.legalPerson, idCardNo }).idCardNo).toBe(complaint)
})

// "Abc1234" also holds the run 1234, yet its length of 7 is reported, so the order of the rules
// counts. Falling runs such as "cba" and "321" are allowed.
test.each([
  ['Abc1234', '密码长度需为8-16位'],
  ['truck2468', '密码至少包含大小写字母、数字'],
  ['Truck2345', '密码不能包含连续字母或数字'],
  ['T1uckxyz', '密码不能包含连续字母或数字'],
  ['Tcba3211', undefined],
])('of the password %s: %s', (adminPassword, complaint) => {
  expect(complaintsOf(administratorRules, { ...form.administrator, adminPassword }).adminPassword).toBe(
    complaint,
  )
})

// Full-width brackets and letters count as their half-width forms; another city in the name
// doesn't fit.
test.each([
  ['云栈（苏州）ＡＢ公司', true],
  ['云栈(无锡)AB公司', false],
])('a permit for %s fits the licence of 云栈(苏州)AB公司: %s', (licenseName, fits) => {
  const licence = { ...form.licence, companyName: '云栈(苏州)AB公司' }
  const complaints = complaintsOf(permitOfLicenceRules, {
    ...form,
    licence,
    permit: { ...form.permit, licenseName },
  })
  expect(!complaints.licenseName).toBe(fits)
})
