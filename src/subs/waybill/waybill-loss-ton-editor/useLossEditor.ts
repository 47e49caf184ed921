/*
 * Edits the loading and unloading weights of a waybill and shows the loss that follows from them.
 * The situation is loaded in two rounds and determines the form, its fields and whether saving is
 * offered. Saving validates, fetches the waybill and its weights afresh, and builds the request
 * from the form and that newer state.
 */
import { computed, ref, watch } from 'vue'
import { updateHighwayBillByStatus } from '@/api/waybills/waybill-corrections'
import { queryWaybillStatusSingle } from '@/api/waybills/waybill-nodes'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { loadQuantityRule } from '@/features/pricing/price-types'
import { allowanceText, lossBetween } from '@/features/waybills/loss/loss'
import {
  complaintAbout,
  fieldsOf,
  formOf,
  partsOf,
  stageOf,
  weighingOf,
  type WeighingForm,
} from '@/features/waybills/loss/weighing-form'
import { loadLossWeights } from '@/features/waybills/loss/weights'
import { lossEditorPage } from '@/features/waybills/pages'
import { WaybillRights } from '@/features/waybills/rights'
import { sharedForm, type TakeNews } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { loadRights, may } from '@/store/rights'

async function loadWaybill(waybillId: string) {
  const { model } = await queryShipperWaybillDetail({ waybillId })
  // An answer without a model is turned into a rejection, so the callers can rely on a waybill.
  if (!model) throw new Error('获取运单详情失败')
  return model
}

async function loadWeighed(waybillId: string) {
  const waybill = await loadWaybill(waybillId)
  return { waybill, weights: await loadLossWeights(waybillId, waybill) }
}

async function loadSituation(waybillId: string, latest: number) {
  // Only the waybill is indispensable here. A failed status query counts as no node, and without a
  // latest status it isn't sent at all. The rights are awaited though their result is unused,
  // because may is asked below.
  const [waybill, transport] = await Promise.all([
    loadWaybill(waybillId),
    latest
      ? queryWaybillStatusSingle({ waybillId, waybillStatus: String(latest) }).catch(() => undefined)
      : undefined,
    loadRights().catch(() => {}),
  ])
  // A second round, since both calls need the waybill. Either of them failing rejects the whole
  // load.
  const [rule, weights] = await Promise.all([
    loadQuantityRule(waybill.pricingMethod ?? waybill.accountInfoDTO?.pricingMethod),
    loadLossWeights(waybillId, waybill),
  ])
  const node = transport?.model
  // The waybill's own status goes before the node's, and the one from the page query comes last.
  // Only null and undefined pass on to the next, so an empty text would be kept.
  const status =
    waybill.wabillStatus ?? waybill.waybillStatus ?? node?.wabillStatus ?? node?.waybillStatus ?? latest
  const maySave = may(WaybillRights.changeWeights)
  return { waybill, rule, weights, maySave, ...stageOf(Number(status), Number(node?.transportType), latest) }
}

export function useLossEditor() {
  const { waybillId = '', latestTrackingStatus } = lossEditorPage.useQuery()
  const leave = useLeave()
  const loaded = useLoaded(() => loadSituation(waybillId, Number(latestTrackingStatus) || 0))
  const { data: situation } = loaded

  const form = ref<WeighingForm>()
  let takeNews: TakeNews<WeighingForm>
  // Form and takeNews are replaced together whenever the situation changes, so the merge works on
  // the form on screen. The parts are handed over as a getter because fields is computed further
  // down.
  watch(situation, known => {
    form.value = known && formOf(known)
    if (form.value) takeNews = sharedForm(form.value, () => partsOf(fields.value))
  })
  const wasTried = ref(false)

  // Complaints are attached to the fields only after the first attempt to save, and then follow
  // the input.
  const fields = computed(() =>
    (situation.value ? fieldsOf(situation.value) : []).map(field => ({
      ...field,
      complaint: wasTried.value && form.value ? complaintAbout(field, form.value) : undefined,
    })),
  )

  const lossRows = computed(() => {
    // The loss is recomputed from the form as the user types; while a figure can't be had, its row
    // shows 0.
    const { difference, perMille } = lossBetween(form.value?.loadWeight, form.value?.unloadWeight)
    return [
      { label: '磅差', value: difference?.round(4).toFixed() ?? 0, isStrong: true },
      { label: '磅差范围（‰）', value: perMille?.toFixed() ?? 0 },
      { label: '亏吨免赔系数', value: allowanceText(situation.value?.waybill ?? {}, '千克/车') },
    ]
  })

  const save = useCommand({
    needs: WaybillRights.changeWeights,
    async run(step) {
      wasTried.value = true
      // Setting wasTried just before makes the complaints real here. A present form also means
      // that takeNews has been assigned.
      if (!form.value || !situation.value || fields.value.some(field => field.complaint)) return
      // The same object as the form, not a copy, so what takeNews merges into it is sent too.
      const entered = form.value
      // Replaced inside the takeNews callback by a version with the fresh waybill and weights,
      // while rule and stage stay as first loaded. weighingOf therefore has to be called after the
      // merge.
      let stored = situation.value
      await step.send(async () => {
        // All weights are sent, also those that others have corrected since.
        await takeNews(step, async () => formOf((stored = { ...stored, ...(await loadWeighed(waybillId)) })))
        return updateHighwayBillByStatus(weighingOf(waybillId, entered, stored, stored.waybill))
      })
      await leave('保存成功')
    },
  })

  return { loaded, situation, form, fields, lossRows, save }
}
