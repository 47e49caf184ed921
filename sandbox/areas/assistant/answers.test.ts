// @vitest-environment node
import { expect, test } from 'vitest'
import type { ListResult } from '../../../src/api/assistant/card-types'
import { loadPlatform } from '../../server/platform'
import { createWorld } from '../../server/world'
import { SOURCES } from '../../trade/seed/ids'
import { answerTo } from './questions'

/**
 * Loaded once for all tests; the worlds made from it are separate.
 */
const platform = await loadPlatform()

function listFor(loginName: string, text: string) {
  // A new world for each call, so no question sees what an earlier one left behind.
  const world = createWorld(platform, { url: '', outsideUrl: '' }, true)
  const user = world.people.accounts.find(({ employee }) => employee?.loginName === loginName)!
  const [card] = answerTo({ ...world, user, text, parts: [] }).cards!
  return (card.data as { result: ListResult }).result.items!
}

test('orders are listed only to those who may see them', () => {
  // The owner's list has to be filled, or else the empty one below would prove nothing about
  // rights.
  expect(listFor('owner', '查一下我的订单')).not.toEqual([])
  expect(listFor('linxiaohe', '查一下我的订单')).toEqual([])
})

test('goods have the price that their own card shows', () => {
  // If the goods are not listed, the price is undefined and the comparison fails.
  const price = listFor('owner', '帮我查最近的货源').find(
    ({ goodsId }) => goodsId === SOURCES.secondRound,
  )?.unitPrice
  expect(price).toBe('260元/吨')
})
