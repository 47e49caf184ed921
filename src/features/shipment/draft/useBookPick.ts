import type { AddressBookEntry } from '@/api/places/addresses'
import { once } from '@/async/once'
import { pointOf } from '@/features/places/address/address'
import { addressOf, endsOf, isLine } from '@/features/places/book/entries'
import { addressBookPage } from '@/features/places/pages'
import { toast } from '@/kit/toast'
import type { PublishScene } from '../pages'
import { bookPickChooser } from '../places/choose-place'
import { fieldsOfAddress, fieldsOfLine } from '../places/picked-places'
import { saveShipmentDraft } from './shipment-draft'

/** For a page of the address book that a shipment or a TMS waybill has opened to get a place, or a whole line. */
export function useBookPick(scene?: PublishScene) {
  const { type, page, from } = addressBookPage.useQuery()
  const isForWaybill = from === 'tmsWaybill'
  const answer = bookPickChooser.useAnswer()

  const handOver = once(async (entry: AddressBookEntry) => {
    const complaint = complaintAbout(entry)
    if (complaint) return toast.error(complaint)
    const fields = isLine(entry)
      ? fieldsOfLine(entry, scene)
      : fieldsOfAddress(addressOf(entry), type === 'load' ? 'load' : 'unload', scene)
    if (!isForWaybill) saveShipmentDraft('shippingInfo', fields)
    await answer(entry)
  })

  return {
    handOver: handOver.run,
    /** A shipment has one place to load and one to unload; a waybill may have more. */
    shippingOnly: Boolean(type) && type !== 'receipt' && !isForWaybill && page !== 'way',
  }
}

function complaintAbout(entry: AddressBookEntry) {
  if (!isLine(entry)) return pointOf(addressOf(entry)) ? undefined : '该地址没有合法的经纬度，请重新选择'
  return Object.values(endsOf(entry)).every(pointOf) ? undefined : '该路线没有合法的经纬度，请重新选择路线'
}
