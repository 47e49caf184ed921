import { computed, reactive, ref } from 'vue'
import { modifyLoadUnloadInfo, multiModifyLoadUnloadInfo } from '@/api/waybills/waybill-corrections'
import { once } from '@/async/once'
import { loadQuantityRule, type QuantityRule } from '@/features/pricing/price-types'
import { REFRESH_TRACKING, type HandlingToEdit } from '@/features/waybills/corrections/editors'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePageQuery } from '@/hooks/usePageQuery'
import { bus } from '@/kit/bus'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { fieldComplaints, formOf, multiStopChange, singleStopChange, weightComplaint } from './handling-form'

const NO_NODE: HandlingToEdit = { waybillId: '', status: '', photos: [], invoiceType: 0, isTms: false }

export function useHandlingEditor(uploadComplaint: () => string | undefined) {
  const node = { ...NO_NODE, ...parseRecord<HandlingToEdit>(usePageQuery<'trackNode'>().trackNode) }
  const leave = useLeave()
  const rule = useLoaded(() => loadQuantityRule(node.pricingMethod))
  const form = reactive(formOf(node))

  const wasTried = ref(false)
  const complaints = computed(() =>
    wasTried.value && rule.data.value ? fieldComplaints(form, node, rule.data.value) : undefined,
  )

  const submit = once(async (known: QuantityRule) => {
    const unfinished = uploadComplaint()
    if (unfinished) return toast.show(unfinished)
    wasTried.value = true
    if (Object.values(complaints.value ?? {}).some(Boolean)) return
    const complaint = weightComplaint(form.netWeight, node)
    if (complaint) return toast.error(complaint)

    const request = node.loadNodeId
      ? multiModifyLoadUnloadInfo(multiStopChange(form, node))
      : modifyLoadUnloadInfo(singleStopChange(form, node, known))
    // The request client has told of a failure.
    if (!(await request.catch(() => undefined))) return
    bus.emit(REFRESH_TRACKING)
    await leave('提交成功')
  })

  return { node, rule, form, complaints, submit }
}
