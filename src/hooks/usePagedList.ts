import { ref, shallowRef } from 'vue'
import { latest } from '@/async/latest'

interface ListPage<Row> {
  list: Row[]
  /** Of all pages; not every service tells. */
  total?: number
}

interface PagedListOptions<Row> {
  /** Asks for one page. They count from 1. */
  load: (pageNo: number, pageSize: number) => Promise<ListPage<Row>>
  /** Tells a row from the others. One without a key is like no other. */
  rowKey?: (row: Row) => PropertyKey | undefined
  /** For a service that can't sort: how the rows that have come are ordered. */
  order?: (one: Row, other: Row) => number
  pageSize?: number
  /** The list ends when it holds as many. */
  maxCount?: number
}

/** The rows of a list that grows page by page. `PagedList` draws it. */
export function usePagedList<Row extends object>(options: PagedListOptions<Row>) {
  const { load, rowKey = () => undefined, order = () => 0, pageSize = 10, maxCount = Infinity } = options
  const rows = shallowRef<Row[]>([])
  const status = ref<'loading' | 'more' | 'end' | 'failed'>('loading')
  const failure = shallowRef<unknown>()
  /** As the service told it last. */
  const total = ref<number>()
  let loadedPages = 0

  const pages = latest(
    async (from: number, to: number) => {
      const numbers = Array.from({ length: to - from + 1 }, (_, index) => from + index)
      return { from, to, answers: await Promise.all(numbers.map(number => load(number, pageSize))) }
    },
    ({ from, to, answers }) => {
      // A row that has moved on since the last page was loaded comes once more.
      const before = from === 1 ? [] : rows.value
      const byKey = new Map(
        [...before, ...answers.flatMap(({ list }) => list)].map(row => [rowKey(row) || row, row]),
      )
      rows.value = [...byKey.values()].sort(order).slice(0, maxCount)
      loadedPages = to

      const { list, total: all } = answers.at(-1)!
      total.value = all
      const isLast = !list.length || (all ? to * pageSize >= all : list.length < pageSize)
      status.value = isLast || rows.value.length >= maxCount ? 'end' : 'more'
    },
  )

  /** Resolves with false when the rows didn't come. */
  async function ask(from: number, to = from) {
    if (from > 1) status.value = 'more'
    else if (!loadedPages) status.value = 'loading'
    try {
      await pages.run(from, to)
      return true
    } catch (error) {
      console.error('[list]', error)
      failure.value = error
      // A refresh that fails leaves the list as it was, also an empty one.
      if (from > 1 || !loadedPages) status.value = 'failed'
      return false
    }
  }

  function clear() {
    rows.value = []
    loadedPages = 0
  }

  return {
    rows,
    status,
    failure,
    total,
    isLoading: pages.isRunning,
    rowKey,
    /** Empties the list, for a new search that will load it anyway. */
    clear,
    /** Empties the list, and loads it for a new search. */
    async startOver() {
      clear()
      return ask(1)
    },
    /** Back to the first page; the rows stay until it is there. */
    reload: () => ask(1),
    /** Whoever comes back finds the rows that they had seen, as they are now. Until those are there, the old ones stay. */
    refresh: () => ask(1, Math.max(loadedPages, 1)),
    /** Does nothing while a refresh runs, whose answer would be dropped. */
    async loadMore() {
      if (!pages.isRunning.value && status.value !== 'end') await ask(loadedPages + 1)
    },
  }
}

export type PagedRows<Row extends object> = ReturnType<typeof usePagedList<Row>>
