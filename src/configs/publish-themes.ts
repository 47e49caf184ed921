import { BULK, GENERAL, QUICK, STEEL } from './publish-templates'

const red = {
  primaryColor: '#F53F3F',
  primaryPressed: '#CB2634',
  /** Reads at 4.5 : 1 on a light ground. */
  textColor: '#CB2634',
  primaryLight: '#FFF4F1',
  footerNewBtnBg: 'linear-gradient(90deg, #ff5e29 0%, #f53f3f 100%)',
  btnShadowColor: 'rgba(255, 127, 76, 0.2)',
}

/** The colours of publishing by template: bulk goods, general cargo, steel, and the quick form. */
export const PUBLISH_THEME_TOKENS = {
  [BULK]: red,
  [GENERAL]: {
    primaryColor: '#165DFF',
    primaryPressed: '#0E42D2',
    textColor: '#165DFF',
    primaryLight: '#EEF6FF',
    footerNewBtnBg: '#165DFF',
    btnShadowColor: 'rgba(22, 93, 255, 0.2)',
  },
  [STEEL]: {
    primaryColor: '#FF7D00',
    primaryPressed: '#D25F00',
    textColor: '#AD5400',
    primaryLight: '#FFF7E8',
    footerNewBtnBg: '#FF7D00',
    btnShadowColor: 'rgba(255, 125, 0, 0.2)',
  },
  [QUICK]: red,
}
export type ThemedTemplate = keyof typeof PUBLISH_THEME_TOKENS

export const isThemedTemplate = (code: unknown): code is ThemedTemplate =>
  typeof code === 'string' && Object.hasOwn(PUBLISH_THEME_TOKENS, code)
