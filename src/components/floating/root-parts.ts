import { shallowRef, type FunctionalComponent } from 'vue'

// What `ask-at-root.ts` has put at the app's root. They stand alone so that the start loads nothing else of it.
export const rootQuestion = shallowRef<FunctionalComponent>()
export const rootView = shallowRef<FunctionalComponent>()

/** What covers the home for the first seconds. */
export const startCover = shallowRef<FunctionalComponent>()

/** A dialog of the app itself, which stays whichever page shows. */
export const appDialog = shallowRef<FunctionalComponent>()
