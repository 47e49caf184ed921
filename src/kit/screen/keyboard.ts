/** Takes the phone's keyboard away. */
export function hideKeyboard() {
  if (document.activeElement?.matches('input, textarea')) (document.activeElement as HTMLElement).blur()
}

export interface PhoneKeyboard {
  /** In px; 0 while it is away. */
  height: number
  /** From the window's bottom to its top edge, in px. Less than its height while the page is pushed up. */
  bottom: number
}

/** In px. What hides less of the window is a bar of the browser. */
const LOWEST_KEYBOARD = 120

/** Tells of the phone's keyboard, now and at each change. Gives the function that ends this. */
export function watchKeyboard(listener: (keyboard: PhoneKeyboard) => void) {
  const { visualViewport: visible } = window
  if (!visible) return () => {}
  const tell = () => {
    const { height, scale, offsetTop } = visible
    const hidden = innerHeight - height * scale
    listener({ height: hidden < LOWEST_KEYBOARD ? 0 : hidden, bottom: innerHeight - height - offsetTop })
  }
  const listening = new AbortController()
  for (const type of ['resize', 'scroll']) visible.addEventListener(type, tell, { signal: listening.signal })
  tell()
  return () => listening.abort()
}
