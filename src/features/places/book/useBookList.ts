import { ref } from 'vue'
import { pageQueryCommonAddress, type AddressBookEntry } from '@/api/places/addresses'
import { usePagedList } from '@/hooks/usePagedList'
import { useUserStore } from '@/store/user'
import { EntryKind, isMultiStopLine, LineMode } from './entries'

/** The company's entries of one kind at a time. `shippingOnly` leaves out the lines with many stops. */
export function useBookList(firstKind: EntryKind, shippingOnly = false) {
  const kind = ref(firstKind)
  const list = usePagedList<AddressBookEntry>({ load, rowKey: entry => entry.id ?? entry.lineId })
  let keyword = ''

  async function load(currentPage: number, pageLength: number) {
    const companyId = useUserStore().companyModel?.companyId
    if (!companyId) return { list: [] }
    const lineAddressType = kind.value
    const lineMode = shippingOnly && lineAddressType === EntryKind.LINE ? LineMode.SINGLE : undefined
    const filterModel = { companyId, lineAddressType, lineMode, keyword: keyword || undefined }
    const { model, total } = await pageQueryCommonAddress({
      currentPage,
      pageLength,
      countTotal: true,
      filterModel,
    })
    const entries = (model ?? []).filter(entry => !lineMode || !isMultiStopLine(entry))
    // A row that doesn't tell its kind is of the one that was asked for.
    return {
      list: entries.map(entry => ({ ...entry, lineAddressType: entry.lineAddressType ?? lineAddressType })),
      total,
    }
  }

  function show(wanted: EntryKind) {
    kind.value = wanted
    return list.startOver()
  }

  function search(text: string, within = kind.value) {
    keyword = text
    return show(within)
  }

  return { kind, list, show, search }
}
