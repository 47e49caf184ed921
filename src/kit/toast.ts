import { shallowRef } from 'vue'

interface ToastOptions {
  /** In ms. */
  duration?: number
  /** Runs when the toast has gone by itself, not when another has taken its place. */
  closed?: () => void
}

interface Toast extends ToastOptions {
  text: string
  icon?: 'success' | 'error' | 'warning'
}

/** The root component draws it, above whichever page shows. */
export const shownToast = shallowRef<Toast>()

let timer: ReturnType<typeof setTimeout> | undefined

function close() {
  clearTimeout(timer)
  shownToast.value = undefined
}

const kind =
  (icon: Toast['icon'], usualDuration = 2000) =>
  (text: string, { duration = usualDuration, ...options }: ToastOptions = {}) => {
    if (!text) return
    close()
    shownToast.value = { text, icon, ...options }
    timer = setTimeout(() => {
      close()
      options.closed?.()
    }, duration)
  }

/** The app's short notice. A new one takes the place of the last. */
export const toast = {
  show: kind(undefined),
  success: kind('success', 1500),
  error: kind('error'),
  warning: kind('warning'),
  close,
}
