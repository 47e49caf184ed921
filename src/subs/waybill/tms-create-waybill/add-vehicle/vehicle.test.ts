/*
 * Runs vehicleComplaint over plates of both kinds; colour and type are filled in, so that only the
 * plate can cause a complaint.
 */
import { expect, test } from 'vitest'
import { vehicleComplaint } from './vehicle'

test.each([
  ['苏E8K216', false, undefined],
  ['苏e52718D', false, undefined],
  ['苏88K216', false, '车牌号码格式有误'],
  ['苏E6215挂', false, '车牌号码格式有误'],
  ['苏E6215挂', true, undefined],
  ['苏E62155挂', true, '挂车牌号格式有误'],
])('%s, for a trailer %s: %s', (plateNo, isTrailer, complaint) => {
  expect(vehicleComplaint({ plateNo, isTrailer, plateColor: '2', carType: '1' })).toBe(complaint)
})
