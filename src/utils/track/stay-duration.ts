import type { EventProperties } from './properties'

interface StayDurationOptions {
  track: (event: string, properties: EventProperties) => void
  /** The event that tells that the page has been opened. */
  pageLabel: string
  getAccountProperties: () => EventProperties & { page_name: string }
  /** In ms. */
  now?: () => number
}

/** Tells when a page shows and, once it hides, how long it was looked at. */
export function createStayDurationTracker({
  track,
  pageLabel,
  getAccountProperties,
  now = () => performance.now(),
}: StayDurationOptions) {
  let start: number | undefined

  return {
    show() {
      start = now()
      track(pageLabel, { ...getAccountProperties() })
      return true
    },
    /** False when the page hasn't been shown since. */
    hide() {
      if (start === undefined) return false
      const seconds = Math.max(0, Math.round((now() - start) / 1000))
      start = undefined
      const account = getAccountProperties()
      track('cargo_stay_duration', { stay_duration: seconds, page_label: account.page_name, ...account })
      return true
    },
  }
}
