/*
 * Holds the state of the waybill list for one side: the search, its pages of rows, the tabs with
 * the count of the open one, and whether the user may see it at all. A change of tab or filter
 * replaces the search object and starts the list over; `load` then turns that object into a
 * request. The identity of the search object ties an answer's total to the question it belongs to,
 * so the object must be replaced and never changed in place.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import type { WaybillRow } from '@/api/waybills/waybill-types'
import { queryPermittedData } from '@/features/account/organisations/permitted'
import { usePagedList } from '@/hooks/usePagedList'
import { onShow } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { usePermissionStore } from '@/store/permission'
import { may } from '@/store/rights'
import { loadWaybillDicts } from '../model/dictionaries'
import type { WaybillSide } from '../model/readers'
import { waybillListPage } from '../pages'
import { WaybillRights } from '../rights'
import { WAYBILL_SIDES } from '../sides'
import { toFilterModel } from './filter'
import { newSearch, searchFor, takeHandedSearch, WAYBILL_LIST_TABS, type Search } from './search'

export function useWaybillList(side: WaybillSide) {
  const { orgIdsKey, loadPage } = WAYBILL_SIDES[side]
  // Other pages send the user only to the company's own.
  const isOwn = side === 'own'
  // The address of the page may carry a wish; without one the list starts with all waybills and a
  // blank filter.
  const search = shallowRef((isOwn && searchFor(waybillListPage.useQuery())) || newSearch())
  const isDenied = ref(false)
  const permissions = usePermissionStore()
  /** The total of the newest answer, valid only for the search that it belongs to. */
  const counted = shallowRef<{ search: Search; total?: number }>()

  async function load(
    currentPage: number,
    pageLength: number,
  ): Promise<{ list: WaybillRow[]; total?: number }> {
    // Without an account there is nobody to ask for, and the list is simply empty.
    if (!accountKey()) return { list: [] }
    // The search may be replaced during the waits below. This keeps the request and its total to
    // the search that was current at the start.
    const asked = search.value
    // A known right isn't waited for, so that the request leaves before the page is drawn.
    if (!may(WaybillRights.detail)) await permissions.fetchPermissionList()
    // Only the own side can be denied. It is set anew at each load, so a right granted later opens
    // the list again.
    isDenied.value = isOwn && !may(WaybillRights.detail)
    if (isDenied.value) return { list: [] }

    const query = (orgIds: string[]) => {
      const filterModel = {
        ...toFilterModel(asked.filter, side),
        [orgIdsKey]: orgIds.length ? orgIds : undefined,
        tabFlag: asked.tab,
        tabVersion: '1.0' as const,
      }
      return loadPage({ currentPage, pageLength, filterModel })
    }
    const { orgId } = asked.filter
    // A chosen organisation is asked for directly. Otherwise `queryPermittedData` calls `query`
    // with the organisations for the user's data right, and an empty list of them goes as
    // undefined.
    const [page] = await Promise.all([
      orgId ? query([orgId]) : queryPermittedData(WaybillRights.data.id, query),
      // With the rows, so that no card shows a code before its name.
      loadWaybillDicts(),
    ])
    // A late answer to an earlier search must not put its total on the tab now open.
    if (isOwn && asked === search.value) counted.value = { search: asked, total: page.total }
    return page
  }

  const list = usePagedList({ load, rowKey: row => row.waybillId })

  function change(part: Partial<Search>) {
    search.value = { ...search.value, ...part }
    void list.startOver()
  }

  const tab = computed({
    get: () => search.value.tab,
    // Choosing the open tab again doesn't reload the list.
    set: value => value !== search.value.tab && change({ tab: value }),
  })
  const filter = computed({ get: () => search.value.filter, set: value => change({ filter: value }) })
  const tabs = computed(() => {
    // Right after a change the search is a new object, so the old count disappears until the new
    // answer is in.
    const total = counted.value?.search === search.value && !isDenied.value ? counted.value.total : undefined
    return WAYBILL_LIST_TABS.map(one => ({
      ...one,
      count: one.value === tab.value ? (total ?? undefined) : undefined,
    }))
  })

  // Another account gets a blank filter, since organisations and handlers belong to the old one.
  // The open tab stays.
  watch(accountKey, () => change({ filter: newSearch().filter }))
  onShow(() => {
    const handed = isOwn && takeHandedSearch()
    if (!handed) return
    search.value = handed
    // The list asks at each show by itself.
    list.clear()
  })

  return { list, tab, tabs, filter, isDenied }
}
