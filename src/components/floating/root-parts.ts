import { shallowRef, type FunctionalComponent } from 'vue'

// What `ask-at-root.ts` shows. In a file of its own, so that the start doesn't load the rest of that one.
export const rootQuestion = shallowRef<FunctionalComponent>()
export const rootView = shallowRef<FunctionalComponent>()

/** What covers the home for the first seconds. */
export const startCover = shallowRef<FunctionalComponent>()

/** A dialog of the app itself, which stays whichever page shows. */
export const appDialog = shallowRef<FunctionalComponent>()
