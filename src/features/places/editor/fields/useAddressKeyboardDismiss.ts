import { hideKeyboard } from '@/kit/screen/keyboard'

/** In px. */
const SLACK = 10

/** Listeners for `v-on` of a form: dragging it takes the keyboard away, which would hide the suggestions. */
export function useAddressKeyboardDismiss() {
  let start: Touch | undefined

  return {
    touchstartPassive({ target, touches }: TouchEvent) {
      // Within a field a drag moves the caret.
      start = (target as Element).matches('input, textarea') ? undefined : touches[0]
    },
    touchmovePassive({ touches: [now] }: TouchEvent) {
      if (!start) return
      if (Math.max(Math.abs(now.clientX - start.clientX), Math.abs(now.clientY - start.clientY)) > SLACK)
        hideKeyboard()
    },
  }
}
