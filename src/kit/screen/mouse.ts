import '@vant/touch-emulator'

/** Farther than a hand trembles in a click, in px. */
const DRAG = 5

/** With a mouse, controls hear touches, and the wheel or a drag moves what scrolls sideways. */
export function connectMouse() {
  document.addEventListener('wheel', turn, { passive: false })
  document.addEventListener('mousedown', event => event.button === 0 && drag(event))
}

function turn(event: WheelEvent) {
  const strip = stripAt(event.target)
  if (!strip || event.ctrlKey || Math.abs(event.deltaX) > Math.abs(event.deltaY)) return
  const before = strip.scrollLeft
  strip.scrollLeft += event.deltaY
  // At the end of the strip the wheel scrolls the page.
  if (strip.scrollLeft !== before) event.preventDefault()
}

function drag({ target, clientX: start }: MouseEvent) {
  const strip = stripAt(target)
  if (!strip) return
  const before = strip.scrollLeft
  const listening = new AbortController()
  const { signal } = listening
  let isDragged = false
  const follow = ({ clientX }: MouseEvent) => {
    isDragged ||= Math.abs(clientX - start) > DRAG
    if (isDragged) strip.scrollLeft = before + start - clientX
  }
  const swallow = (click: MouseEvent) => isDragged && click.stopPropagation()
  document.addEventListener('mousemove', follow, { signal })
  document.addEventListener('click', swallow, { signal, capture: true })
  // The click comes after "mouseup", and still has to be caught.
  document.addEventListener('mouseup', () => setTimeout(() => listening.abort()), { signal })
}

/** The nearest thing that scrolls, if it does so sideways only. */
function stripAt(target: EventTarget | null) {
  for (let element = target as Element | null; element; element = element.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(element)
    if (/auto|scroll/.test(overflowY) && element.scrollHeight > element.clientHeight) return
    if (/auto|scroll/.test(overflowX) && element.scrollWidth > element.clientWidth) return element
  }
}
