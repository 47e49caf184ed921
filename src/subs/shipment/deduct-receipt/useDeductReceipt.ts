/*
 * Edits the deduction and receipt terms of a shipment draft on cards whose order can change. The
 * terms editor gets saving.run as its last step, which stores the draft, sends the default flags
 * over the page's channel, saves the order if it changed and leaves.
 */
import { reactive, ref, watch } from 'vue'
import { once } from '@/async/once'
import { saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { useOpenedFromForm } from '@/features/shipment/draft/useOpenedFromForm'
import { shownTerms } from '@/features/shipment/terms/table'
import { useTermsEditor } from '@/features/shipment/terms/useTermsEditor'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { usePage } from '@/kit/pages'
import { loadDeductCardOrder, saveDeductCardOrder, withShownOrder, type DeductCard } from './card-order'

/** The terms of the draft on cards. Nothing is kept until all that show have passed. */
export function useDeductReceipt() {
  const { draft, visible } = useOpenedFromForm()
  const { channel } = usePage()
  const leave = useLeave()
  const names = shownTerms(visible)

  const saveFlags = reactive({ zeroRounding: false, lossDeductible: false, fixDet: false, receipt: false })
  channel?.on('deductDefaultConfigInit', (flags: typeof saveFlags) => Object.assign(saveFlags, flags))

  const order = useLoaded(loadDeductCardOrder)
  const cards = ref<DeductCard[]>([])
  // Cards of terms that the form doesn't show are left out, and undefined data gives an empty
  // list.
  watch(order.data, (all = []) => (cards.value = all.filter(({ key }) => names.includes(key))))

  const saving = once(async () => {
    saveShipmentDraft('settlementInfo', draft.settlementInfo)
    saveShipmentDraft('shippingInfo', draft.shippingInfo)
    saveShipmentDraft('receiptAddressLabel', draft.receiptAddressLabel)
    channel?.emit('deductDefaultConfigConfirm', { ...saveFlags })

    const before = order.data.value ?? []
    // The page holds only the shown cards, so they are put back among the hidden ones before the
    // orders are compared.
    const after = withShownOrder(before, cards.value)
    if (after.some(({ key }, index) => key !== before[index]?.key)) saveDeductCardOrder(after)
    await leave()
  })
  const editor = useTermsEditor(draft, 'page', saving.run)

  // While a save is running, this returns true without asking the editor again.
  return { editor, order, cards, saveFlags, confirm: () => saving.isRunning.value || editor.confirm(names) }
}
