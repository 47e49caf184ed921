/*
 * Keeps a paged, searchable list of carriers together with a selection that outlives each search.
 * Stored carriers seed the selection; each loaded page is normalised and also refreshes the ticked
 * carriers it contains. The list is ordered by `pinned`, a snapshot of the selection taken when a
 * search begins, while `search` renews that snapshot and starts the list over.
 */
import { carrierCompanyList, type CarrierCompany } from '@/api/account/companies'
import type { DesignatedCarrier } from '@/api/shipment/shipment-types'
import { usePagedList } from '@/hooks/usePagedList'
import { useSelection } from '@/hooks/useSelection'
import { asText } from '@/utils/text'

export const LIST_FAILED = '获取承运商列表失败'

const CARRIER_PAGE_SIZE = 20

const carrierKey = (carrier: DesignatedCarrier) => carrier.companyId

const readCarriers = (companies: CarrierCompany[]): DesignatedCarrier[] =>
  companies
    .map(({ companyId, companyName, socialCreditCode, registeredCapital, usualTag }) => ({
      companyId: asText(companyId),
      companyName: asText(companyName),
      socialCreditCode: asText(socialCreditCode),
      registeredCapital,
      usualTag,
    }))
    .filter(carrierKey)

/**
 * Keeps the first of several carriers with the same `companyId`.
 */
const dedupeCarriers = (carriers: DesignatedCarrier[]) =>
  carriers.filter((one, index) => carriers.findIndex(other => other.companyId === one.companyId) === index)

/**
 * Takes newer data without changing order or length: ticked A and B with a page holding a newer B
 * give A and the newer B.
 */
const refreshCarriers = (carriers: DesignatedCarrier[], page: DesignatedCarrier[]) =>
  carriers.map(known => page.find(found => found.companyId === known.companyId) ?? known)

/** The carriers that a search finds, and those that are ticked, whichever search found them. */
export function useCarrierChoice(stored: DesignatedCarrier[]) {
  // `list` is declared further down, so it is read only when the function is called. The written
  // return type keeps the inference from going in a circle.
  const selection = useSelection(carrierKey, (): DesignatedCarrier[] => list.rows.value)
  selection.rows.value = dedupeCarriers(readCarriers(stored))

  let keyword = ''
  /** Ticked when the search began. They stand first; a later tick moves no row from under the thumb. */
  let pinned = selection.rows.value

  function rankOf(carrier: DesignatedCarrier) {
    const index = pinned.findIndex(one => one.companyId === carrier.companyId)
    // With two pinned carriers they rank 0 and 1 and all others 2, so the others compare as equal.
    return index < 0 ? pinned.length : index
  }

  async function load(currentPage: number, pageLength: number) {
    // The keyword is copied before the request, so a search begun meanwhile doesn't change how
    // this answer is treated.
    const filterModel = { keyword, platformCode: '40', registeredCapital: 0, isInternetCompany: 20 } as const
    const { model, total } = await carrierCompanyList({
      filterModel,
      countTotal: true,
      currentPage,
      pageLength,
    })
    const found = readCarriers(model ?? [])
    // `pinned` keeps the older objects, which does no harm to the ranking, as it compares by
    // `companyId`.
    selection.rows.value = refreshCarriers(selection.rows.value, found)
    // Without a keyword all the ticked ones show, also those of a page that hasn't come yet.
    const ahead = currentPage === 1 && !filterModel.keyword ? pinned : []
    return { list: [...ahead, ...found], total: total ?? found.length }
  }

  const list = usePagedList({
    load,
    rowKey: carrierKey,
    order: (one, other) => rankOf(one) - rankOf(other),
    pageSize: CARRIER_PAGE_SIZE,
  })

  function search(text: string) {
    keyword = text
    // Must come before the restart, because loading and ordering both read it.
    pinned = selection.rows.value
    return list.startOver()
  }

  return { list, selection, search }
}
