/*
 * Checks the bounds of a card's validity and the way of a record through the form, from the
 * server's fields to the submission.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { getValidityState } from '@/features/certification/papers/validity'
import { asMemberId, fieldsOfPhoto, toForm, toSubmission } from './identity-record'

// The last day still counts as expiring, and so does the thirtieth before it.
test.each([
  [-1, 'expired'],
  [0, 'expiring'],
  [30, 'expiring'],
  [31, 'valid'],
])('a card that ends in %i days is %s', (days, state) => {
  expect(getValidityState(dayjs().add(days, 'day').format('YYYY-MM-DD'))).toBe(state)
})

test('a card for life goes without a deadline, and what the server sent goes back', () => {
  const stored = { idCardDeadline: '20300105', longTermEffective: 'false', telephone: '138' }
  expect(toForm(stored)).toMatchObject({ idCardDeadline: '2030-01-05', longTermEffective: false })
  expect(toForm({ idCardDeadline: '长期' })).toMatchObject({ idCardDeadline: '', longTermEffective: true })

  // The stored card has a deadline, but the photo of its back says it is for life, so the photo
  // must win.
  const form = {
    ...toForm(stored),
    ...fieldsOfPhoto('back', { ossKey: 'k', fileUrl: 'u' }, { longTermValid: 'true' }),
  }
  expect(toSubmission(form, form, { front: false, back: true })).toMatchObject({
    idCardDeadline: undefined,
    longTermEffective: true,
    telephone: '138',
  })
})

test('a member id is a number only while that keeps its digits', () => {
  // The second id has 19 digits, beyond what a number holds exactly, and stays text.
  expect(['710005', '1234567890123456789'].map(asMemberId)).toEqual([710005, '1234567890123456789'])
})
