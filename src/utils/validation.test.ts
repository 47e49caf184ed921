/*
 * Tries the patterns on texts to accept and to refuse, one test for each text, then checks the two
 * validators by what they return and by the toast they show.
 */
import { expect, test, vi } from 'vitest'
import { toast } from '@/kit/toast'
import { VALIDATION_PATTERNS, validatePhoneWithToast, validateSmsCodeWithToast } from './validation'

// Without a factory, Vitest puts mocks in place of the module's functions, so toast.show draws
// nothing and records its arguments.
vi.mock('@/kit/toast')

const accepted = {
  phone: ['13000000000', '18912345678', '19300000000', '19900000000'],
  idNumber: ['110101199002311234', '11010119900101123x'],
  isEmail: ['A.b-c+d@mail.example.CN', "o'neil@a-b.co"],
  loginPassword: ['Abcx0123', 'abc1245!', 'ABC-def-GHI-1', `aA1<>@'"`, 'aBcD1357'],
}
/**
 * "Aaaa1357" fails for its tripled "a", and "Abx!9876" for a run that goes backwards.
 */
const refused = {
  phone: ['19400000000', '12000000000', '1300000000', '130000000000', '+8613000000000', '13000000000 '],
  idNumber: ['110101199013011234', '110101199001321234', '010101199001011234', '110101900101123'],
  isEmail: ['a@b.c', 'a..b@c.com', 'a@-b.com', 'a@b-.com', 'a@com', '张@b.com'],
  loginPassword: [
    'Abc1357',
    'Abc1357Abc1357Abc',
    'abcx1357',
    'ABCX!!..',
    'Aaaa1357',
    'Abcd!wxyz1',
    'A!zyxw13',
    'Abx!1234',
    'Abx!9876',
    'Abx 1357',
    'Abx_1357',
  ],
}

const cases = (table: Record<string, string[]>) =>
  Object.entries(table).flatMap(([name, texts]) => texts.map(text => [name, text] as const))

test.each(cases(accepted))('%s accepts %j', (name, text) => {
  expect(VALIDATION_PATTERNS[name as keyof typeof accepted].test(text)).toBe(true)
})
test.each(cases(refused))('%s refuses %j', (name, text) => {
  expect(VALIDATION_PATTERNS[name as keyof typeof accepted].test(text)).toBe(false)
})

test.each([
  [validatePhoneWithToast, '', '请先输入手机号'],
  [validatePhoneWithToast, '13000000000 ', '手机号格式不正确'],
  [validatePhoneWithToast, '13000000000', undefined],
  [validateSmsCodeWithToast, '', '请先输入验证码'],
  [validateSmsCodeWithToast, '12345', '验证码格式不正确'],
  [validateSmsCodeWithToast, 'abcdef', undefined],
])('%o of %j complains %j', (validate, text, complaint) => {
  // Calls of earlier rows stay in the mock: without this, the row that expects no toast would find
  // the complaint of the row before.
  vi.mocked(toast.show).mockClear()
  expect(validate(text)).toBe(!complaint)
  expect(vi.mocked(toast.show).mock.lastCall?.[0]).toBe(complaint)
})
