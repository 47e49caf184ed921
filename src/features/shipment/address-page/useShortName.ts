import { computed, ref } from 'vue'
import { MAX_SHORT_NAME_LENGTH, type Address } from '@/features/places/address/address'

/** A place brings a name along, and takes it away again. One that the user has typed outlasts them all. */
export function useShortName(address: Address) {
  const typed = ref<string>()
  const cut = (name: string) => name.trim().slice(0, MAX_SHORT_NAME_LENGTH)

  return {
    shown: computed(() => typed.value ?? cut(address.shortName)),
    type: (name: string) => void (typed.value = name),
    /** Who has emptied the name gets the place's own back. */
    settle: () => void (typed.value = typed.value?.trim() || undefined),
    toSave: () => cut(typed.value ?? '') || cut(address.shortName) || cut(address.detail),
  }
}
