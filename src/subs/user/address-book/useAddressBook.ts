/*
 * Drives the address book in its two roles, managing entries or choosing one. The query decides
 * which tabs show, what the title says and who receives the chosen entry: an address editor, a
 * receipt field or the shipment draft.
 */
import { computed, ref } from 'vue'
import type { AddressBookEntry } from '@/api/places/addresses'
import { addressChooser, receiptAddressChooser, stopChooser } from '@/features/places/address/choosers'
import { addressOf, EntryKind, isLine } from '@/features/places/book/entries'
import { trackCommonAddressDropdownImp } from '@/features/places/address/tracking'
import { addressBookPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { useBookPick } from '@/features/shipment/draft/useBookPick'
import { usePublishScene } from '@/features/shipment/publish-scene'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { loadRights, may } from '@/store/rights'

/** Without a `type` the book is looked after; with one, an editor or a shipment waits for a choice. */
export function useAddressBook() {
  const { type, page, multiStop, hideRoute } = addressBookPage.useQuery()
  const isForEditor = page === 'way'
  const scene = usePublishScene()
  const { handOver, shippingOnly } = useBookPick(scene)
  const answerEditor = (multiStop === '1' ? stopChooser : addressChooser).useAnswer()
  const answerReceipt = receiptAddressChooser.useAnswer()

  const showsReceipts = ref(false)
  // Receipt addresses get their tab only when the book is being managed. The right is checked
  // again on every show, and until the first answer arrives the tab stays hidden.
  if (!type)
    onShow(async () => {
      showsReceipts.value = may(PlaceRights.receiptAddresses.view, await loadRights())
    })

  const tabs = computed(() => [
    { value: EntryKind.ADDRESS, label: '常用地址' },
    ...(isForEditor || hideRoute === '1' ? [] : [{ value: EntryKind.LINE, label: '常用路线' }]),
    ...(showsReceipts.value ? [{ value: EntryKind.RECEIPT, label: '回单地址' }] : []),
  ])

  function choose(entry: AddressBookEntry) {
    // A route can't serve as a receipt address, so it is refused with a toast and the book stays
    // open for another choice.
    if (type === 'receipt' && !isForEditor)
      return isLine(entry) ? toast.show('回单地址请从常用地址中选择') : answerReceipt(addressOf(entry))
    if (!isLine(entry)) trackCommonAddressDropdownImp()
    // An editor receives just the address, whereas a shipment takes the whole entry, because that
    // may also be a route.
    return isForEditor ? answerEditor(addressOf(entry)) : handOver(entry)
  }

  // Without a type `choose` is undefined, which tells the view that tapping an entry selects
  // nothing.
  return {
    scene,
    tabs,
    title: type && (type === 'receipt' ? '选择回单地址' : '常用地址'),
    options: { hasPreviews: true, hideAddUnit: hideRoute === '1', shippingOnly },
    choose: type ? choose : undefined,
  }
}
