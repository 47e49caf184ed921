/*
 * Lays a one-level-at-a-time walk over the address cascade. The cascade holds the choices and
 * columns; here only the wanted level is added, from which the visible options and the step titles
 * follow. Picking moves the level down, `goBackTo` moves it up, and `finish` either ends the walk
 * or leads one level deeper.
 */
import { computed, ref, shallowRef } from 'vue'
import { isAllOption, selectionFrom, type AddressOption, type RegionSelection } from './region-selection'
import { useAddressCascade } from './useAddressCascade'

const STEP_TITLES = ['选择省', '选择市', '选择区']

/** A walk down the regions that shows one level at a time. */
export function useRegionSteps(selected: RegionSelection) {
  // A ref of its own, so that the choices made here don't reach the caller's `selected` before
  // `finish` gives the result.
  const choice = shallowRef(selected.path.length ? { ...selected, isAllRegion: false } : selectionFrom([]))
  const { selection, columns, onSelect, ...cascade } = useAddressCascade({ modelValue: choice })
  const wantedLevel = ref(Math.max(0, selected.path.length - 1))
  // The wanted level may lie beyond the columns there are: with a path of three but no regions
  // loaded yet, min(2, 0) shows level 0, and the level rises by itself when the columns come.
  const level = computed(() => Math.min(wantedLevel.value, columns.value.length - 1))

  const steps = computed(() =>
    STEP_TITLES.map((title, index) => {
      // Choices below the shown level are hidden, so those steps bear their plain titles.
      const chosen = index <= level.value ? selection.value[index] : undefined
      const name = chosen && !isAllOption(chosen) ? chosen.name : ''
      return { text: name || title, isChosen: Boolean(name) }
    }),
  )

  function pick(option: AddressOption, at = level.value) {
    onSelect(at, option)
    // `onSelect` has by now opened the column for the parts, so the next level exists.
    wantedLevel.value = option.children?.length ? at + 1 : at
  }

  function goBackTo(step: number) {
    // The choice at `step` itself stays: going back to 0 keeps the province and drops the rest.
    selection.value = selection.value.slice(0, step + 1)
    wantedLevel.value = step
  }

  /** Gives the choice. If the last region has parts, it shows those first and gives nothing. */
  function finish() {
    // After `goBackTo` a region with parts can stand last, as the choice below it was cut off.
    const last = selection.value.at(-1)
    if (!last?.children?.length) return cascade.buildResult()
    pick(last, selection.value.length - 1)
  }

  const options = computed(() => columns.value[level.value])
  return { ...cascade, selection, level, steps, options, pick, goBackTo, finish }
}
