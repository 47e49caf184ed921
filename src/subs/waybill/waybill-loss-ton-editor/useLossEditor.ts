import { computed, ref, watch } from 'vue'
import { updateHighwayBillByStatus } from '@/api/waybills/waybill-corrections'
import { queryWaybillStatusSingle } from '@/api/waybills/waybill-nodes'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { once } from '@/async/once'
import { LOSS_TON_FUNC_ID } from '@/configs/function-ids'
import { requirePermission, withPermission } from '@/features/account/usePermission'
import { loadQuantityRule } from '@/features/pricing/price-types'
import { isAccepted, REFRESH_LOSS } from '@/features/waybills/corrections/editors'
import { allowanceText, lossBetween } from '@/features/waybills/loss/loss'
import { loadWeights } from '@/features/waybills/loss/weights'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { bus } from '@/kit/bus'
import { complaintAbout, fieldsOf, formOf, stageOf, weighingOf, type WeighingForm } from './weighing-form'

async function loadSituation(waybillId: string, latest: number) {
  const [{ model: waybill }, transport, maySave] = await Promise.all([
    queryShipperWaybillDetail({ waybillId }),
    latest
      ? queryWaybillStatusSingle({ waybillId, waybillStatus: String(latest) }).catch(() => undefined)
      : undefined,
    requirePermission(LOSS_TON_FUNC_ID, false),
  ])
  if (!waybill) throw new Error('获取运单详情失败')
  const [rule, weights] = await Promise.all([
    loadQuantityRule(waybill.pricingMethod ?? waybill.accountInfoDTO?.pricingMethod),
    loadWeights(waybillId, waybill),
  ])
  const node = transport?.model
  const status =
    waybill.wabillStatus ?? waybill.waybillStatus ?? node?.wabillStatus ?? node?.waybillStatus ?? latest
  return { waybill, rule, weights, maySave, ...stageOf(Number(status), Number(node?.transportType), latest) }
}

export function useLossEditor() {
  const { waybillId = '', latestTrackingStatus } = usePageQuery<'waybillId' | 'latestTrackingStatus'>()
  const leave = useLeave()
  const loaded = useLoaded(() => loadSituation(waybillId, Number(latestTrackingStatus) || 0))
  const { data: situation } = loaded

  const form = ref<WeighingForm>()
  watch(situation, known => (form.value = known && formOf(known)))
  const wasTried = ref(false)

  const fields = computed(() =>
    (situation.value ? fieldsOf(situation.value) : []).map(field => ({
      ...field,
      complaint: wasTried.value && form.value ? complaintAbout(field, form.value) : undefined,
    })),
  )

  const lossRows = computed(() => {
    const { difference, perMille } = lossBetween(form.value?.loadWeight, form.value?.unloadWeight)
    return [
      { label: '磅差', value: difference?.round(4).toFixed() ?? 0, isStrong: true },
      { label: '磅差范围（‰）', value: perMille?.toFixed() ?? 0 },
      { label: '亏吨免赔系数', value: allowanceText(situation.value?.waybill ?? {}, '千克/车') },
    ]
  })

  const save = once(
    withPermission(LOSS_TON_FUNC_ID, async () => {
      wasTried.value = true
      if (!form.value || !situation.value || fields.value.some(field => field.complaint)) return
      const weighing = weighingOf(waybillId, form.value, situation.value, situation.value.waybill)
      if (!(await isAccepted(updateHighwayBillByStatus(weighing)))) return
      bus.emit(REFRESH_LOSS)
      await leave('保存成功')
    }),
  )

  return { loaded, situation, form, fields, lossRows, save }
}
