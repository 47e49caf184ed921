import { computed, ref, watch, type Ref } from 'vue'
import { insertShipperContractSignRecord } from '@/api/account/agreements'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { useLoaded } from '@/hooks/useLoaded'
import { agreementLoaderFor, currentSigner } from './asked-agreements'

const notYet = () => new Promise<never>(() => {})

/** What the user must agree to before they publish, and whether they have. */
export function useAgreement(form: PublishFormData, isReady: Readonly<Ref<boolean>>) {
  // The start decides on the invoice, which the agreements depend on.
  const loader = computed(() => (isReady.value ? agreementLoaderFor(form) : notYet))
  const asked = useLoaded(() => loader.value())
  const isChecked = ref(false)

  // A tick holds for the agreements it was set beside, and for one shipment.
  watch([loader, () => form.traceGoodsId], () => {
    isChecked.value = false
    void asked.startOver()
  })

  /** True while it isn't known. */
  const isRequired = computed(() => asked.data.value?.isRequired ?? true)

  /** For the moment after publishing. It never rejects: what isn't recorded is asked for again next time. */
  async function recordSigned() {
    const signer = currentSigner()
    const ids = asked.data.value?.unsignedIds
    if (!signer || !ids?.length) return
    await insertShipperContractSignRecord({
      ...signer,
      companyId: Number(signer.companyId),
      contractId: ids.join(','),
    }).catch((error: unknown) => console.error('[agreement]', error))
  }

  return {
    status: asked.status,
    agreements: computed(() => asked.data.value?.agreements ?? []),
    isRequired,
    isChecked,
    /** Publishing may go on. Never while the agreements load, or have failed to. */
    isAgreed: computed(() => asked.status.value === 'loaded' && (isChecked.value || !isRequired.value)),
    retry: asked.startOver,
    recordSigned,
  }
}
