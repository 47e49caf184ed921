import { computed, ref, shallowRef } from 'vue'
import type { CalcResult } from '@/api/receiving/confirmation-types'
import { latest } from '@/async/latest'
import { reasonOf } from '@/utils/failure'
import { omit, pick } from '@/utils/records'

export interface Calculation<Form> {
  /** The fields that the sums depend on. */
  inputs: readonly (keyof Form)[]
  calculate: (form: Form, changed: (keyof Form)[]) => Promise<CalcResult>
  /** What was entered for a field ends when one of these changes. */
  restsOn?: Partial<Record<keyof Form, (keyof Form)[]>>
  /** What the form takes over from an answer. */
  takeOver?: (result: CalcResult) => Partial<Form>
}

export const failureText = (failure: unknown) =>
  (failure as { errMsg?: string } | undefined)?.errMsg || reasonOf(failure, '网络异常，请重试')

/** Keeps a form and the server's sums in step, and knows when they aren't. */
export function useAutoCalc<Form extends object>(
  blank: Form,
  { inputs, restsOn, calculate, takeOver }: Calculation<Form>,
) {
  const form = shallowRef<Form>(blank)
  const result = shallowRef<CalcResult>({})
  /** The values for which `result` holds. */
  const calculated = shallowRef<Partial<Form>>({})
  const failure = ref('')

  // Since the last answer, not the last request: a change whose answer was dropped or lost is named again.
  const changed = computed(() => inputs.filter(field => form.value[field] !== calculated.value[field]))
  const fits = computed(() => !changed.value.length)

  function accept(answer: CalcResult, values: Form = form.value) {
    result.value = answer
    form.value = calculated.value = { ...values, ...takeOver?.(answer) }
  }
  const newest = latest(() => calculate(form.value, changed.value), accept)

  async function recalculate() {
    failure.value = ''
    if (fits.value) return newest.forget()
    await newest.run().catch((error: unknown) => {
      console.error('[自动试算] 试算请求失败', error)
      failure.value = failureText(error)
    })
  }

  /** With `touched`, these fields count as changed, whatever they held, and the other new values don't. */
  function change(values: Partial<Form>, ...touched: (keyof Form)[]) {
    const isNew = (field: keyof Form) => field in values && values[field] !== form.value[field]
    const isNews = inputs.some(isNew)
    // Named together with what it rests on, it would be taken for what the user wants now.
    const outdated = changed.value.filter(field => !(field in values) && restsOn?.[field]?.some(isNew))
    const last = pick<Partial<Form>, keyof Form>(takeOver?.(result.value) ?? {}, ...outdated)
    form.value = { ...form.value, ...last, ...values }
    calculated.value = { ...calculated.value, ...last }
    if (touched.length) calculated.value = omit({ ...calculated.value, ...values }, ...touched)
    if (isNews || touched.length) void recalculate()
  }

  return { form, result, fits, calcing: newest.isRunning, failure, accept, change, recalculate }
}
