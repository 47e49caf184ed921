/*
 * Runs the paged list against a made-up service whose rows, failures and size a test can change
 * between calls. Each test loads through `refresh` first, changes the service, then compares the
 * ids that the list holds with a run of numbers. Where it matters, the page numbers in `asked`
 * show which requests were really made.
 */
import { expect, test } from 'vitest'
import { usePagedList } from './usePagedList'

/** A service with rows 1, 2, 3 …, which answers when told to. */
function startList({ count = 25, maxCount = Infinity, tellsTotal = true } = {}) {
  // `first` is the id of the top row: lowering it puts a new row above the others and moves them
  // all down by one.
  const service = { first: 1, count, fails: false, asked: [] as number[] }
  const list = usePagedList({
    maxCount,
    async load(pageNo, pageSize) {
      service.asked.push(pageNo)
      if (service.fails) throw new Error('network')
      const start = service.first + (pageNo - 1) * pageSize
      // With 25 rows, page 3 starts at 21 and gets min(10, 1 + 25 - 21) = 5 rows; a page past the
      // end gets 0.
      const length = Math.max(0, Math.min(pageSize, service.first + service.count - start))
      return {
        list: Array.from({ length }, (_, index) => ({ id: start + index })),
        total: tellsTotal ? service.count : undefined,
      }
    },
    rowKey: row => row.id,
  })
  return { list, service, ids: () => list.rows.value.map(row => row.id) }
}

const upTo = (last: number, first = 1) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index)

// Without a total, a full page 2 can't tell that 20 rows are all, so an empty third page has to.
// With `maxCount` 15, page 2 brings the rows to 20, and they are cut.
test.each([
  ['with a total', { count: 20 }, 20, 2],
  ['without a total', { count: 20, tellsTotal: false }, 20, 3],
  ['at its largest size', { maxCount: 15 }, 15, 2],
  ['when it is empty', { count: 0 }, 0, 1],
])('a list ends %s', async (_, options, last, requests) => {
  const { list, service, ids } = startList(options)
  await list.refresh()
  while (list.status.value === 'more') await list.loadMore()
  // At the end this must ask for nothing, or the count of requests below would be one higher.
  await list.loadMore()
  expect(ids()).toEqual(upTo(last))
  expect(list.status.value).toBe('end')
  expect(service.asked).toHaveLength(requests)
})

test('a page that fails is asked for again, and the rows stay', async () => {
  const { list, service, ids } = startList()
  await list.refresh()
  service.fails = true
  await list.loadMore()
  expect([list.status.value, ids().length]).toEqual(['failed', 10])
  service.fails = false
  // The failure left the count of loaded pages at 1, so this asks for page 2 again.
  await list.loadMore()
  expect(ids()).toEqual(upTo(20))
})

test('coming back shows the same pages as they are now, no row twice', async () => {
  const { list, service, ids } = startList({ count: 200 })
  await list.refresh()
  // Page 2 now holds 10 to 19. Row 10 comes a second time and is kept once by its key; row 0 stays
  // unseen until a refresh.
  service.first = 0
  await list.loadMore()
  expect(ids()).toEqual(upTo(19))
  while (ids().length < 150) await list.loadMore()
  service.first = -1
  // Sixteen pages are loaded by now, with 159 rows, so the refresh asks for 160 rows, from -1 to
  // 158.
  await list.refresh()
  expect(ids()).toEqual(upTo(158, -1))
})

test('a reload asks for the first page alone, and goes on from there', async () => {
  const { list, service, ids } = startList()
  await list.refresh()
  await list.loadMore()
  const reloading = list.reload()
  expect(ids()).toEqual(upTo(20))
  await reloading
  expect(ids()).toEqual(upTo(10))
  await list.loadMore()
  expect(service.asked).toEqual([1, 2, 1, 2])
})

// An empty list counts as loaded too, so its failed refresh may not turn it into "failed".
test.each([0, 3])('a refresh that fails changes nothing in a list of %i', async count => {
  const { list, service, ids } = startList({ count })
  await list.refresh()
  service.fails = true
  const refreshing = list.refresh()
  expect(list.status.value).toBe('end')
  await refreshing
  expect([list.status.value, ids()]).toEqual(['end', upTo(count)])
})

test('who scrolls on during a refresh still gets it', async () => {
  const { list, service, ids } = startList()
  await list.refresh()
  service.first = 0
  // `loadMore` returns at once while the refresh runs; a newer request would make the refresh's
  // answer be dropped.
  await Promise.all([list.refresh(), list.loadMore()])
  expect(ids()).toEqual(upTo(9, 0))
})

test('rows without a key all stay', async () => {
  const list = usePagedList({
    rowKey: (row: { id?: number }) => row.id,
    // A row without a key is told apart by the object itself, so both empty ones stay while the
    // second `id: 1` merges into the first.
    load: async () => ({ list: [{ id: 1 }, {}, {}, { id: 1 }] }),
  })
  await list.refresh()
  expect(list.rows.value).toEqual([{ id: 1 }, {}, {}])
})

test('another search forgets the rows, and what was still on its way', async () => {
  const { list, service, ids } = startList()
  await list.refresh()
  const late = list.loadMore()
  service.first = 100
  service.count = 3
  const next = list.startOver()
  expect(ids()).toEqual([])
  await Promise.all([late, next])
  expect(ids()).toEqual([100, 101, 102])
})
