import { onScopeDispose, watch } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { debounced } from '@/async/debounced'
import { onBackPress, onHide, onShow, onUnload } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { applyPatch, changesBetween } from '@/utils/records'
import type { ShipmentForm } from '../form/useShipmentForm'
import { discardPublished, getShipmentDraft, giveBackDraft, saveShipmentDraft } from './shipment-draft'
import { storedVisibleKeys } from './visible-keys'

/** The home and the form above it hold the same shipment, so both must hear that it was sent. */
const sentListeners = new Set<(traceGoodsId: string, by: PublishFormData) => void>()

/**
 * Keeps the draft equal to the form. While another page covers the form the draft is that page's, and on return the
 * form takes over only what was changed there: answers that reached it meanwhile are kept. With `follow`, the form
 * also goes along when the draft has become another shipment, or is gone.
 */
export function usePublishAutosave(
  { form, visibleKeys }: ShipmentForm,
  follow?: (draft: PublishFormData | null) => unknown,
) {
  const owner = accountKey()
  /** Also before the first show: a home may be set up below another form. */
  let isCovered = true
  const before = getShipmentDraft()
  /** The draft as it was when another page covered the form. */
  let lent = follow ? before : null
  let sentTrace: string | undefined
  const isSent = () => sentTrace === form.traceGoodsId

  const save = () => (isSent() || accountKey() !== owner ? null : saveShipmentDraft('all', form))
  const saveSoon = debounced(save)

  function takeBack() {
    const draft = getShipmentDraft()
    if (lent && draft?.traceGoodsId === lent.traceGoodsId) applyPatch(form, changesBetween(lent, draft))
    // Another form, opened above this one, has replaced the draft.
    else if (draft || lent || isSent()) follow?.(draft)
    isCovered = false
    save()
    storedVisibleKeys.write(visibleKeys.value)
  }

  function lend() {
    saveSoon.cancel()
    if (!isCovered) lent = save()
    isCovered = true
  }

  function hearOfSending(traceGoodsId: string, by: PublishFormData) {
    if (traceGoodsId !== form.traceGoodsId) return
    sentTrace = traceGoodsId
    if (by !== form && !isCovered) follow?.(null)
  }
  sentListeners.add(hearOfSending)
  onScopeDispose(() => sentListeners.delete(hearOfSending))

  watch(form, () => isCovered || saveSoon())
  // A saved goods source is opened again under the same trace, and must not count as sent.
  watch(
    () => form.traceGoodsId,
    () => (sentTrace = undefined),
    { flush: 'sync' },
  )
  watch(visibleKeys, keys => isCovered || storedVisibleKeys.write(keys))
  onShow(takeBack)
  onHide(lend)

  let goesBack = false
  // Saved goods that were only looked at don't stay for the home: its next shipment would replace them.
  if (form.goodsId && !follow) onBackPress(() => void (goesBack = true))
  onUnload(() => {
    const isOnlyLookedAt = goesBack && !isSent()
    // Not saved once more, which would overwrite what another tab has stored.
    isCovered ||= isOnlyLookedAt
    lend()
    if (isOnlyLookedAt) giveBackDraft(before)
    storedVisibleKeys.clear()
  })

  return {
    /** The platform has the shipment: it is a draft no more, here or on a page below. */
    discardDraft() {
      const { traceGoodsId } = form
      discardPublished(traceGoodsId)
      for (const hear of sentListeners) hear(traceGoodsId, form)
    },
  }
}
