/*
 * Checks which parts of a waybill's form are locked for a given status and payment, and when its
 * settlement is.
 */
import { expect, test } from 'vitest'
import { getWaybillEditLocks, isSettlementLocked } from './edit-locks'

test.each([
  ['100', 10, ''],
  ['120', 10, 'sendForm capacityInfo'],
  ['316', 10, 'goodsInfo sendForm capacityInfo'],
  ['100', '30', 'baseInfo transportInfo settlementInfo'],
  ['540', 10, 'all goodsInfo sendForm capacityInfo baseInfo transportInfo settlementInfo'],
])('status %s with payment %s locks: %s', (waybillStatus, freightPaymentStatus, locked) => {
  // The names of the locked parts are joined in the order in which `getWaybillEditLocks` builds
  // its object, so the expected texts must list them in that order too.
  const locks = Object.entries(getWaybillEditLocks({ waybillStatus, freightPaymentStatus }))
  expect(locks.flatMap(([part, isLocked]) => (isLocked ? part : [])).join(' ')).toBe(locked)
})

test.each([
  [{ isEdit: false, customerStmtNo: 'DZ1' }, false],
  [{ isEdit: true, customerStmtNo: 'DZ1' }, true],
  [{ isEdit: true, customerStmtNo: ' ', waybillStmtStatus: 0 }, false],
  [{ isEdit: true, waybillStmtStatus: '2' }, true],
])('the settlement of %o is locked: %s', (form, isLocked) => {
  expect(isSettlementLocked(form)).toBe(isLocked)
})
