import { debounced } from '@/async/debounced'
import { onHide } from '@/kit/pages'

const SECRET_TAPS = 5
/** In ms: a longer pause starts the count anew. */
const WINDOW = 2000
/** In ms: so long a first tap waits for a second. */
const SINGLE_DELAY = 500

/** Tells a single tap from five in a row. Gives the listener for the taps. */
export function useAvatarTaps({ onSingle, onSecret }: Record<'onSingle' | 'onSecret', () => void>) {
  let taps = 0
  const startOverSoon = debounced(startOver, WINDOW)
  const singleSoon = debounced(() => {
    startOver()
    onSingle()
  }, SINGLE_DELAY)

  function startOver() {
    taps = 0
    startOverSoon.cancel()
    singleSoon.cancel()
  }
  onHide(startOver)

  return () => {
    singleSoon.cancel()
    startOverSoon()
    if (++taps === 1) singleSoon()
    if (taps < SECRET_TAPS) return
    startOver()
    onSecret()
  }
}
