import { computed } from 'vue'
import { useThemeColorStore } from './theme-color'

/** The colours of the open publish form, for code. Styles have them as the brand's tokens already. */
export function useThemeColors() {
  const theme = useThemeColorStore()
  return {
    active: computed(() => theme.publishV2Active),
    primaryColor: computed(() => theme.palette.primary),
    primaryLight: computed(() => theme.palette.lightBg),
    buttonBackground: computed(() => theme.palette.buttonGradient),
    buttonShadowColor: computed(() =>
      theme.publishV2Active ? theme.publishV2Tokens.btnShadowColor : 'rgba(255, 127, 76, 0.2)',
    ),
  }
}
