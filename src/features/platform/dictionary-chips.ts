import { computed } from 'vue'
import { useDictionary } from './dictionaries'

/** A dictionary as the options of a filter's row, without some of its codes. It loads when the result is called. */
export const dictionaryChips =
  (code: string, without: readonly string[] = []) =>
  () => {
    const items = useDictionary(code)
    return computed(() =>
      items.value
        .filter(item => !without.includes(item.dictValue))
        .map(item => ({ label: item.valueName, value: item.dictValue })),
    )
  }
