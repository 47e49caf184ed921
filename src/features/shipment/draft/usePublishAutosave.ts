import { watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { debounced } from '@/async/debounced'
import { onHide, onShow, onUnload } from '@/kit/pages'
import { applyPatch, changesBetween } from '@/utils/records'
import type { ShipmentForm } from '../form/useShipmentForm'
import { getShipmentDraft, saveShipmentDraft } from './shipment-draft'
import { storedVisibleKeys } from './visible-keys'

/**
 * Keeps the draft equal to the form. While another page covers the form the draft is that page's, and on return the
 * form takes over only what was changed there: answers that reached it meanwhile are kept.
 */
export function usePublishAutosave({ form, visibleKeys }: ShipmentForm) {
  /** The draft as the form left it to the pages above. */
  let lent: PublishFormData | null = null

  const save = () => saveShipmentDraft('all', form)
  const saveSoon = debounced(save)

  function takeBack() {
    const draft = getShipmentDraft()
    // Another form, opened above this one or in another window, has a draft of its own.
    if (lent && draft?.traceGoodsId === lent.traceGoodsId) applyPatch(form, changesBetween(lent, draft))
    lent = null
    save()
    storedVisibleKeys.write(visibleKeys.value)
  }

  watch(form, () => lent || saveSoon())
  watch(visibleKeys, storedVisibleKeys.write)
  onShow(takeBack)
  onHide(() => {
    saveSoon.cancel()
    lent = save()
  })
  onUnload(() => {
    saveSoon.cancel()
    storedVisibleKeys.clear()
  })
}
