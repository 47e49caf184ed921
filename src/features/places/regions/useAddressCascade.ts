import { computed, toRef, type MaybeRef } from 'vue'
import { useRegionStore } from './store'
import {
  allOption,
  choicesOf,
  optionOf,
  selectionFrom,
  type AddressOption,
  type RegionSelection,
} from './region-selection'

/** The columns of a region picker and what is chosen in them. A ref given as `modelValue` follows the choices. */
export function useAddressCascade({ modelValue }: { modelValue?: MaybeRef<RegionSelection> } = {}) {
  const regionStore = useRegionStore()
  const value = toRef(modelValue ?? selectionFrom([]))

  const selection = computed({
    get: () => choicesOf(value.value, regionStore.tree),
    set: choices => void (value.value = selectionFrom(choices)),
  })

  const columns = computed(() => {
    const shown = [[allOption(0), ...regionStore.tree.map(optionOf)]]
    for (const { name, children } of selection.value)
      if (children?.length) shown.push([allOption(shown.length, name), ...children.map(optionOf)])
    return shown
  })

  /** Fails quietly: the picker shows that there are no regions. */
  const load = () => regionStore.ensureLoaded().catch(error => console.warn('[region] 加载失败:', error))
  void load()

  /** What was chosen further down goes; of a region that has parts, the whole is chosen at first. */
  function onSelect(level: number, item: AddressOption) {
    const choices = [...selection.value.slice(0, level), item]
    if (item.children?.length) choices.push(allOption(level + 1, item.name))
    selection.value = choices
  }

  return {
    regionStore,
    selection,
    columns,
    load,
    isActive: (level: number, item: AddressOption) => selection.value[level]?.code === item.code,
    onSelect,
    onReset: () => void (selection.value = []),
    buildResult: () => selectionFrom(selection.value),
  }
}
