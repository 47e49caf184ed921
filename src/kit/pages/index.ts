export { absoluteAddress, splitAddress, type PageAddress } from './address'
export * from './hooks'
export type { Page, PageDef, PageStyle, Query, ShareContent } from './page'
export { default as PageStack } from './PageStack.vue'
export {
  alivePages,
  findDef,
  getPages,
  isPageAddress,
  isTabPath,
  navigateBack,
  navigateTo,
  onBeforeNavigate,
  onNavigated,
  pressBack,
  redirectTo,
  reLaunch,
  renewPages,
  switchTab,
  topPage,
  type Navigation,
} from './stack'
