import { readonly, ref, watch } from 'vue'

const isPainted = ref(false)

/**
 * False until the app's first page is on the screen. Each file asked for before that holds the paint up, so the home's
 * pictures and lazy parts wait for it.
 */
export const hasAppPainted = readonly(isPainted)

export const afterFirstPaint = (work: () => unknown) => void watch(isPainted, work, { once: true })

/** To be called when the first page is in the document: the next frame paints it. */
export function expectFirstPaint() {
  requestAnimationFrame(() => requestAnimationFrame(() => (isPainted.value = true)))
}
