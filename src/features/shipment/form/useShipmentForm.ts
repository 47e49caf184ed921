import { computed, reactive, watch, type Ref } from 'vue'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { applyPatch, changesBetween, deepCopy } from '@/utils/records'
import type { FieldKey } from '../templates/fields'
import { computeVisibleFieldKeys } from '../templates/visibility'
import { drawConsequences } from './consequences'
import type { FormPatch } from './new-form'

/**
 * A form while it is filled in. It and its inner records stay the same objects for life, so anyone may hold them.
 * What the user chooses is simply written into it; what the app fills in goes through `suggest`.
 */
export function useShipmentForm(
  first: PublishFormData,
  config: Readonly<Ref<TemplateConfigEntry[] | undefined>>,
) {
  const form: PublishFormData = reactive(deepCopy(first))
  /** The form as it would be had the user touched nothing. */
  const untouched: PublishFormData = reactive(deepCopy(first))
  const edits = computed(() => changesBetween(untouched, form))

  /** Fills in defaults, however late they come: they spare what the user has changed, and don't count as a change. */
  function suggest(patch: FormPatch) {
    const spared = edits.value
    for (const record of [form, untouched]) applyPatch(record, patch, spared)
  }

  /** For what follows from other fields: it overwrites, counts as no change, and is open to suggestions again. */
  function reset(patch: FormPatch) {
    for (const record of [form, untouched]) applyPatch(record, patch)
  }

  function replace(next: PublishFormData) {
    for (const record of [form, untouched]) applyPatch(record, changesBetween(record, next))
  }

  watch(form, () => drawConsequences(form), { immediate: true })

  /** The user hides a field in one template only. */
  const hidden = reactive(new Set<string>())
  // Newly loaded preferences already lack the hidden fields, or show them again.
  watch(config, () => hidden.clear())
  const inTemplate = (key: FieldKey) => `${form.tmplType} ${key}`
  const visibleKeys = computed(() =>
    computeVisibleFieldKeys(form, config.value ?? []).filter(key => !hidden.has(inTemplate(key))),
  )

  return {
    form,
    edits,
    isEdited: computed(() => Object.keys(edits.value).length > 0),
    suggest,
    reset,
    replace,
    visibleKeys,
    visible: (key: FieldKey) => visibleKeys.value.includes(key),
    hideField: (key: FieldKey) => void hidden.add(inTemplate(key)),
  }
}

export type ShipmentForm = ReturnType<typeof useShipmentForm>
