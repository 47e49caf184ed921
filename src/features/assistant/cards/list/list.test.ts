/*
 * Tests the list cards from the query they send to the rows they show. Most of the paging and tab
 * tests run the real useListCard on a fake chat, which records each query and plays back prepared
 * answers in order. The query builder and the row functions are also tested directly with plain
 * records.
 */
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { ListResult } from '@/api/assistant/card-types'
import type { AssistantCard } from '@/api/assistant/chat-types'
import { buildCardPageQuery } from './paging'
import { goodsRow, orderRow, waybillRow } from './rows'
import { LIST_SETTINGS } from './settings'
import { useListCard } from './useListCard'

/** A card whose gateway answers with these results in turn; undefined is a failure. */
function listOf(cardType: string, result: ListResult, ...answers: (ListResult | undefined)[]) {
  const card = shallowRef<AssistantCard>({
    cardId: 'c',
    cardType,
    data: { result },
    actions: [{ actionId: 'query_page' }],
  })
  const asked: unknown[] = []
  const list = useListCard(() => card.value, LIST_SETTINGS.get(cardType)!, {
    submitCard() {},
    changeCard: (_, change) => void (card.value = change(card.value)),
    // Takes the next prepared answer. With undefined, or when none are left, it hears nothing and
    // returns false, as a failed reply would.
    async runReply([part], hear) {
      if (part.type === 'card') asked.push(part.card.data)
      const answer = await answers.shift()
      // The answer has another cardId on purpose: the list must still merge it into the card that
      // asked.
      if (answer) hear({ type: 'card', card: { cardId: 'other', cardType, data: { result: answer } } })
      return Boolean(answer)
    },
  })
  return { ...list, asked, numbers: () => list.rows.value.map(({ number }) => number) }
}

const goods = (statusCode: string, ...ids: string[]) => ids.map(goodsId => ({ goodsId, statusCode }))

test('the next page is asked for once, again after a failure, and repeats no row', async () => {
  const first = {
    items: goods('30', '1', '2'),
    truncated: true,
    totalCount: 3,
    pageSize: 80,
    goodsStatus: [],
  }
  const list = listOf('goods_source_list', first, undefined, {
    items: goods('30', '2', '3'),
    page: 2,
    hasMore: false,
  })
  // Both calls start before the first has finished, so the second finds the list busy and sends
  // nothing. The one request then fails.
  await Promise.all([list.loadMore(), list.loadMore()])
  // The page size of 80 is cut to 50, and the empty goodsStatus and the result's own fields aren't
  // sent.
  expect(list.asked).toEqual([{ page: 2, pageSize: 50 }])
  expect(list.footText.value).toBe('上滑加载更多')
  // The failure left page 1 in place, so page 2 is asked for again. Its goods 2 is already listed
  // and is dropped.
  await list.loadMore()
  expect([list.numbers(), list.footText.value]).toEqual([['1', '2', '3'], '已加载全部'])
})

test('a tab narrows the rows at once, and is left again when its page fails', async () => {
  // Status 30 comes twice but must give one tab.
  const statusSummary = ['30', '30', '50'].map(statusCode => ({ statusCode, status: `状态${statusCode}` }))
  const items = [...goods('30', '1'), ...goods('50', '2')]
  const list = listOf('goods_source_list', { items, statusSummary }, undefined, {
    items: goods('50', '2', '9'),
    goodsStatus: ['50'],
  })
  expect(list.tabs.value.map(({ value }) => value)).toEqual(['全部', '30', '50'])
  const failing = list.chooseTab('50')
  // Checked before the answer arrives: the rows already loaded are narrowed locally.
  expect(list.numbers()).toEqual(['2'])
  await failing
  expect([list.tab.value, list.numbers()]).toEqual(['全部', ['1', '2']])
  await list.chooseTab('50')
  expect([list.tab.value, list.numbers()]).toEqual(['50', ['2', '9']])
  await list.chooseTab('全部')
  // The first query, which failed, is skipped. The last one must not carry goodsStatus over from
  // tab 50, although the merged result still holds it.
  expect(list.asked.slice(1)).toEqual([
    { goodsStatus: ['50'], page: 1, pageSize: 20 },
    { page: 1, pageSize: 20 },
  ])
})

test('goods sources that come by their lifecycle have its four tabs', async () => {
  const items = [
    { goodsId: '1', statusName: '运输中' },
    { goodsId: '2', lifecycleTab: 'COMPLETED' },
  ]
  const list = listOf('goods_source_list', { items, lifecycleTab: 'IN_TRANSIT' })
  // Five tabs are the four stages and the one for all. Goods 1 has no stage code and is found by
  // its status name, which equals the tab's label.
  expect([list.tabs.value.length, list.tab.value, list.numbers()]).toEqual([5, 'IN_TRANSIT', ['1']])
  await list.chooseTab('COMPLETED')
  expect(list.asked).toMatchObject([{ lifecycleTab: 'COMPLETED' }])
})

test.each([
  ['goods', {}, { startCreatedTime: 'a', endCreatedTime: 'b' }],
  ['goods', { lifecycleTab: 'ACCEPTED_PENDING' }, { startAt: 'a', endAt: 'b' }],
  ['order', { startAt: 'kept', page: 0 }, { startAt: 'kept', endAt: 'b', page: 1 }],
] as const)('a range of %s %o is spelt out', (kind, result, spelt) => {
  // Pending goods use the same field names as orders. In the order case a startAt already in the
  // result wins over the range, and page 0 becomes 1.
  expect(buildCardPageQuery(kind, { ...result, range: { startAt: 'a', endAt: 'b' } }, {})).toMatchObject(
    spelt,
  )
})

test('each kind of row has its own words and its own link', () => {
  const links = { appDetailUrl: ' /detail ', appOrderListUrl: '/orders', appLocationUrl: '/map' }
  // A time that can't be parsed is shown as it came, and the missing unloading time becomes a
  // dash. Without a price there is no location button, though a link is given.
  expect(goodsRow({ ...links, loadTime: '明早' })).toMatchObject({
    link: '/detail',
    buttons: [],
    notes: ['明早 — —', ''],
  })
  // An order prefers the order list to the detail page, unlike goods.
  expect(orderRow({ ...links, quantityDisplay: '3车', freightDisplay: '1,200.50 元' })).toMatchObject({
    link: '/orders',
    facts: '成交 3车',
    price: { amount: '1,200.50', unit: '元' },
  })
  expect(waybillRow({ plateNo: '苏E12345', appWaybillListUrl: '/list' })).toMatchObject({
    link: '/list',
    facts: '苏E·12345',
  })
})
