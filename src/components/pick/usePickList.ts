import { computed, ref } from 'vue'
import { usePagedList } from '@/hooks/usePagedList'

interface Rows<Row> {
  /** Tells a row from the others. */
  keyOf: (row: Row) => PropertyKey | undefined
  nameOf: (row: Row) => string
}

/** A short list comes whole, and is searched by its names as the user types. */
interface WholeList<Row> {
  loadAll: () => Promise<Row[]>
}

/** The platform searches, page by page. */
interface SearchedList<Row> {
  search: (keyword: string, pageNo: number, pageSize: number) => Promise<{ list: Row[]; total?: number }>
}

const PAGE_SIZE = 20

/** What a `PickSheet` offers. Nothing is loaded before the sheet opens. */
export function usePickList<Row extends object>(source: Rows<Row> & (WholeList<Row> | SearchedList<Row>)) {
  const { keyOf, nameOf } = source
  const isWhole = 'loadAll' in source
  const typed = ref('')
  /** What the platform was asked for; the search bar may be ahead of it. */
  const searched = ref('')
  const keyword = computed(() => (isWhole ? typed.value.trim() : searched.value))

  const list = usePagedList<Row>({
    rowKey: keyOf,
    pageSize: isWhole ? Infinity : PAGE_SIZE,
    load: async (pageNo, pageSize) =>
      isWhole ? { list: await source.loadAll() } : source.search(searched.value, pageNo, pageSize),
  })

  const matches = (row: Row) => nameOf(row).toLowerCase().includes(keyword.value.toLowerCase())

  return {
    ...list,
    rows: computed(() => (isWhole ? list.rows.value.filter(matches) : list.rows.value)),
    nameOf,
    typed,
    keyword,
    async search(text: string) {
      searched.value = text
      return isWhole || list.startOver()
    },
    /** For the next opening. */
    reset() {
      typed.value = searched.value = ''
      list.clear()
    },
  }
}

export type PickList<Row extends object> = ReturnType<typeof usePickList<Row>>
