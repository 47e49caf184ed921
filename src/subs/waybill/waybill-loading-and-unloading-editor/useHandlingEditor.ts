/*
 * Drives the correction of one loading or unloading, whose node arrives as a record in the page
 * query. Submitting checks the uploads, then the fields, then the weight limits, and only then
 * merges in news from the platform and sends the request for one or several stops. The form is
 * built once from the node and shared by the complaints, the merge and the request.
 */
import { computed, reactive, ref } from 'vue'
import { modifyLoadUnloadInfo, multiModifyLoadUnloadInfo } from '@/api/waybills/waybill-corrections'
import { loadQuantityRule, type QuantityRule } from '@/features/pricing/price-types'
import type { HandlingToEdit } from '@/features/waybills/corrections/editors'
import { handlingEditorPage } from '@/features/waybills/pages'
import { onlyOnce, type Tries } from '@/hooks/command/only-once'
import { fieldPart, sharedForm } from '@/hooks/command/shared-form'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { parseRecord } from '@/utils/json'
import { formatFigure } from '@/utils/figures'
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

const figure = (text: string, unit = '') => formatFigure(text, { unit })

/** Of the photos only those that the user has seen are replaced, so what others add stays. */
const PARTS = [
  fieldPart<HandlingForm>('净重', 'netWeight', {
    show: ({ netWeight }) => figure(netWeight, '吨'),
    isLasting: true,
  }),
  fieldPart<HandlingForm>('数量', 'quantity', { show: ({ quantity }) => figure(quantity), isLasting: true }),
]

export function useHandlingEditor(uploadComplaint: () => string | undefined) {
  // The defaults fill whatever the parsed record lacks, so formOf always finds a photo list.
  const node = { ...NO_NODE, ...parseRecord<HandlingToEdit>(handlingEditorPage.useQuery().trackNode) }
  const leave = useLeave()
  const rule = useLoaded(() => loadQuantityRule(node.pricingMethod))
  const form = reactive(formOf(node))
  const takeNews = sharedForm(form, () => PARTS)
  // Lives as long as the editor, so a repeated submission hands onlyOnce the same record.
  const tries: Tries = {}

  const wasTried = ref(false)
  // Nothing shows before the first attempt or before the rule is loaded; afterwards the complaints
  // follow each change of the form.
  const complaints = computed(() =>
    wasTried.value && rule.data.value ? fieldComplaints(form, node, rule.data.value) : undefined,
  )

  const submit = useCommand({
    async run(step, known: QuantityRule) {
      const unfinished = uploadComplaint()
      if (unfinished) return toast.show(unfinished)
      // Must be set before complaints is read below, as it would be undefined otherwise and let
      // any input through.
      wasTried.value = true
      if (Object.values(complaints.value ?? {}).some(Boolean)) return
      const complaint = weightComplaint(form.netWeight, node)
      if (complaint) return toast.error(complaint)

      await step.send(async () => {
        // Weight and quantity are always sent, also where others have corrected them since.
        await takeNews(step, async () => formOf({ ...node, ...(await loadHandling(node)) }))
        // Copied after the merge, so that the request and the later comparison use the same values
        // even if the user goes on typing.
        const entered = deepCopy(form)
        const request = () =>
          node.loadNodeId
            ? multiModifyLoadUnloadInfo(multiStopChange(entered, node))
            : modifyLoadUnloadInfo(singleStopChange(entered, node, known))
        // A second request would add the photos again.
        const find = async () => holdsChange(entered, await loadHandling(node))
        // find compares the platform's present state with the copy, which tells whether an earlier
        // request already took effect.
        return onlyOnce(step, request, { tries, entered, find })
      })
      await leave('提交成功')
    },
  })

  return { node, rule, form, complaints, submit }
}
