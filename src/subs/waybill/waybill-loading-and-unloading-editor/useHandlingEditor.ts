import { computed, reactive, ref } from 'vue'
import { modifyLoadUnloadInfo, multiModifyLoadUnloadInfo } from '@/api/waybills/waybill-corrections'
import { loadQuantityRule, type QuantityRule } from '@/features/pricing/price-types'
import { REFRESH_TRACKING, type HandlingToEdit } from '@/features/waybills/corrections/editors'
import {
  fieldComplaints,
  formOf,
  holdsChange,
  multiStopChange,
  singleStopChange,
  weightComplaint,
} from '@/features/waybills/corrections/handling-form'
import { handlingEditorPage } from '@/features/waybills/pages'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { bus } from '@/kit/bus'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { loadHandling } from './load-handling'

const NO_NODE: HandlingToEdit = { waybillId: '', status: '', photos: [], invoiceType: 0, isTms: false }

export function useHandlingEditor(uploadComplaint: () => string | undefined) {
  const node = { ...NO_NODE, ...parseRecord<HandlingToEdit>(handlingEditorPage.useQuery().trackNode) }
  const leave = useLeave()
  const rule = useLoaded(() => loadQuantityRule(node.pricingMethod))
  const form = reactive(formOf(node))

  const wasTried = ref(false)
  const complaints = computed(() =>
    wasTried.value && rule.data.value ? fieldComplaints(form, node, rule.data.value) : undefined,
  )

  const submit = useCommand({
    async run(step, known: QuantityRule) {
      const unfinished = uploadComplaint()
      if (unfinished) return toast.show(unfinished)
      wasTried.value = true
      if (Object.values(complaints.value ?? {}).some(Boolean)) return
      const complaint = weightComplaint(form.netWeight, node)
      if (complaint) return toast.error(complaint)

      const find = async () => holdsChange(form, node, await loadHandling(node))
      if (node.loadNodeId)
        await step.send(() => multiModifyLoadUnloadInfo(multiStopChange(form, node)), {
          isRepeatable: true,
          find,
        })
      else {
        const change = singleStopChange(form, node, known)
        const modify = await step.wait(modifyLoadUnloadInfo.choose())
        await step.send(() => modify(change), { isRepeatable: true, find })
      }
      bus.emit(REFRESH_TRACKING)
      await leave('提交成功')
    },
  })

  return { node, rule, form, complaints, submit }
}
