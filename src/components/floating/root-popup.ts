import { shallowRef, type FunctionalComponent } from 'vue'

/** What `askInPopup` has put at the app's root. It stands alone so that the start loads nothing else of it. */
export const rootPopup = shallowRef<FunctionalComponent>()
