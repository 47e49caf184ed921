/*
 * Checks which ends readChangedEnds finds for request types 20, 30 and 50.
 */
import { expect, test } from 'vitest'
import { readChangedEnds } from './change-record'

// The rows also cover both key styles, a numeric id that becomes text, a bracketed label that is
// cut off, and a destination that mustn't borrow the origin's name.
test.each([
  [
    20,
    { changeAfterFieldId: 7, changeAfterFieldShortValue: '[目的地] : 北仓' },
    undefined,
    { id: '7', name: '北仓' },
  ],
  [
    30,
    { change_after_field_id: '7', change_after_field_short_value: '南仓' },
    { id: '7', name: '南仓' },
    undefined,
  ],
  [
    50,
    { change_after_start_field_id: '7', changeAfterEndFieldId: '8', change_after_field_short_value: '南仓' },
    { id: '7', name: '南仓' },
    { id: '8', name: '' },
  ],
])('a request of type %i names its ends', (auditType, told, origin, destination) => {
  expect(readChangedEnds({ auditType, changeValue: JSON.stringify(told) })).toEqual({ origin, destination })
})
