/*
 * Checks in two tables which entries of a waybill's history are open to correction: tracking nodes
 * by status, carrier, report status and pool status, then loading and unloading operations by the
 * status they led to. Each row lists the inputs and ends with the expected answer. `waybill`
 * supplies invoice type 20 and status 420 unless a row overrides them.
 */
import { expect, test } from 'vitest'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { canEditMultiLoadNode, canEditTrackingNode } from './allowed'

const waybill = (more: Partial<WaybillDetail>) =>
  ({ invoiceType: 20, waybillStatus: '420', ...more }) as WaybillDetail

test.each([
  ['410', {}, undefined, true],
  ['410', { isCarrier: false }, undefined, false],
  ['416', {}, '300', false],
  ['500', { reportStatus: 10 }, '340', true],
  ['500', { accountInfoDTO: { reportStatus: 20 } }, '340', false],
  ['500', {}, '400', false],
  ['500', {}, undefined, false],
])('node %s of %o, in the pool at %s, is open: %s', (waybillStatus, more, pool, isOpen) =>
  expect(canEditTrackingNode({ waybillStatus }, waybill(more), pool)).toBe(isOpen),
)

test.each([
  [120, 316, 0, '420', true],
  [120, 316, 1, '420', false],
  [120, 316, 0, '500', false],
  [130, 410, 0, '420', false],
  [121, 410, 0, '420', false],
])(
  'operation %i that led to %i, with validity %i, at status %s is open: %s',
  (oprtAct, after, recValidStatus, waybillStatus, isOpen) =>
    expect(
      canEditMultiLoadNode(
        { oprtAct, afterWaybillChgStatus: after, recValidStatus },
        waybill({ waybillStatus }),
      ),
    ).toBe(isOpen),
)
