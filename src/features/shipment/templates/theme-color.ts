import { defineStore } from 'pinia'
import { computed, ref, watchEffect } from 'vue'
import { BULK, GENERAL, QUICK, STEEL } from '@/configs/publish-templates'
import { isThemedTemplate, PUBLISH_THEME_TOKENS, type ThemedTemplate } from '@/configs/publish-themes'
import { setRootVariables } from '@/kit/screen/root-style'
import { storage } from '@/kit/storage'

/** Storage key: the template whose colours pages take outside a publish form. */
export const THEME_COLOR_CODE = 'THEME_COLOR_CODE'

/** Turns pictures in the brand's orange red. */
const ORANGE_TO_RED = 'hue-rotate(-37deg) saturate(1.9) brightness(0.95)'

const names = { [BULK]: 'red', [GENERAL]: 'blue', [STEEL]: 'orange', [QUICK]: 'simple' } as const
const headers = { [BULK]: '#FBDCD8', [GENERAL]: '#DCE7FA', [STEEL]: '#FBE3D2', [QUICK]: '#FBDCD8' }

function storedTemplate(): ThemedTemplate {
  const code = String(storage.get(THEME_COLOR_CODE) ?? '')
  return isThemedTemplate(code) ? code : STEEL
}

/** The colours of publishing: those of the form that is open, else those of the stored template. */
export const useThemeColorStore = defineStore('theme-color-store', () => {
  const stored = ref<ThemedTemplate>(storedTemplate())
  const publishV2Active = ref(false)
  const publishV2TmplType = ref<ThemedTemplate>(BULK)
  /** What was stored when the form opened. */
  let before: unknown

  const template = computed(() => (publishV2Active.value ? publishV2TmplType.value : stored.value))
  const publishV2Tokens = computed(() => PUBLISH_THEME_TOKENS[publishV2TmplType.value])

  const publishV2ThemeStyle = computed(() => ({
    '--publish-primary': publishV2Tokens.value.primaryColor,
    '--publish-primary-pressed': publishV2Tokens.value.primaryPressed,
    '--publish-primary-light': publishV2Tokens.value.primaryLight,
    '--publish-footer-new-btn-bg': publishV2Tokens.value.footerNewBtnBg,
    '--publish-btn-shadow-color': publishV2Tokens.value.btnShadowColor,
    '--dialog-wash': headers[publishV2TmplType.value],
    '--brand': publishV2Tokens.value.primaryColor,
    '--brand-text': publishV2Tokens.value.textColor,
    '--brand-faint': publishV2Tokens.value.primaryLight,
    // Only the quick form has the tab bar below it.
    ...(publishV2TmplType.value === QUICK && { '--brand-pictures': ORANGE_TO_RED }),
  }))
  // Replaces the brand's colours while a form is open, so that every page, sheet and dialog takes the form's.
  watchEffect(() => setRootVariables(publishV2Active.value ? publishV2ThemeStyle.value : {}))

  const palette = computed(() => {
    const { primaryColor, primaryLight, footerNewBtnBg } = PUBLISH_THEME_TOKENS[template.value]
    return {
      primary: primaryColor,
      lightBg: primaryLight,
      headerGradient: `linear-gradient(180deg, ${headers[template.value]} 0%, #FFFFFF 55%)`,
      buttonGradient: footerNewBtnBg,
    }
  })

  /** Reads the stored template again. */
  const refresh = () => void (stored.value = storedTemplate())

  /** A publish form gives the pages opened from it the colours of its template. */
  function activatePublishV2Theme(tmplType: string) {
    if (!publishV2Active.value) before = storage.get(THEME_COLOR_CODE)
    publishV2TmplType.value = isThemedTemplate(tmplType) ? tmplType : BULK
    publishV2Active.value = true
  }

  /** The form is gone, and with it what its pages have stored. */
  function deactivatePublishV2Theme() {
    if (!publishV2Active.value) return
    publishV2Active.value = false
    publishV2TmplType.value = BULK
    storage.set(THEME_COLOR_CODE, before)
    refresh()
  }

  return {
    themeName: computed(() => names[template.value]),
    publishV2Active,
    publishV2TmplType,
    publishV2Tokens,
    publishV2ThemeStyle,
    palette,
    refresh,
    activatePublishV2Theme,
    deactivatePublishV2Theme,
  }
})
