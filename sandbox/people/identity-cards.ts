/*
 * Makes up a person's identity card and checks card numbers, both by one weighted sum over the
 * first 17 digits.
 */
import type { Person } from './people'

const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/**
 * For 32058319880612001 the sum is 299, and 299 % 11 = 2 picks X.
 */
const checkDigit = (digits: string) =>
  '10X98765432'[WEIGHTS.reduce((sum, weight, place) => sum + weight * Number(digits[place]), 0) % 11]

/**
 * Upper case lets a number that ends in x pass.
 */
export const isIssuedNumber = (number: string) => checkDigit(number) === number.slice(17).toUpperCase()

/** The card in a person's pocket, whether the platform has seen it or not. */
export function identityCardOf(person: Person) {
  const digits = `32058319880612${person.userId.slice(-3)}`
  const year = new Date().getFullYear()
  return {
    name: person.name || '唐雨桐',
    number: digits + checkDigit(digits),
    sex: Number(digits.at(-1)) % 2 ? '男' : '女',
    nation: '汉',
    birthday: '19880612',
    address: '江苏省昆山市玉山镇前进西路168号',
    authority: '昆山市公安局',
    validFrom: `${year - 8}0315`,
    validUntil: `${year + 12}0315`,
  }
}
