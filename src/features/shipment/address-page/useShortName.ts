import { computed, ref } from 'vue'
import { MAX_SHORT_NAME_LENGTH, type Address } from '@/features/places/address/address'
import { cutText } from '@/utils/text'

/** A place brings a name along, and takes it away again. */
export function useShortName(address: Address) {
  const typed = ref<string>()
  const cut = (name: string) => cutText(name.trim(), MAX_SHORT_NAME_LENGTH)

  return {
    shown: computed(() => typed.value ?? cut(address.shortName)),
    type: (name: string) => void (typed.value = name),
    forget: () => void (typed.value = undefined),
    /** If the user has emptied the name, the place's own name counts again. */
    settle: () => void (typed.value = typed.value?.trim() || undefined),
    toSave: () => cut(typed.value ?? '') || cut(address.shortName) || cut(address.detail),
  }
}
