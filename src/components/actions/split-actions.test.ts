/*
 * Checks the split for a card with at most three buttons; a star marks an action pinned to the
 * menu.
 */
import { expect, test } from 'vitest'
import { splitActions } from './split-actions'

// In the third row, three buttons need 268 + 216 + 164 + 92 = 740 of 638 rpx; without the last,
// 576 fit.
test.each([
  ['确认报价 指定司机 修改', '确认报价 指定司机 修改', ''],
  ['确认报价 查看货源码 查看分享码 删除', '确认报价 查看货源码 查看分享码', '删除'],
  ['取消标记问题运单 撤销回单确认 修改运单 申诉', '取消标记问题运单 撤销回单确认', '修改运单 申诉'],
  ['*申诉 收货 修改 磅单 回单', '收货 修改 磅单', '回单 *申诉'],
  ['*申诉 收货', '收货', '*申诉'],
])('of %s the buttons are %s', (all, buttons, menu) => {
  const actions = all.split(' ').map(text => ({ text, pinToMore: text.startsWith('*') }))
  const split = Object.values(splitActions(actions, 'card', 3))
  expect(split.map(some => some.map(({ text }) => text).join(' '))).toEqual([buttons, menu])
})
