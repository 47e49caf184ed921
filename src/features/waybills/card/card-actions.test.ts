/*
 * Checks which buttons a waybill's card offers, in what order, and which go behind "更多". Each case
 * takes one of three base waybills, changes a few fields, sets a status and compares the whole bar
 * as one string, so a button that is added, lost or moved fails the test.
 */
import { expect, test } from 'vitest'
import type { WaybillViewer } from '../actions/viewer'
import type { WaybillRecord } from '../model/readers'
import { WaybillRights } from '../rights'
import { selectWaybillCardActions } from './card-actions'

const NOBODY: WaybillViewer = { companyId: '7', permissions: [] }
/**
 * No right to delete is listed, yet the cancelled matched waybill must offer 删除运单. The style name
 * that the entries share therefore matters as well as their ids.
 */
const ADMIN: WaybillViewer = {
  companyId: '7',
  permissions: [
    WaybillRights.editTms,
    WaybillRights.editOnline,
    WaybillRights.modifyTmsFreight,
    WaybillRights.resendTms,
    WaybillRights.cancelLoading,
    WaybillRights.cancelSigning,
  ].map(({ id }) => ({ id, styleName: 'delMatchWaybillBtn' })),
}

/**
 * The carrier is the viewers' own company, 7, which deletion requires; one case sets 8 to lose the
 * button.
 */
const OWN = { carrierCompanyId: '7', freightPaymentStatus: 10, senderEvalStatus: 0 }
const MATCH = { ...OWN, bizType: 10, tmsFlag: 20, invoiceType: 10 }
const NETWORK = { ...OWN, bizType: 20, tmsFlag: 20, invoiceType: 20 }
const TMS = { ...OWN, bizType: 30, tmsFlag: 10, invoiceType: 10 }

/** The buttons, of which one with a "!" stands out, then "|" and what is behind "更多". */
function barOf(waybill: WaybillRecord, viewer: WaybillViewer) {
  // Just the first button can stand out, and not if it is a plain one: an invoiced waybill at 100
  // starts with 取消运单 from the plain list, so it has no "!".
  const actions = selectWaybillCardActions(waybill, viewer)
  const texts = actions.map(({ text, isPlain, pinToMore }, index) =>
    index || isPlain || pinToMore ? text : `${text}!`,
  )
  // Pinned actions follow the others, so the number of unpinned ones is the bar's place. For a
  // loaded matched waybill that is 3, with two texts behind it; with no actions the result is a
  // lone "|".
  texts.splice(actions.filter(action => !action.pinToMore).length, 0, '|')
  return texts.join(' ')
}

// prettier-ignore
test.each<[string, WaybillRecord, string, string]>([
  ['loaded', MATCH, '410', '确认收货! 支付运费 查看定位 | 修改运单 取消运单'],
  ['paid, told as a text', { ...MATCH, freightPaymentStatus: '30' }, '410', '确认收货! 查看定位 修改运单 |'],
  ['whose payment failed, told as a text', { ...MATCH, freightPaymentStatus: '40' }, '500', '支付运费! 查看定位 | 去评价'],
  ['cancelled', MATCH, '540', '删除运单! |'],
  ["cancelled, another company's", { ...MATCH, carrierCompanyId: '8' }, '540', '|'],
  ['cancelled, of a kind that they may not delete', NETWORK, '540', '|'],
  ['of their own fleet', TMS, '100', '取消运单! 查看定位 修改运单 | 再发一单'],
  ['with a contract to sign', { ...TMS, goodsSourceService: 20, carryCntrStatus: 0 }, '100', '取消运单! 查看定位 签署合同 | 修改运单 再发一单'],
  ['with a signed contract', { ...TMS, clctInvoiceFlag: 1, carryCntrStatus: '3' }, '410', '确认收货! 支付运费 查看定位 | 查看合同 修改运单 再发一单 取消运单 取消装货'],
  ['partly loaded, from a public source', { ...TMS, goodsSourceService: 11 }, '316', '查看定位! 修改运单 | 取消运单 取消装货'],
  ['of their own fleet, paid', { ...TMS, freightPaymentStatus: '30', senderEvalStatus: 1 }, '500', '查看定位! 再发一单 | 取消签收 查看评价'],
  ['invoiced', NETWORK, '100', '取消运单 查看定位 | 修改运单 补充投保'],
  ['invoiced and insured', { ...NETWORK, guaranteeLabel: '30' }, '100', '取消运单 查看定位 | 修改运单'],
  ['invoiced, unloaded', NETWORK, '420', '查看定位 修改运单 | 去评价'],
  ['invoiced in the TMS', { ...NETWORK, tmsFlag: 10 }, '420', '运单结算! 查看定位 | 修改运单 修改运费 去评价'],
  ['reconciled', { ...NETWORK, reconStatus: 220 }, '500', '运单付款! 运单结算 | 查看定位 修改运单 去评价'],
  ['reconciled and paid', { ...NETWORK, reconStatus: 220, freightPaymentStatus: '30' }, '500', '运单结算! 查看定位 | 修改运单 去评价'],
  ['of no known kind', { ...MATCH, bizType: 0 }, '410', '|'],
])('a waybill %s', (_name, waybill, waybillStatus, bar) => {
  expect(barOf({ ...waybill, waybillStatus }, ADMIN)).toBe(bar)
})

// Confirming, paying, locating and cancelling stay without any permission, as they aren't marked
// `isHiddenWithout`. Editing, resending and undoing the loading are, so they go.
test('what needs a right is not offered without it', () => {
  expect(barOf({ ...TMS, waybillStatus: '410' }, NOBODY)).toBe('确认收货! 支付运费 查看定位 | 取消运单')
  expect(barOf({ ...MATCH, waybillStatus: '540' }, NOBODY)).toBe('|')
})
