/*
 * Checks against a faked platform that the assigned drivers of a sub-order come back as a plain
 * list, whether the answer is a list, a record around one, or null.
 */
import { expect, test, vi } from 'vitest'
import { fakePlatform } from '../fake-platform'
import { querySubOrderAssignList } from './sub-orders'

vi.mock('@/kit/network')

const { answer } = fakePlatform()

const drivers = [{ name: '张三' }]

test.each([
  [drivers, drivers],
  [{ goodsAssignSupplierList: drivers }, drivers],
  [null, []],
])('the drivers of a sub-order answered as %j read as a list', async (model, expected) => {
  answer({ '/order/query-assign-list': { model } })
  expect((await querySubOrderAssignList({ orderId: 'O1', publishMainBodyType: 10 })).model).toEqual(expected)
})
