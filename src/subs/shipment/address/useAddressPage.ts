/*
 * Runs the page for one loading or unloading place. The place is read from its store as the page
 * opens, edited in the form or replaced by a pick from the address book, and written back on
 * confirm. Confirm completes the region, applies the rules, saves and leaves; a complaint on the
 * way ends it before the write.
 */
import { ref } from 'vue'
import { once } from '@/async/once'
import { completeRegion } from '@/features/places/lookup/fill-region'
import { addressBookPage } from '@/features/places/pages'
import { useSuspiciousPhoneValidator } from '@/features/platform/useSuspiciousPhoneValidator'
import { bookPickChooser } from '@/features/shipment/draft/useBookPick'
import { inScene } from '@/features/shipment/publish-scene'
import { useLeave } from '@/hooks/useLeave'
import { onReady, onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { firstComplaint } from '@/utils/rules'
import { useOpening } from './opening'
import { contactRules, placeRules } from './rules'
import { storedSide } from './stored-side'
import { useAddressForm } from './useAddressForm'
import { useTimeWindow } from './useTimeWindow'

export function useAddressPage() {
  const opening = useOpening()
  const { side, scene, isForWaybill } = opening
  // For a waybill this also notes the contact to be kept, so it has to run before a book pick can
  // overwrite the stored side.
  const stored = storedSide(opening)
  const first = stored.read()

  const form = useAddressForm(opening, first.address)
  const savesToBook = ref(first.savesToBook)
  const time = useTimeWindow(opening)
  const phones = useSuspiciousPhoneValidator()
  const leave = useLeave()

  onShow(phones.refreshConfig)
  onReady(() => opening.asksForContact && toast.show('请填写联系人信息'))

  async function pickFromBook() {
    const forWaybill = isForWaybill && ({ from: 'tmsWaybill', hideRoute: 1 } as const)
    const book = addressBookPage.address({ type: side, ...forWaybill, ...inScene(scene) })
    if (!(await bookPickChooser.ask(book))) return
    // This must come before the read below: for a waybill it puts the original contact back into
    // the stored side.
    stored.afterBookPick?.()
    const picked = stored.read()
    form.finder.setAddress(picked.address)
    form.isMoved.value = true
    savesToBook.value = picked.savesToBook
    time.reread()
  }

  const confirm = once(async () => {
    // placeRules complains about a missing region, so the region is completed before the check.
    await completeRegion(form.address)
    const address = {
      ...form.address,
      shortName: form.shortName.toSave(),
      contact: form.address.contact.trim(),
    }

    const placeComplaint = firstComplaint(placeRules(opening), address)
    if (placeComplaint) return toast.show(placeComplaint)
    // A waybill skips these checks, as its stored contact and hours are written back whatever the
    // form holds.
    if (!isForWaybill) {
      if (!(await time.isAcceptable())) return
      const contactComplaint = firstComplaint(contactRules(opening), address)
      if (contactComplaint) return toast.show(contactComplaint)
      if (!(await phones.confirmPhone(address.phone))) return
    }
    stored.write(address, { savesToBook: savesToBook.value, isMoved: form.isMoved.value })
    await leave()
  })

  return { opening, ...form, savesToBook, time, checkPhone: phones.validateOnBlur, pickFromBook, confirm }
}
