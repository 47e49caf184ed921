/*
 * Checks which actions `buildReceiveActions` offers for a list and a waybill's state. Each row
 * lays its own fields over a common waiting state, and the texts are joined with spaces, so their
 * order is tested as well as their presence.
 */
import { expect, test } from 'vitest'
import type { ReceiveState } from '@/api/receiving/receive-list'
import type { ReceiveListKind } from '../model/kinds'
import { ReceiveRights } from '../rights'
import { buildReceiveActions } from './table'

/**
 * Grants whatever the list's own actions ask for, so that by default only the state decides.
 */
const rightsOf = (kind: ReceiveListKind) =>
  Object.values(ReceiveRights[kind].actions).map(({ id }) => ({ id }))
/**
 * Strings here, while some rows override them with numbers: the rules have to take both forms.
 */
const WAITING = { waybillStatus: '420', recvStatus: '10', rcStatus: '20', prbWaybillFlag: '0' }
const RECEIPT = { receiptFlag: '1', receiptCfmStatus: '10' }

const offered = (kind: ReceiveListKind, state: ReceiveState, rights = rightsOf(kind)) =>
  buildReceiveActions(kind, { ...WAITING, ...state }, rights)
    .map(({ text }) => text)
    .join(' ')

// The same `recvStatus` of 15 offers 撤销收货 in the split list but not for full trucks, so a state
// has to be tested together with its list.
test.each<[ReceiveListKind, ReceiveState, string]>([
  ['full_load', { rcStatus: 0, ...RECEIPT }, '收货 回单确认 标记问题运单 申诉记录 修改运单 查看定位'],
  ['full_load', { rcStatus: '10' }, '标记问题运单 申诉记录 查看定位'],
  ['full_load', { waybillStatus: '535', ...RECEIPT }, '申诉记录'],
  ['full_load', { prbWaybillFlag: '1', ...RECEIPT }, '取消标记 申诉记录 修改运单 查看定位'],
  ['full_load', { recvStatus: '20', ...RECEIPT }, '申诉记录 查看定位'],
  ['full_load', { recvStatus: '15' }, '标记问题运单 申诉记录 修改运单 查看定位'],
  ['split', { recvStatus: '15' }, '卸车确认 撤销收货 标记问题运单 申诉记录 修改运单 查看定位'],
  ['split', { recvStatus: 0, waybillStatus: '316' }, '装车确认 标记问题运单 申诉记录 修改运单'],
  ['exception', { rcStatus: '30' }, '标记问题运单 修改运单 申诉 申诉记录 查看定位'],
  ['exception', { rcStatus: '30', rcAuditRslt: '10' }, '标记问题运单 申诉记录 查看定位'],
  ['receipt_mgmt', { recvStatus: '30', receiptCfmStatus: '30' }, '撤销回单确认 申诉记录 查看定位'],
])('%s, %o: %s', (kind, state, texts) => expect(offered(kind, state)).toBe(texts))

test('the rights of one list give nothing in another', () => {
  // 查看定位 remains because the split list's rights also satisfy what it asks for.
  expect(offered('full_load', {}, rightsOf('split'))).toBe('查看定位')
})
