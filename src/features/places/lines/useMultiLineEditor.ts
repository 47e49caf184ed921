/*
 * Holds the state of the form for a line with many stops. Edits change `line.stops`, which
 * `useLineMileage` watches, so a moved outer stop blanks the mileage and has it measured anew.
 * `submit` goes on to `saveMultiLine` once neither duplicates, a running measurement nor the rules
 * raise a complaint. That complaint and the last refusal share one `error` text.
 */
import { computed, reactive, ref } from 'vue'
import { once } from '@/async/once'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { SIDES, type Side } from '../address/address'
import { addressChooser } from '../address/choosers'
import { spellAddress } from '../address/spellings'
import { placeEditorPages } from '../pages'
import { cloneCommonLine, createLine, createLineStop, isStopFilled, MAX_STOPS, stopsOf } from './line'
import type { CommonLine, LineStop } from './line'
import { saveMultiLine } from './stored-multi-line'
import { useLineMileage } from './useLineMileage'
import { useLineSaving } from './useLineSaving'
import { findDuplicateStops, TOO_MANY_STOPS, validateCommonLine } from './validation'

/** A line with many stops: a stored one, or a new one. */
export function useMultiLineEditor(stored: CommonLine = createLine('multiple')) {
  const line = reactive(cloneCommonLine(stored))
  const mileage = useLineMileage(line)

  // Puts the list together again in the order of `SIDES`: the given group takes the place of its
  // role's stops, and the other side's are carried over.
  function replaceGroup(role: Side, group: LineStop[]) {
    line.stops = SIDES.flatMap(side => (side === role ? group : stopsOf(line.stops, side)))
  }

  function addStop(role: Side) {
    if (line.stops.length >= MAX_STOPS) return toast.show(TOO_MANY_STOPS)
    replaceGroup(role, [...stopsOf(line.stops, role), createLineStop(role)])
  }

  async function removeStop(stop: LineStop) {
    const question = { title: '提醒', msg: '确认删除该地址吗？' }
    if (isStopFilled(stop) && !(await useGlobalMessageStore().isConfirmed(question))) return
    // Filtered after the answer, from the list as it is by then, so changes made while the
    // question was open are kept.
    line.stops = line.stops.filter(({ key }) => key !== stop.key)
  }

  const editing = once(async (stop: LineStop) => {
    // Stops and address book entries have different ids, so neither takes over the other's.
    const data = JSON.stringify(spellAddress('entry', { ...stop, id: '' }))
    const address = await addressChooser.ask(
      placeEditorPages.address.address({ type: stop.role, multiStop: 1, data }),
    )
    // Without an address the stop stays as it was.
    if (address) Object.assign(stop, address, { id: stop.id })
  })

  const { save, isSaving, refusal } = useLineSaving(() => saveMultiLine(line), {
    success: '线路保存成功',
    failure: '线路保存失败，请重试',
  })

  const isSubmitted = ref(false)
  // Duplicates show even while the road is being measured. The full check waits for the measuring
  // to end, because the mileage it reads may be blank until then.
  const complaint = computed(
    () =>
      findDuplicateStops(line.stops) ??
      (mileage.isMeasuring ? '运输里程计算中，请稍候' : validateCommonLine(line)),
  )

  async function submit() {
    isSubmitted.value = true
    const duplicates = findDuplicateStops(line.stops)
    if (duplicates) toast.show(duplicates)
    if (!complaint.value) await save()
  }

  return reactive({
    line,
    mileage,
    replaceGroup,
    addStop,
    removeStop,
    editStop: editing.run,
    submit,
    isSaving,
    /** From the first try to save, the complaint follows every change and goes once the line is right. */
    error: computed(() => (isSubmitted.value ? complaint.value || refusal.value : '')),
    // Hides a refusal as well, until the next `submit`.
    clearError: () => void (isSubmitted.value = false),
  })
}

export type MultiLineEditor = ReturnType<typeof useMultiLineEditor>
