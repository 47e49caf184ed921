/*
 * Checks which buttons a sub-order offers, by sending raw rows through normalizeSubOrderRow and
 * buildSubOrderActions and comparing the joined labels, so their order counts too.
 */
import { expect, test } from 'vitest'
import type { PermissionItem } from '@/api/account/permissions'
import { BoardRights } from '@/features/goods/rights'
import { buildSubOrderActions } from './actions'
import { normalizeSubOrderRow } from './sub-order'

const ALL = [BoardRights.appointDriver.id, BoardRights.cancel.id, BoardRights.shareCode.id]

// The first row has only an orderStatus, which normalizing takes over as goodsStatus. The last is
// refused everything despite holding all three rights, because it has a goodsId.
test.each([
  [{ publishMainBodyType: 10, orderStatus: '30' }, ALL, '指定司机 查看分享码 取消'],
  [{ publishMainBodyType: 10, goodsStatus: '60' }, [BoardRights.shareCode.id], '查看分享码'],
  [{ publishMainBodyType: 10, goodsStatus: '20' }, ALL, '取消'],
  [{ publishMainBodyType: 10, goodsStatus: '50' }, ALL, ''],
  [{ publishMainBodyType: 20, goodsStatus: '50' }, ALL, '取消'],
  [{ publishMainBodyType: 20, goodsStatus: '60' }, ALL, ''],
  [{ publishMainBodyType: 20, goodsStatus: '30', goodsId: 'G1' }, ALL, ''],
])('%j with %j offers "%s"', (row, granted, expected) => {
  const permissions = granted.map(funcId => ({ funcId }) as PermissionItem)
  const actions = buildSubOrderActions(normalizeSubOrderRow({ orderId: 'S1', ...row }), { permissions })
  expect(actions.map(({ text }) => text).join(' ')).toBe(expected)
})
