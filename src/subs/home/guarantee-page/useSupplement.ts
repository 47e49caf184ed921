import { computed } from 'vue'
import { saveGuaranteeRegistration } from '@/api/guarantee/guarantee-registrations'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { once } from '@/async/once'
import { loadProducts, type Offer } from '@/features/guarantee/offer'
import { useGuarantee } from '@/features/guarantee/useGuarantee'
import { checkedWaybill } from '@/features/waybills/actions/supplement-insurance'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { usePage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { insuredWaybill, toRegistration } from './supplement'

export function useSupplement() {
  const { row, check } = checkedWaybill.read(usePageQuery<'waybillId'>().waybillId) ?? {}
  const page = usePage()
  const leave = useLeave()

  const loaded = useLoaded(async () => {
    if (!row || !check) return undefined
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

  const saving = once(async () => {
    const complaint = await guarantee.findComplaint()
    if (complaint) return toast.show(complaint)
    const entity = guarantee.entity.value
    if (!row || !entity || page.stage === 'closed') return
    await saveGuaranteeRegistration(toRegistration(row, entity, shipment.value))
    checkedWaybill.clear()
    await leave('保存成功')
  })

  return {
    loaded,
    guarantee,
    isSaving: saving.isRunning,
    save: () => saving.run().catch((error: unknown) => console.error('保存补充投保失败:', error)),
  }
}
