/*
 * Holds the state of one receiving list: the chosen tab with its search form, the paged rows, and
 * the actions on a row. `search` is the single source for a request; the writable `tab` and
 * `values` replace it through `change`, which then starts the list over. `load` reads it, asks for
 * a page and hands back rows that have both their parts. After an action the list is refreshed
 * through `catchUp`.
 */
import { computed, shallowRef } from 'vue'
import { queryReceiveInboundPage, type ReceiveListRow } from '@/api/receiving/receive-list'
import { blankOf, requestOf } from '@/components/filter/table'
import type { Tone } from '@/configs/codes'
import { queryPermittedData } from '@/features/account/organisations/permitted'
import { loadPriceTypeList } from '@/features/pricing/price-types'
import {
  getWaybillDictLabel,
  getWaybillStatusLabel,
  loadWaybillDicts,
} from '@/features/waybills/model/dictionaries'
import { getWaybillStatusTone } from '@/features/waybills/model/labels'
import { usePagedList } from '@/hooks/usePagedList'
import { useReceiveActions } from '../actions/useReceiveActions'
import { RecvStatus } from '../model/codes'
import type { ReceiveListKind } from '../model/kinds'
import { isReceived } from '../model/rules'
import { ReceiveRights } from '../rights'
import { useSearchFormConfigStore } from '../search/config-store'
import { searchFormOf } from '../search/fields'

/**
 * The row key and the status read inside `waybill` and `recv`, so a missing part becomes an empty
 * object. Rows without a waybill all get '' as their key.
 */
const withBothParts = ({ waybill, recv }: Partial<ReceiveListRow>): ReceiveListRow => ({
  waybill: waybill ?? { waybillId: '' },
  recv: recv ?? {},
})

export function useReceiveList(kind: ReceiveListKind) {
  const funcId = ReceiveRights[kind].list.id

  // Tab, form and blank values are made together, so values typed under one tab don't carry over
  // to the next.
  function newSearch(tab: string) {
    const form = searchFormOf(kind, tab)
    // Early, so that the sheet opens already arranged.
    void useSearchFormConfigStore().loadConfig(form.formKey)
    return { tab, ...form, values: blankOf(form.fields) }
  }
  // A shallow ref reacts to replacement alone; writing into `search.value` would neither update
  // the computed values nor reload the list.
  const search = shallowRef(newSearch('all'))

  async function load(currentPage: number, pageLength: number) {
    // Read once at the start, so the tab and the values of a request belong together even if the
    // search changes while it runs.
    const { tab, values, fields } = search.value
    const asked = requestOf(fields, values)
    // Runs with the organisations the user picked, or else with those that `queryPermittedData`
    // supplies. The list is set after the spread of `asked` so that it wins, and an empty one is
    // sent as undefined.
    const query = (orgIds: string[]) => {
      const filterModel = {
        pageSource: kind,
        tabType: tab,
        funcId: Number(funcId),
        ...asked,
        carrierOrgIdList: orgIds.length ? orgIds : undefined,
      }
      return queryReceiveInboundPage({ filterModel, pageLength, currentPage })
    }
    // With the rows, so that no card shows a code before its name.
    const [{ model }] = await Promise.all([
      asked.carrierOrgIdList ? query(asked.carrierOrgIdList) : queryPermittedData(funcId, query),
      loadWaybillDicts(),
      loadPriceTypeList(),
    ])
    return { list: (model ?? []).map(withBothParts) }
  }
  const list = usePagedList({ load, rowKey: row => row.waybill.waybillId })

  // The new search has to be in place before `startOver`, because `load` reads it from the ref.
  function change(next: typeof search.value) {
    search.value = next
    void list.startOver()
  }

  /** The two lists of the tab tell how far receiving has come, the others how far the waybill has. */
  const statusOf = ({ recv }: ReceiveListRow): { text: string; tone: Tone } =>
    kind === 'full_load' || kind === 'split'
      ? {
          text: getWaybillDictLabel('recv_status', recv.recvStatus, RecvStatus),
          tone: isReceived(recv) ? 'success' : 'brand',
        }
      : {
          text: getWaybillStatusLabel(recv.waybillStatus),
          tone: getWaybillStatusTone(recv.waybillStatus),
        }

  const { run: act } = useReceiveActions({ kind, catchUp: list.refresh, isIndexed: true })

  return {
    list,
    search,
    tab: computed({
      get: () => search.value.tab,
      // Choosing the current tab again does nothing; otherwise it would blank the filters and load
      // anew.
      set: tab => tab !== search.value.tab && change(newSearch(tab)),
    }),
    values: computed({ get: () => search.value.values, set: values => change({ ...search.value, values }) }),
    statusOf,
    act,
  }
}
