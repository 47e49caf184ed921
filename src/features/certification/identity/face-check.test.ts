/*
 * Stores a started check and a result, then asks for the passed check of ID number 3205. Only a
 * whole record of that person together with a success counts.
 */
import { expect, test } from 'vitest'
import { storage } from '@/kit/storage'
import { takePassedFaceVerification } from './face-check'

const STARTED = { userId: '7', name: '赵云川', idcard: '3205', phone: '138', serialNumber: '1' }

test.each([
  ['this person’s check has passed', STARTED, 'success', true],
  ['it was abandoned', STARTED, undefined, false],
  ['some other flow’s check has passed', undefined, 'success', false],
  ['another person’s has', { ...STARTED, idcard: '1101' }, 'success', false],
  ['the phone number is lost', { ...STARTED, phone: '' }, 'success', false],
])('when %s', (_, started, result, counts) => {
  storage.set('face_verify_delegation_cache', started)
  storage.set('live_cert_result', result)
  expect(Boolean(takePassedFaceVerification('3205'))).toBe(counts)
  // The first call has removed the record, whatever its answer was, so one check can't serve
  // twice.
  expect(takePassedFaceVerification('3205')).toBeUndefined()
})
