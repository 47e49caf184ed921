import { shallowRef, type FunctionalComponent } from 'vue'

// What `ask-in-popup.ts` has put at the app's root. They stand alone so that the start loads nothing else of it.
export const rootPopup = shallowRef<FunctionalComponent>()
export const rootOverlay = shallowRef<FunctionalComponent>()

/** What covers the home for the first seconds. */
export const startCover = shallowRef<FunctionalComponent>()
