import { ref } from 'vue'
import { trackEvent } from '@/utils/track'

/** Undefined until the sheet is first wanted. */
export const isVersionPickerOpen = ref<boolean>()

export function openVersionPicker() {
  trackEvent('cargo_switch_version_click')
  isVersionPickerOpen.value = true
  trackEvent('cargo_switch_version_popup_imp')
}
