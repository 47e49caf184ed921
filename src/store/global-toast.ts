import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { topPage, type Page } from '@/kit/pages'

export interface ToastOptions {
  msg?: string
  /** In ms. */
  duration?: number
  iconName?: 'success' | 'error' | 'info' | 'warning'
  /** "vertical" puts the icon above the text. */
  direction?: 'horizontal' | 'vertical'
  position?: 'top' | 'middle' | 'bottom'
  /** Runs once, when the toast has gone by itself; not after its page was closed. */
  closed?: () => void
}

export interface ShownToast extends ToastOptions {
  /** The page that asked; the toast shows there only. */
  page: Page | undefined
}

/** Short notices of a page. A new one takes the place of the last. */
export const useGlobalToastStore = defineStore('global-toast', () => {
  const toast = shallowRef<ShownToast>()
  let timer: ReturnType<typeof setTimeout> | undefined

  function show(options: ToastOptions | string, defaults: ToastOptions = {}) {
    const given = typeof options === 'string' ? { msg: options } : options
    const next: ShownToast = {
      duration: 2000,
      position: 'middle',
      ...defaults,
      ...given,
      page: topPage.value,
    }
    clearTimeout(timer)
    toast.value = next
    timer = setTimeout(() => {
      if (toast.value !== next) return
      toast.value = undefined
      if (next.page?.stage !== 'closed') next.closed?.()
    }, next.duration)
  }

  return {
    toast,
    show: (options: ToastOptions | string) => show(options),
    success: (options: ToastOptions | string) => show(options, { iconName: 'success', duration: 1500 }),
    error: (options: ToastOptions | string) => show(options, { iconName: 'error', direction: 'vertical' }),
    info: (options: ToastOptions | string) => show(options, { iconName: 'info' }),
    warning: (options: ToastOptions | string) => show(options, { iconName: 'warning' }),
    close: () => {
      clearTimeout(timer)
      toast.value = undefined
    },
  }
})
