import { shallowRef } from 'vue'

interface ToastOptions {
  /** In ms. */
  duration?: number
  /** Runs when the toast has gone by itself, not when another has taken its place. */
  closed?: () => void
  /** It tells why everything else fails just now, so for a second no other toast replaces it. */
  isUrgent?: boolean
  /** It says only that something couldn't be loaded, and yields to whatever else tells of that. */
  yields?: boolean
}

interface Toast extends ToastOptions {
  text: string
  icon?: 'success' | 'error' | 'warning'
}

const URGENT_FOR = 1000
/** In ms. What a page asks for side by side fails within this time. */
const TOGETHER = 1000

/** The root component draws it, above whichever page shows. */
export const shownToast = shallowRef<Toast>()

let timer: ReturnType<typeof setTimeout> | undefined
let shownAt = 0
let withdrawn = { text: '', at: -TOGETHER }

function close() {
  clearTimeout(timer)
  shownToast.value = undefined
}

const kind =
  (icon: Toast['icon'], usualDuration = 2000) =>
  (text: string, { duration = usualDuration, ...options }: ToastOptions = {}) => {
    if (!text || (shownToast.value?.isUrgent && performance.now() - shownAt < URGENT_FOR)) return
    const isTold = options.yields || text === withdrawn.text
    if (isTold && performance.now() - withdrawn.at < TOGETHER && !options.isUrgent) return
    close()
    shownToast.value = { text, icon, ...options }
    shownAt = performance.now()
    timer = setTimeout(() => {
      close()
      options.closed?.()
    }, duration)
  }

/** Something else tells of a failed load: for a second, neither a toast that yields shows nor one with this text. */
function withdraw(text = '') {
  withdrawn = { text, at: performance.now() }
  const { value: shown } = shownToast
  if (shown && (shown.yields || shown.text === text) && !shown.isUrgent) close()
}

/** The app's short notice. A new one takes the place of the last. */
export const toast = {
  show: kind(undefined),
  success: kind('success', 1500),
  error: kind('error'),
  warning: kind('warning'),
  close,
  withdraw,
}
