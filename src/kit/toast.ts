import { shallowRef } from 'vue'
import { topPage } from './pages'

interface ToastOptions {
  /** In ms. */
  duration?: number
  /** Runs when the toast has gone by itself, not when another has taken its place. */
  closed?: () => void
  /** It tells why everything else fails just now, so for a second no other toast replaces it. */
  isUrgent?: boolean
  /**
   * It says only that something couldn't be loaded, and yields to whatever else tells of that. False: it answers what
   * the user has done, and yields to nothing. Without either it yields to its own text.
   */
  yields?: boolean
}

interface Toast extends ToastOptions {
  text: string
  icon?: 'success' | 'error' | 'warning'
}

const URGENT_FOR = 1000

/** The root component draws it, above whichever page shows. */
export const shownToast = shallowRef<Toast>()

let timer: ReturnType<typeof setTimeout> | undefined
let shownAt = 0
/** What a page tells itself, until the user acts or leaves it: a failure after that is news. */
let withdrawn: { text: string; page: unknown } | undefined
/** The toast tells more than a failed load, and the user hasn't acted since. No toast that yields takes its place. */
let isNews = false
for (const act of ['pointerdown', 'keydown'])
  addEventListener(act, () => ((withdrawn = undefined), (isNews = false)), { capture: true })

const yieldsTo = (text: string, { isUrgent, ...shown }: Toast) =>
  !isUrgent && (shown.yields ?? shown.text === text)

function close() {
  clearTimeout(timer)
  shownToast.value = undefined
  isNews = false
}

const kind =
  (icon: Toast['icon'], usualDuration = 2000) =>
  (text: string, { duration = usualDuration, ...options }: ToastOptions = {}) => {
    if (!text || (shownToast.value?.isUrgent && performance.now() - shownAt < URGENT_FOR)) return
    const next = { text, icon, ...options }
    if (isNews && next.yields) return
    if (withdrawn && withdrawn.page === topPage.value && yieldsTo(withdrawn.text, next)) return
    close()
    shownToast.value = next
    isNews = !next.yields
    shownAt = performance.now()
    timer = setTimeout(() => {
      close()
      options.closed?.()
    }, duration)
  }

/** Something else tells of a failed load: until the user acts, no toast that yields shows, nor one with this text. */
function withdraw(text = '') {
  withdrawn = { text, page: topPage.value }
  const { value: shown } = shownToast
  if (shown && yieldsTo(text, shown)) close()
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
