/*
 * Runs the page for changing a waybill's fees, from loading to saving. The waybill is loaded into
 * a reactive form, and the cards for the receivable and payable sides are computed from it, so an
 * edit of a fee renews lines and totals. Cost items and their configuration load on their own and
 * join the form when they arrive. Submitting checks the form, reads the waybill again, sends the
 * result and leaves the page.
 */
import { computed, reactive, watchEffect } from 'vue'
import { useDictionary } from '@/features/platform/dictionaries'
import { loadCostConfig, loadCostItems } from '@/features/waybills/fees/cost-config'
import { CostType } from '@/features/waybills/fees/fee-items'
import { feePartsOf } from '@/features/waybills/fees/fee-parts'
import { feeAmountText } from '@/features/waybills/fees/fee-texts'
import { WaybillRights } from '@/features/waybills/rights'
import { sharedForm, type TakeNews } from '@/hooks/command/shared-form'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { toast } from '@/kit/toast'
import { pick } from '@/utils/records'
import { asText } from '@/utils/text'
import {
  complaintOf,
  linesOf,
  loadChange,
  refusalOf,
  totalOf,
  type Asked,
  type FreightChange,
} from './change'
import { sendChange } from './send'

const SIDES = [
  { side: CostType.RECEIVABLE, word: '应收' },
  { side: CostType.PAYABLE, word: '应付' },
]

export function useModifyFreight(asked: Asked) {
  const leave = useLeave()
  const costs = useLoaded(() => Promise.all([loadCostItems(), loadCostConfig()]))

  let takeNews: TakeNews<FreightChange>
  /** Nothing for a waybill that is refused: the page is on its way back. */
  const loaded = useLoaded(async () => {
    const change = await loadChange(asked)
    const refusal = refusalOf(change)
    if (!refusal) {
      const form = reactive(change)
      // Set before the form is handed out. Submitting returns early without a form, so it can't
      // reach takeNews while that is still unset.
      takeNews = sharedForm(form, feePartsOf)
      return form
    }
    await leave()
    toast.error(refusal)
  })
  // The two loads may finish in either order; the effect runs again when either arrives. Until
  // then the form works with an empty list of cost items.
  watchEffect(() => {
    if (loaded.data.value) loaded.data.value.fees.costItems = costs.data.value?.[0] ?? []
  })

  const dictionary = useDictionary('tms_sett_method')
  // Sorted as a copy, because sort works in place and would change the dictionary's own array from
  // within a computed value. Entries without a sortNum count as 0.
  const methods = computed(() =>
    [...dictionary.value]
      .sort((one, other) => (one.sortNum ?? 0) - (other.sortNum ?? 0))
      .map(item => ({ label: asText(item.valueName), value: asText(item.dictValue) }))
      .filter(({ label, value }) => label && value),
  )

  const cards = computed(() => {
    const change = loaded.data.value
    const config = costs.data.value?.[1]
    if (!change) return []
    const lines = linesOf(change)
    return SIDES.map(({ side, word }) => ({
      word,
      lines: lines.filter(line => line.side === side),
      total: config ? feeAmountText(totalOf(change.fees, lines, side, config)) : '--',
    }))
  })

  const { run: submit, isRunning: isSubmitting } = useCommand({
    needs: asked.isShipper ? WaybillRights.modifyFreightAsShipper : WaybillRights.modifyTmsFreight,
    async run(step) {
      const change = loaded.data.value
      if (!change) return
      const complaint = complaintOf(change)
      if (complaint) stopWith(complaint)
      await step.send(async () => {
        // All amounts are sent, also those that others have changed since.
        let stored: FreightChange = change
        await takeNews(step, async () => (stored = await loadChange(asked)))
        // Only the detail and the driver's method are taken from the fresh load; the form's own
        // fees stay, as they hold the user's edits. The renewed driverMethod is what editedFlag is
        // then measured against. If nothing was loaded, stored is still the change itself and this
        // alters nothing.
        return sendChange(Object.assign(change, pick(stored, 'detail', 'driverMethod')))
      })
      await leave('修改运费成功')
    },
  })

  return { loaded, costs, cards, methods, leave, submit, isSubmitting }
}
