/*
 * Adds a guarantee to a waybill that was checked on an earlier page. The remembered row and check
 * give a first shipment, for which products are loaded; the waybill's detail then refines it, and
 * `useGuarantee` works from the refined shipment and the offer. Saving turns the chosen entity
 * into a registration.
 */
import { computed } from 'vue'
import { saveGuaranteeRegistration } from '@/api/guarantee/guarantee-registrations'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { loadProducts, type Offer } from '@/features/guarantee/offer'
import { useGuarantee } from '@/features/guarantee/useGuarantee'
import { checkedWaybill } from '@/features/waybills/actions/supplement-insurance'
import { guaranteeSupplementPage } from '@/features/waybills/pages'
import { onlyOnce, type Tries } from '@/hooks/command/only-once'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { insuredWaybill, toRegistration } from './supplement'

export function useSupplement() {
  // If nothing is remembered for this waybill, no offer is loaded and saving stops before anything
  // is sent.
  const { row, check } = checkedWaybill.read(guaranteeSupplementPage.useQuery().waybillId) ?? {}
  const leave = useLeave()

  const loaded = useLoaded(async () => {
    if (!row || !check) return undefined
    // The products are asked for without the detail, so that both requests can run side by side.
    const [products, { model: detail }] = await Promise.all([
      loadProducts(check, insuredWaybill(row, check)),
      queryShipperWaybillDetail({ waybillId: row.waybillId }),
    ])
    const offer: Offer = { products, isSupplement: true }
    return { offer, detail }
  })
  const shipment = computed(() => insuredWaybill(row, check, loaded.data.value?.detail))
  const guarantee = useGuarantee(
    shipment,
    computed(() => loaded.data.value?.offer),
  )

  // Lives outside `run`, so that repeated attempts to save share it.
  const tries: Tries = {}
  const saving = useCommand({
    failureText: '保存失败，请重试',
    async run(step) {
      // Read before the wait, as the premium may settle during it. A price still pending at the
      // tap hasn't been seen, so saving stops and asks the user to check it.
      const isPriceSeen = !guarantee.premium.isPending.value
      const complaint = await step.wait(guarantee.findComplaint())
      if (complaint || !isPriceSeen) return toast.show(complaint ?? '保障服务费已更新，请核对后再保存')
      const entity = guarantee.entity.value
      if (!row || !entity) return
      const entered = toRegistration(row, entity, shipment.value)
      await step.send(() => onlyOnce(step, () => saveGuaranteeRegistration(entered), { tries, entered }))
      // Cleared only after the registration went through; a failed save still finds its waybill.
      checkedWaybill.clear()
      await leave('保存成功')
    },
  })

  return { loaded, guarantee, isSaving: saving.isRunning, save: () => saving.run() }
}
