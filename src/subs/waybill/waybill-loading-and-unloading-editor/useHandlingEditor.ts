import { computed, reactive, ref } from 'vue'
import { modifyLoadUnloadInfo, multiModifyLoadUnloadInfo } from '@/api/waybills/waybill-corrections'
import { loadQuantityRule, type QuantityRule } from '@/features/pricing/price-types'
import type { HandlingToEdit } from '@/features/waybills/corrections/editors'
import { handlingEditorPage } from '@/features/waybills/pages'
import { fieldPart, sharedForm } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { numberOf } from '@/utils/figures'
import { deepCopy } from '@/utils/records'
import {
  fieldComplaints,
  formOf,
  holdsChange,
  multiStopChange,
  singleStopChange,
  weightComplaint,
  type HandlingForm,
} from './handling-form'
import { loadHandling } from './load-handling'

const NO_NODE: HandlingToEdit = { waybillId: '', status: '', photos: [], invoiceType: 0, isTms: false }

/** Of the photos only those that the user has seen are replaced, so what others add stays. */
const PARTS = [
  fieldPart<HandlingForm>('净重', 'netWeight', {
    unit: '吨',
    read: form => numberOf(form.netWeight),
    isLasting: true,
  }),
  fieldPart<HandlingForm>('数量', 'quantity', { read: form => numberOf(form.quantity), isLasting: true }),
]

export function useHandlingEditor(uploadComplaint: () => string | undefined) {
  const node = { ...NO_NODE, ...parseRecord<HandlingToEdit>(handlingEditorPage.useQuery().trackNode) }
  const leave = useLeave()
  const rule = useLoaded(() => loadQuantityRule(node.pricingMethod))
  const form = reactive(formOf(node))
  const shared = sharedForm(form, () => PARTS)

  const wasTried = ref(false)
  const complaints = computed(() =>
    wasTried.value && rule.data.value ? fieldComplaints(form, node, rule.data.value) : undefined,
  )

  const submit = useCommand({
    async run(step, known: QuantityRule) {
      const unfinished = uploadComplaint()
      if (unfinished) return toast.show(unfinished)
      // Weight and quantity are always sent, also where others have corrected them since.
      await shared.takeNews(step, formOf({ ...node, ...(await step.wait(loadHandling(node))) }))
      wasTried.value = true
      if (Object.values(complaints.value ?? {}).some(Boolean)) return
      const complaint = weightComplaint(form.netWeight, node)
      if (complaint) return toast.error(complaint)

      shared.noteSent()
      const entered = deepCopy(form)
      // A second try would add the photos again.
      const settling = {
        about: `handling of ${node.waybillId} at ${node.loadNodeId ?? node.status}`,
        entered,
        find: async () => holdsChange(entered, node, await loadHandling(node)),
      }
      if (node.loadNodeId)
        await step.send(() => multiModifyLoadUnloadInfo(multiStopChange(entered, node)), settling)
      else {
        const change = singleStopChange(entered, node, known)
        const modify = await step.wait(modifyLoadUnloadInfo.choose())
        await step.send(() => modify(change), settling)
      }
      await leave('提交成功')
    },
  })

  return { node, rule, form, complaints, submit }
}
