import { readonly, ref } from 'vue'
import type { CapacityType, PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { latest } from '@/async/latest'
import { onShow } from '@/kit/pages'
import { TERMS_AFTER_CAPACITY_CHANGE } from '../form/capacity-change'
import type { EntryType } from '../form/entry'
import { formForTemplate } from '../form/template-change'
import type { ShipmentForm } from '../form/useShipmentForm'
import { loadFormBasics } from './basics'
import { START_STEPS } from './steps'

/** Gives a form its starting values: at once, and whenever it starts anew. Only the newest start writes. */
export function usePublishInit({ form, suggest, reset, replace }: ShipmentForm, entryType: EntryType) {
  /** Where the form's content comes from: the entry, until it begins anew. */
  const origin = ref(entryType)
  const initCompleted = ref(false)

  const steps = START_STEPS.map(step => ({ ...step, ...latest(async () => step.find(form), suggest) }))

  async function start(chosen = steps) {
    for (const step of chosen) step.forget()
    const due = chosen.filter(step => step.when(form, origin.value))
    await Promise.all(due.map(step => step.run().catch(error => console.error('[publish-v2] start', error))))
  }

  function beginWith(next: PublishFormData, from: EntryType) {
    replace(next)
    origin.value = from
    return start()
  }

  const changeTemplate = (tmplType: PublishTemplateType) =>
    beginWith(formForTemplate(form, tmplType), 'normal')

  async function changeCapacityType(type: CapacityType) {
    if (type === form.publishMainBodyType) return
    form.publishMainBodyType = type
    reset(TERMS_AFTER_CAPACITY_CHANGE)
    // The draft's own terms were just reset, so the user's defaults apply again.
    if (origin.value === 'draft') origin.value = 'normal'
    await start()
  }

  void loadFormBasics()
  void start().then(() => (initCompleted.value = true))
  onShow(() => initCompleted.value && void start(steps.filter(step => step.atEachShow)))

  return {
    origin: readonly(origin),
    initCompleted: readonly(initCompleted),
    beginWith,
    changeTemplate,
    changeCapacityType,
  }
}
