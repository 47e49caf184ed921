import { reactive } from 'vue'
import { getCommonAddressDetail } from '@/api/places/addresses'
import { latest } from '@/async/latest'
import { ownerNameOf } from '@/features/account/organisations/tree'
import { partsOfForm, sharedForm } from '@/hooks/command/shared-form'
import type { Step } from '@/hooks/command/step'
import { asText, cutText } from '@/utils/text'
import { MAX_DETAIL_LENGTH, type Address } from '../address/address'
import { stopChooser } from '../address/choosers'
import { addressRows } from '../address/parts'
import { readAddress } from '../address/spellings'
import type { ContactAddressParseResult } from '../contact-text/parse'
import type { Place } from '../lookup/place'
import { addressBookPage } from '../pages'
import type { Opening } from './opening'
import { usePlaceFinder } from './usePlaceFinder'
import { useUnitChoice } from './useUnitChoice'

const PARTS = partsOfForm<Address>('id', 'street', 'streetName')(address => address, addressRows())

function addressIn(entry: Opening['given']) {
  const address = readAddress('entry', entry)
  return { ...address, detail: cutText(address.detail, MAX_DETAIL_LENGTH) }
}

const orgIn = (entry: Opening['given']) => ({
  id: asText(entry?.orgId),
  name: ownerNameOf(entry),
})

/** What the place editor holds, and the ways to fill it. */
export function usePlaceForm({ kind, row, given, side, keepsId }: Opening) {
  const address = reactive(addressIn(given))
  const org = reactive(orgIn(given))
  const shared = sharedForm(address, () => PARTS)
  const finder = usePlaceFinder(address, { keepsId, isLenient: kind === 'classic' })
  const { chooseUnit, matchUnit } = useUnitChoice(address)

  /** As the platform has it now; what an answer lacks stays as it was. */
  let entry = row
  async function loadEntry(id: string) {
    const { model } = await getCommonAddressDetail({ id })
    return (entry = { ...entry, ...model })
  }

  // The row fills the form at once, so the form can do without this answer.
  const detail = latest(loadEntry, stored => {
    shared.complete(addressIn(stored))
    Object.assign(org, orgIn(stored))
  })
  if (row?.lineId) detail.run(row.lineId).catch(error => console.warn('获取地址详情失败:', error))

  /** All of it is sent, also what others have changed since. */
  async function takeNews(step: Step) {
    if (row?.lineId) await shared.takeNews(step, addressIn(await step.wait(loadEntry(row.lineId))))
  }

  async function fillFromText({ name, phone, addressDetail, orgName }: ContactAddressParseResult) {
    const unitName = kind === 'address' ? orgName : ''
    if (name) address.contact = name
    if (phone) address.phone = phone
    if (addressDetail) finder.pasteDetail(addressDetail)
    if (unitName) await matchUnit(unitName)
    return Boolean(name || phone || addressDetail || unitName)
  }

  function fillFromCoordinates(found: Place) {
    const place = { ...found, street: '', streetName: '' }
    return kind === 'receipt' ? finder.offerPlace(place) : finder.setPlace(place)
  }

  async function fillFromBook() {
    const stop = await stopChooser.ask(addressBookPage.address({ type: side, page: 'way', multiStop: 1 }))
    if (stop) finder.setAddress(stop)
  }

  return {
    address,
    org,
    finder,
    takeNews,
    noteSent: shared.noteSent,
    chooseUnit,
    fillFromText,
    fillFromCoordinates,
    fillFromBook,
  }
}

export type PlaceForm = ReturnType<typeof usePlaceForm>
