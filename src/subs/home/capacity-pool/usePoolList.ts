/*
 * Feeds a paged list from a search text and a filter. Searching, clearing and filtering all go
 * through `narrow`, which sets the state and starts the list over. What is typed stays out of the
 * requests until `narrow` copies it into `searched`.
 */
import { computed, ref, shallowRef } from 'vue'
import type { FilterRow } from '@/components/filter/rows'
import { blankOf, countOf, type ValuesOf } from '@/components/filter/table'
import { usePagedList } from '@/hooks/usePagedList'

const PAGE_LENGTH = 20

interface PoolListOptions<Row, Question extends FilterRow> {
  questions: Question[]
  /** What a search does to the filter, so that it finds what the filter hides. */
  whileSearching: Partial<ValuesOf<Question>>
  load: (
    paging: { currentPage: number; pageLength: number },
    text: string,
    filter: ValuesOf<Question>,
  ) => Promise<{ rows: Row[]; total?: number }>
  rowKey: (row: Row) => string
}

/** A list of the pool, narrowed by a search or by its filter: each takes the other's place. */
export function usePoolList<Row extends object, Question extends FilterRow>(
  options: PoolListOptions<Row, Question>,
) {
  const { questions, whileSearching, load, rowKey } = options
  const typed = ref('')
  const searched = ref('')
  const filter = shallowRef(blankOf(questions))

  const list = usePagedList({
    pageSize: PAGE_LENGTH,
    rowKey,
    async load(currentPage, pageLength) {
      const { rows, total } = await load({ currentPage, pageLength }, searched.value, filter.value)
      return { list: rows, total }
    },
  })

  // Both values must be set before the list starts over, because `load` reads them at the time of
  // each request.
  function narrow(text: string, by: ValuesOf<Question>) {
    typed.value = searched.value = text
    filter.value = by
    void list.startOver()
  }

  return {
    list,
    questions,
    typed,
    filter,
    isFiltered: computed(() => countOf(questions, filter.value) > 0),
    endText: computed(() => (searched.value ? '到底了' : '没有更多了')),
    // The search's values are spread last and win: a filter on one relation type gives way to an
    // empty `relationTypeList`. Clearing the search afterwards keeps the filter as the search left
    // it.
    search: (text: string) => narrow(text, { ...filter.value, ...whileSearching }),
    clearSearch: () => narrow('', filter.value),
    applyFilter: (by: ValuesOf<Question>) => narrow('', by),
  }
}

export type PoolList<Row extends object, Question extends FilterRow> = ReturnType<
  typeof usePoolList<Row, Question>
>
