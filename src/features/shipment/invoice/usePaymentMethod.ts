/*
 * Offers the ways to pay a driver's freight and keeps the form in step with them. The dictionary
 * supplies the list, `dueMethod` settles which entry the form must hold, and the effect writes it
 * through `reset`; `choose` takes the user's pick.
 */
import { computed, watchEffect, type Ref } from 'vue'
import { useDictionary } from '@/features/platform/dictionaries'
import { asText } from '@/utils/text'
import type { ShipmentForm } from '../form/useShipmentForm'
import { isFindDriver, isSpecialInvoice } from '../model/kinds'
import type { SimpleHost } from '../simple-host'

const USUAL = { online: { label: '线上', value: '10' }, offline: { label: '线下', value: '20' } }

/** How drivers are paid: online with a special invoice, offline by small shippers, else as the shipper likes. */
export function usePaymentMethod(
  { form, reset }: ShipmentForm,
  isSmallShipper: Readonly<Ref<boolean>>,
  simple: SimpleHost | undefined,
) {
  const items = useDictionary('freight_payment_method')
  const all = computed(() => {
    const known = items.value.map(item => ({ label: item.valueName, value: asText(item.dictValue) }))
    return known.length ? known : Object.values(USUAL)
  })
  // Matches by label, so the dictionary's own code wins: if it lists 线下 as '2', offline is '2'.
  // '20' serves only when that label is missing.
  const like = (usual: typeof USUAL.online) => all.value.find(({ label }) => label === usual.label) ?? usual

  const isSimplePersonal = () => simple?.shipperKind() === 'personal'

  function dueMethod() {
    if (isSpecialInvoice(form) || isSimplePersonal()) return like(USUAL.online).value
    if (isSmallShipper.value) return like(USUAL.offline).value
    return form.settlementInfo.freightPaymentMethod || like(USUAL.online).value
  }

  // Writes only on a difference, so the run that follows a `reset` finds both equal and ends. It
  // also corrects a pick that breaks a rule: '20' chosen under a special invoice goes back to
  // '10'.
  watchEffect(() => {
    const freightPaymentMethod = dueMethod()
    if (isFindDriver(form) && freightPaymentMethod !== form.settlementInfo.freightPaymentMethod) {
      reset({ settlementInfo: { freightPaymentMethod } })
    }
  })

  return {
    options: computed(() => (isSmallShipper.value ? [like(USUAL.offline)] : all.value)),
    choose(method: string) {
      if (!isSimplePersonal()) form.settlementInfo.freightPaymentMethod = method
      else if (method === like(USUAL.offline).value) simple?.requestCreateProfessional('offline-payment')
    },
  }
}
