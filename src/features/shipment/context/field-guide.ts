import { onScopeDispose, shallowRef } from 'vue'
import type { FieldKey } from '../templates/fields'

/** What a failed rule can point at: a field, one of two whole sections, or the guarantee's agreement. */
export type FieldTarget = FieldKey | 'address' | 'agreement' | 'guaranteeTick'

/** The `id` of the element that `scrollToField` brings into view. */
export const publishFieldElementId = (key: FieldTarget) => `publish-field-${key}`

/** Leads the user to a field, for those who don't know which section holds it. */
export function createFieldGuide() {
  const sectionsElement = shallowRef<HTMLElement | null>(null)
  const editors = new Map<FieldTarget, () => unknown>()

  return {
    /** Holds the sections; two forms may be alive at once, with the same ids. */
    sectionsElement,
    scrollToField(key: FieldTarget) {
      const field = sectionsElement.value?.querySelector(`#${publishFieldElementId(key)}`)
      // Centred, a card as tall as the screen would lose its heading and what it has to say there.
      const block = field && field.clientHeight > innerHeight / 2 ? 'start' : 'center'
      field?.scrollIntoView({ block, behavior: 'smooth' })
    },
    /** Opens the field's sheet or page, if its section is there. */
    openField: (key: FieldTarget) => void editors.get(key)?.(),
    /** A section tells, while it is set up, how one of its fields is edited. */
    onOpenField(key: FieldTarget, open: () => unknown) {
      editors.set(key, open)
      // The section that replaces this one may be set up before this one goes.
      onScopeDispose(() => editors.get(key) === open && editors.delete(key))
    },
  }
}
