/*
 * Checks the two ways in which a pick list gets its rows: loaded whole and filtered in memory, or
 * searched by a loader page by page. The fake loaders make rows whose names show which keyword and
 * page were asked for.
 */
import { expect, test, vi } from 'vitest'
import { usePickList } from './usePickList'

const rows = (...names: string[]) => names.map(name => ({ name }))
const NAMED = { keyOf: (row: { name: string }) => row.name, nameOf: (row: { name: string }) => row.name }

test('a whole list is searched without asking again, however long it is', async () => {
  const many = Array.from({ length: 30 }, (_, index) => `司机${index}`)
  const loadAll = vi.fn(async () => rows(...many, 'Li'))
  const list = usePickList({ ...NAMED, loadAll })
  await list.refresh()
  // Trimmed and in lower case this is "li", which of the 31 rows only "Li" holds.
  list.typed.value = ' lI '
  await list.search('lI')
  await list.loadMore()
  expect([list.rows.value, loadAll.mock.calls.length]).toEqual([rows('Li'), 1])
})

test('further pages are those of the search, and the next opening knows nothing of it', async () => {
  const search = vi.fn(async (keyword: string, pageNo: number) => ({
    list: rows(keyword + pageNo),
    total: 40,
  }))
  const list = usePickList({ ...NAMED, search })
  await list.search('钢')
  // Typed but not yet searched: page 2 still asks for "钢", hence the row "钢2".
  list.typed.value = '钢材'
  await list.loadMore()
  expect(list.rows.value).toEqual(rows('钢1', '钢2'))
  list.reset()
  await list.refresh()
  expect(list.rows.value).toEqual(rows('1'))
})
