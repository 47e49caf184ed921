/*
 * Pins how much of an identity or phone number stays readable.
 */
import { expect, test } from 'vitest'
import { maskIdNumber, maskMobile, maskPhoneNumber } from './masking'

// Of 18 characters, 4 + 4 kept leave ten stars; seven are fewer than 4 + 4, so they stay.
test.each([
  [maskIdNumber('110101199001011234'), '1101**********1234'],
  [maskIdNumber('110101199001011234', 6, 3), '110101*********234'],
  [maskIdNumber('1234567'), '1234567'],
  [maskIdNumber(undefined), undefined],
  [maskMobile('13800001234'), '138****1234'],
  [maskPhoneNumber('13800001234'), '138****1234'],
  [maskPhoneNumber('010-12345'), '****'],
  [maskPhoneNumber(undefined), '****'],
])('%j', (masked, expected) => {
  expect(masked).toBe(expected)
})
