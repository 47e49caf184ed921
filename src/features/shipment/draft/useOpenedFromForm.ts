import type { Side } from '@/features/places/address/address'
import { createDefaultPublishForm } from '../form/new-form'
import { usePublishScene } from '../publish-scene'
import type { FieldKey } from '../templates/fields'
import { trackPublishFieldClick } from '../tracking/events'
import { getShipmentDraft } from './shipment-draft'
import { storedVisibleKeys } from './visible-keys'

/** For a page that edits a part of a form: it starts from `draft`, saves with `saveShipmentDraft`, and goes back. */
export function useOpenedFromForm() {
  const draft = getShipmentDraft() ?? createDefaultPublishForm()
  const visibleKeys = storedVisibleKeys.read()

  return {
    /** A copy, as it was when the page opened. */
    draft,
    scene: usePublishScene() ?? 'professional',
    /** `withoutForm` answers when no form is open. */
    visible: (key: FieldKey, withoutForm = true) => visibleKeys?.includes(key) ?? withoutForm,
    trackField: (key: FieldKey, side?: Side) => trackPublishFieldClick(draft.tmplType, key, side),
  }
}
