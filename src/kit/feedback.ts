import { shallowRef } from 'vue'

export interface PhoneToast {
  title: string
  icon?: 'none' | 'success' | 'error'
  /** In ms. */
  duration?: number
}

const DEFAULT_DURATION = 1500

/** What the phone shows over everything; the root component draws it. */
export const phoneToast = shallowRef<PhoneToast>()
export const phoneLoading = shallowRef<{ title: string; mask: boolean }>()

let timer: ReturnType<typeof setTimeout> | undefined

/** The phone's own short notice. A new one takes the place of the last. */
export function showToast(options: PhoneToast | string) {
  const toast = typeof options === 'string' ? { title: options } : options
  clearTimeout(timer)
  phoneToast.value = toast
  timer = setTimeout(() => (phoneToast.value = undefined), toast.duration ?? DEFAULT_DURATION)
}

export function hideToast() {
  phoneToast.value = undefined
}

/** One indicator for the whole app. With a mask it blocks touches. */
export function showLoading(title = '加载中...', { mask = false } = {}) {
  phoneLoading.value = { title, mask }
}

/** Harmless when none shows. */
export function hideLoading() {
  phoneLoading.value = undefined
}
