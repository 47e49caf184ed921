import { computed } from 'vue'
import { useThemeColorStore } from '@/store/theme-color'

/** For pages that wear the colours of the publish form they were opened from. */
export function useThemeColors() {
  const theme = useThemeColorStore()
  return {
    active: computed(() => theme.publishV2Active),
    themeStyle: computed(() => (theme.publishV2Active ? theme.publishV2ThemeStyle : {})),
    primaryColor: computed(() => theme.palette.primary),
    primaryLight: computed(() => theme.palette.lightBg),
    buttonBackground: computed(() => theme.palette.buttonGradient),
    buttonShadowColor: computed(() =>
      theme.publishV2Active ? theme.publishV2Tokens.btnShadowColor : 'rgba(255, 127, 76, 0.2)',
    ),
  }
}
