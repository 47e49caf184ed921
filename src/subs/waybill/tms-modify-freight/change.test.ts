/*
 * Checks the rules for changing the freight of a stored waybill: who may change it, which lines
 * are locked, which amounts are refused and what is sent. Each case opens a change from the same
 * fees, as the shipper or not, and varies the base or settlement data. Some then edit a fee with
 * changeFee before asking for the complaint or the items to send.
 */
import { expect, test } from 'vitest'
import type { TmsWaybillDetail } from '@/api/waybills/tms/waybills'
import { changeFee } from '@/features/waybills/fees/fees'
import { changeOf, complaintOf, linesOf, refusalOf } from './change'
import { buildModifyFreightFeeItems } from './send'

const FEES = [
  { feeItemCode: 'A10', feeItemAmount: 100, settMtd: 20 },
  { feeItemCode: 'payableDriverFreight', feeItemAmount: 80 },
  { feeItemCode: 'Z1', feeType: 100, feeItemAmount: 5 },
  { feeItemCode: 'customerReward', feeType: 100, feeItemAmount: 1, inheritFlag: 1 },
]

const open = (
  isShipper: boolean,
  tmsWaybillBase: TmsWaybillDetail['tmsWaybillBase'] = {},
  tmsWaybillSettlement = {},
) =>
  changeOf(
    { waybillId: 'YD1', isShipper },
    { tmsWaybillFeeItemBOList: FEES, tmsWaybillBase, tmsWaybillSettlement },
  )

// For one who isn't the shipper, only the first row, with tmsFlag 10 and bizType 20, is let
// through. The titles go by number, since the cases are whole objects.
test.each([
  [open(false, { tmsFlag: 10, bizType: 20 }), undefined],
  [open(false, { tmsFlag: 10, bizType: 30 }), '当前运单不支持修改运费'],
  [open(false, { tmsFlag: 20, bizType: 10 }), '当前运单不支持修改运费'],
  [open(true, { waybillStatus: '535' }), '运单已取消，不可修改运费'],
  [open(true, {}, { waybillStmtStatus: 2 }), '上游已对账或已结算，不可修改运费'],
])('admission %#', (change, refusal) => expect(refusalOf(change)).toBe(refusal))

// A statement on one side leaves the other open: the first case keeps the payable freight, the
// second the receivable freight and Z1. The inherited customerReward is in neither list.
test.each([
  [open(false, {}, { stmtNo: 'DZ1' }), ['应付承运商运费']],
  [open(true, {}, { downstreamWaybillStmtStatus: 1 }), ['应收运费', 'Z1']],
])('a statement locks its side %#', (change, labels) => {
  expect(linesOf(change).flatMap(line => (line.isLocked ? [] : line.label))).toEqual(labels)
})

// A leading zero, as in 012, is refused with the text about decimals, though it has none.
test.each([
  ['1.2.3', '请输入数字'],
  ['12.345', '承运商奖励最多两位小数'],
  ['012', '承运商奖励最多两位小数'],
  ['0.5', undefined],
])('a shipper’s reward of %s: %s', (amount, complaint) => {
  // Opened anew for each case, because changeFee works on the fees of the change in place.
  const change = open(true)
  changeFee(change.fees, 'payableCarrierBonus', { amount })
  expect(complaintOf(change)).toBe(complaint)
})

test('the driver’s freight tells of a new way of settling, and is never sent by the shipper', () => {
  const change = open(false, { bizType: 10 })
  // The 80 for the driver come without a way of settling, so the complaint is there before
  // anything is edited.
  expect(complaintOf(change)).toBe('已填写应付司机金额，请选择结算方式')
  changeFee(change.fees, 'payableDriverFreight', { method: '10' })
  // Compares the number and order of the items, but only the fields named here. A10 goes out as
  // receivableFreight, and only the edited fee has the flag 1.
  expect(buildModifyFreightFeeItems(change)).toMatchObject([
    { costCode: 'receivableFreight', feeType: 100, settMtd: '20', editedFlag: undefined },
    { costCode: 'payableDriverFreight', feeItemAmount: 80, settMtd: '10', editedFlag: '1' },
    { costCode: 'Z1', feeType: 100, costDirection: '10' },
    { costCode: 'customerReward', inheritFlag: 1 },
  ])
  // The fees opened for the shipper hold the driver's freight as well, so it is the building of
  // the items that leaves it out.
  expect(buildModifyFreightFeeItems(open(true)).map(fee => fee.costCode)).not.toContain(
    'payableDriverFreight',
  )
})
