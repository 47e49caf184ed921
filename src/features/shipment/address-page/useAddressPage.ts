/*
 * Runs the address page from its first address to its answer. The form holds the address and its
 * contact, with the time window and the stops' times kept beside it; a pick from the address book
 * replaces the address as a whole. Confirming completes the region, checks a trimmed copy and
 * hands that copy over in the answer. A shipment's page also stores the copy before it answers,
 * while a waybill's page stores nothing.
 */
import { reactive, ref } from 'vue'
import { once } from '@/async/once'
import { newAddress, type Address } from '@/features/places/address/address'
import { completeRegion } from '@/features/places/lookup/fill-region'
import { useSuspiciousPhoneValidator } from '@/features/platform/useSuspiciousPhoneValidator'
import { onReady, onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { firstComplaint } from '@/utils/rules'
import { bookPickChooser, chooseBookAddress, cutAddress, placeChooser } from '../places/choose-place'
import { validateNodeTimeOrder } from '../places/stop-times'
import { inScene, SCENES } from '../publish-scene'
import { useOpening } from './opening'
import { contactRules, placeRules } from './rules'
import { readStoredSide, writeStoredSide } from './stored-side'
import { useAddressForm } from './useAddressForm'
import { useTimeWindow } from './useTimeWindow'

/** A shipment's place comes from its draft and goes back there; a waybill hands its own over, and gets the answer. */
export function useAddressPage() {
  const opening = useOpening()
  const { side, scene, isForWaybill, isLocked, hasContact, asked } = opening
  const first = isForWaybill
    ? { address: newAddress(asked?.address), savesToBook: false }
    : readStoredSide(opening)

  const form = useAddressForm(opening, first.address)
  const savesToBook = ref(first.savesToBook)
  const time = useTimeWindow(opening)
  // The stop being edited is one of these same reactive objects, so the order check in confirm
  // sees its new times.
  const stops = asked?.stop?.all.map(stop => reactive(stop)) ?? []
  const stopTimes = asked?.stop && stops[asked.stop.index]
  const phones = useSuspiciousPhoneValidator()
  const answer = placeChooser.useAnswer()

  onShow(phones.refreshConfig)
  onReady(() => opening.asksForContact && toast.show('请填写联系人信息'))

  async function pickForWaybill() {
    const picked = await chooseBookAddress(side, opening.isClassic ? 'classic' : 'professional')
    // Fields without a row on this page keep their values.
    const { contact, phone } = form.address
    if (picked) form.setAddress(hasContact ? picked : { ...picked, contact, phone })
  }

  async function pickForShipment() {
    // The answer only tells that something was picked. The address, its book flag and the times
    // are then read back from the store.
    if (!(await bookPickChooser.ask(SCENES[scene].book.address({ type: side, ...inScene(scene) })))) return
    const picked = readStoredSide(opening)
    form.setAddress(picked.address)
    savesToBook.value = picked.savesToBook
    time.reread()
  }

  function isFine(complaint: string | undefined) {
    if (complaint) toast.show(complaint)
    return !complaint
  }

  async function isContactFine(address: Address) {
    if (!isFine(firstComplaint(contactRules(opening), address))) return false
    // Here the phone check can stop the confirmation. In the classic edition it runs as well, but
    // its result is not looked at.
    if (!opening.isClassic) return phones.confirmPhone(address.phone)
    await phones.validateOnBlur(address.phone)
    return true
  }

  const confirm = once(async () => {
    // This has to come before the copy below is taken, or the copy would lack the completed
    // region.
    await completeRegion(form.address)
    const address = {
      ...form.address,
      shortName: form.shortName.toSave(),
      contact: form.address.contact.trim(),
    }

    // Nobody could mend a place that is locked.
    const isPlaceFine = isLocked || isFine(firstComplaint(placeRules(opening), address))
    if (!isPlaceFine || !(await time.isAcceptable())) return
    if (hasContact && !(await isContactFine(address))) return
    if (!isFine(validateNodeTimeOrder(stops))) return
    if (!isForWaybill) writeStoredSide(opening, address, savesToBook.value)
    // The times leave as a plain copy of the reactive stop, and as undefined if the page was
    // opened without stops.
    await answer({ address: cutAddress(address), times: stopTimes && { ...stopTimes } })
  })

  return {
    opening,
    ...form,
    savesToBook,
    time,
    stopTimes,
    checkPhone: phones.validateOnBlur,
    pickFromBook: isForWaybill ? pickForWaybill : pickForShipment,
    confirm,
  }
}
