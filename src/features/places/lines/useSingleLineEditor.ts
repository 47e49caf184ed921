/*
 * Holds the state of the form for a line with two ends. `editEnd` and `pickEnd` open different
 * pages, but both go through `choosing`, which waits for an address and puts a new stop in that
 * end's slot. `useLineMileage` sees the moved end and measures the road again. `submit` checks the
 * line's rules, then the mileage, and stores and leaves after both pass.
 */
import { reactive, ref, watch } from 'vue'
import { once } from '@/async/once'
import { guardCertification } from '@/features/account/guards'
import { useCommand } from '@/hooks/command/useCommand'
import { useLeave } from '@/hooks/useLeave'
import type { PageAddress } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { SIDES, type Side } from '../address/address'
import { addressChooser } from '../address/choosers'
import { validateLineMileage } from '../address/mileage'
import { spellAddress } from '../address/spellings'
import type { addressBookPage, placeEditorPages } from '../pages'
import { createLine, createLineStop, type CommonLine } from './line'
import { saveSingleLine } from './stored-single-line'
import { useLineMileage } from './useLineMileage'
import { validateSingleLine } from './validation'

/** The address book that the ends of a line come from. */
interface Book {
  editorPage: typeof placeEditorPages.address
  listPage: typeof addressBookPage
  /** Its addresses name who hands over or takes in the goods. */
  hasUnits: boolean
}

/** A line with one place to load and one to unload: a stored one, or a new one. */
export function useSingleLineEditor(book: Book, stored: CommonLine = createLine('single')) {
  // Made reactive without a copy, so edits also change the object that the caller passed in.
  const line = reactive(stored)
  const mileage = useLineMileage(line)
  const leave = useLeave()

  const mileageError = ref<string>()
  const checkMileage = () => (mileageError.value = validateLineMileage(line.mileageKm))
  // An empty mileage brings no complaint here, since a moved end blanks the field until the new
  // length is known.
  watch(
    () => line.mileageKm,
    text => (mileageError.value = validateLineMileage(text, { required: false })),
  )

  const choosing = once(async (side: Side, path: PageAddress) => {
    if (!(await guardCertification(undefined, { needCompanyAuth: true, needRealName: false }))) return
    const address = await addressChooser.ask(path)
    if (!address) return
    // Ends are found by their index in `SIDES`, so `line.stops` has to keep that order.
    const at = SIDES.indexOf(side)
    // The end of a stored line stays the same record when it moves.
    line.stops[at] = createLineStop(side, { ...address, id: address.id || (line.id && line.stops[at].id) })
  })

  function editEnd(side: Side) {
    const data = JSON.stringify(spellAddress('entry', line.stops[SIDES.indexOf(side)]))
    return choosing.run(side, book.editorPage.address({ type: side, data, editWay: line.id ? 1 : undefined }))
  }

  const pickEnd = (side: Side) => choosing.run(side, book.listPage.address({ type: side, page: 'way' }))

  // Builds new stops, so that each place gets the role of the slot it moves to. From and to change
  // places, which makes the watched way differ and the mileage be measured again.
  function swapEnds() {
    const [load, unload] = line.stops
    line.stops = [createLineStop('load', unload), createLineStop('unload', load)]
  }

  const saving = useCommand({
    async run(step) {
      const complaint = validateSingleLine(line)
      if (complaint) return toast.show(complaint)
      // The check also sets `mileageError`, so a bad mileage stops the save without a toast.
      if (checkMileage()) return
      await step.send(() => saveSingleLine(line, book))
      await leave(line.id ? '线路更新成功' : '线路创建成功')
    },
  })

  return reactive({
    line,
    mileage,
    mileageError,
    checkMileage,
    editEnd,
    pickEnd,
    swapEnds,
    submit: () => saving.run(),
    isSaving: saving.isRunning,
  })
}

export type SingleLineEditor = ReturnType<typeof useSingleLineEditor>
