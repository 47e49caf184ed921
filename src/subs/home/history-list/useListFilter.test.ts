/*
 * Runs the list filter outside a page, with the query, the account and the page's show event
 * replaced by variables that the tests set. Each `visit` stands for opening the list once.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { newGoodsFilter } from '@/features/goods/list/filter'
import { useListFilter } from './useListFilter'

const account = ref('one company')
let query = {}
let showAgain: () => void
// Just the newest listener is kept, so `showAgain` speaks for the page visited last.
vi.mock('@/kit/pages', () => ({ onShow: (listener: () => void) => (showAgain = listener) }))
vi.mock('@/store/account-key', () => ({ accountKey: () => account.value }))
vi.mock('@/features/goods/pages', () => ({ goodsListPage: { useQuery: () => query } }))

function visit(withQuery = {}) {
  query = withQuery
  return useListFilter()
}

test('a filter outlives its visit and one for a single goods source, but not its company', async () => {
  setActivePinia(createPinia())
  visit().value = { ...visit().value, orgId: '7' }
  expect(visit({ goodsId: '1' }).value).toMatchObject({ goodsId: '1', orgId: '' })
  expect(visit().value).toMatchObject({ goodsId: '', orgId: '7' })

  account.value = 'another'
  // The store's watcher on the account runs after the change, not during it; without this wait the
  // old filter would still be found.
  await nextTick()
  expect(visit().value.orgId).toBe('')
})

test('the parent goods source, dropped by a switch of the top tab, is back when the page shows again', () => {
  const filter = visit({ goodsParentId: '9' })
  filter.value = newGoodsFilter()
  showAgain()
  expect(filter.value.goodsParentId).toBe('9')
})
