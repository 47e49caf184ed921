import { shallowRef } from 'vue'

/** What the phone shows over everything; the root component draws it. */
export const phoneLoading = shallowRef<{ title: string; mask: boolean }>()

/** One indicator for the whole app. With a mask it blocks touches. */
export function showLoading(title = '加载中...', { mask = false } = {}) {
  phoneLoading.value = { title, mask }
}

/** Harmless when none shows. */
export function hideLoading() {
  phoneLoading.value = undefined
}
