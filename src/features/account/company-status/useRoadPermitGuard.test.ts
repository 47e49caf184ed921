/*
 * Checks which permit codes yield a refusal, and with which state in its text.
 */
import { expect, test } from 'vitest'
import { explainRoadPermit } from './useRoadPermitGuard'

const controlled = { qualificationExpireControlSwitch: '20' }

test.each([
  [{ ...controlled, roadTransportStatus: '6' }, '已过期'],
  [{ ...controlled, roadTransportStatus: '1', roadTransportExpireSubmitFlag: 1 }, '审核中'],
  [{ ...controlled, roadTransportStatus: '2', roadTransportExpireSubmitFlag: '1' }, '审核不通过'],
  [{ roadTransportSpecialFlag: '1' }, '不可用'],
  [null, '不可用'],
  [{ ...controlled, roadTransportStatus: '1' }, undefined],
  [{ roadTransportStatus: '6' }, undefined],
])('a permit like %j is %s', (status, state) => {
  // Captures what stands between 许可证 and the next comma: '6' under switch '20' gives 许可证已过期，,
  // hence 已过期. No refusal stays undefined.
  expect(explainRoadPermit(status)?.match(/许可证(.+?)，/)?.[1]).toBe(state)
})
