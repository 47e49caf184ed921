import { ref } from 'vue'
import { trackEvent } from '@/utils/track'

/** Undefined until the sheet is first wanted. */
export const isVersionSheetOpen = ref<boolean>()

export function openVersionSheet() {
  trackEvent('cargo_switch_version_click')
  isVersionSheetOpen.value = true
  trackEvent('cargo_switch_version_popup_imp')
}
