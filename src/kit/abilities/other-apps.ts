import { onAppHide } from '../app'

/** How long the phone may take to bring the other app up, in ms. */
const PATIENCE = 1000

/**
 * Opens an address that belongs to another app of the phone. The browser doesn't tell whether there is one: true when
 * something has covered this app within a moment.
 */
export const openOtherApp = (address: string) =>
  new Promise<boolean>(resolve => {
    const stopListening = onAppHide(() => end(true))
    const clock = setTimeout(() => end(false), PATIENCE)
    function end(isCovered: boolean) {
      clearTimeout(clock)
      stopListening()
      resolve(isCovered)
    }
    location.href = address
  })
