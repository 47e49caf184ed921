import { computed, ref, watch } from 'vue'
import { findLengthSpec } from './lengths'
import type { VehicleOffer } from './offer'
import { lengthsOfType, type VehicleSelection } from './selection'

/** The new index of the item that was shown or, when it is gone, of its neighbour. */
function follow<Item>(index: number, before: Item[], after: Item[]) {
  const moved = after.indexOf(before[index])
  return moved >= 0 ? moved : Math.max(0, Math.min(index, after.length - 1))
}

/** One of the chosen vehicles at a time: a type, in one of its chosen lengths. */
export function useVehiclePreview(chosen: { offer: VehicleOffer; selection: VehicleSelection }) {
  const typeIndex = ref(0)
  const lengthIndex = ref(0)

  const types = computed(() =>
    chosen.selection.types.flatMap(code => chosen.offer.types.filter(type => type.code === code)),
  )
  const type = computed(() => types.value.at(typeIndex.value))
  const lengths = computed(() => (type.value ? lengthsOfType(type.value, chosen.selection.lengths) : []))
  const spec = computed(() => findLengthSpec(lengths.value[lengthIndex.value] ?? ''))

  function showType(index: number) {
    typeIndex.value = index
    lengthIndex.value = 0
  }

  watch(types, (after, before) => {
    if (after.length > before.length) showType(after.length - 1)
    else typeIndex.value = follow(typeIndex.value, before, after)
  })
  watch([type, lengths], ([typeAfter, after], [typeBefore, before]) => {
    lengthIndex.value = typeAfter === typeBefore ? follow(lengthIndex.value, before, after) : 0
  })

  return {
    types,
    type,
    spec,
    showType,
    hasPrevious: computed(() => lengthIndex.value > 0),
    hasNext: computed(() => lengthIndex.value < lengths.value.length - 1),
    browse: (step: 1 | -1) => void (lengthIndex.value += step),
  }
}
