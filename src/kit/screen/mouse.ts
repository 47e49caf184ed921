import '@vant/touch-emulator'

/** Farther than a hand slips in a click, in px. */
const DRAG = 10

/** What a drag moves, beside strips. Elsewhere a hand that slips still clicks. */
const PULLED = '.van-pull-refresh, .van-swipe, .van-swipe-cell, .van-floating-panel'

/** Where the left button went down last, with the strip that it moves. */
let press = { x: 0, y: 0, strip: undefined as Element | undefined, scrollLeft: 0, isPull: false }
let isDragged = false

/**
 * With a mouse, controls hear touches, the wheel or a drag moves what scrolls sideways, and no pull ends in a click.
 * Beside the phone the wheel moves what scrolls in it.
 */
export function connectMouse() {
  document.addEventListener('wheel', turn, { passive: false })
  document.addEventListener('mousedown', event => event.button === 0 && take(event))
  document.addEventListener('mousemove', event => event.buttons === 1 && drag(event))
  // A key's click counts none.
  const swallow = (click: MouseEvent) => isDragged && click.detail && click.stopPropagation()
  document.addEventListener('click', swallow, { capture: true })
}

function turn(event: WheelEvent) {
  const { target, clientY, deltaX, deltaY, ctrlKey } = event
  if (ctrlKey || Math.abs(deltaX) > Math.abs(deltaY)) return
  if ((target as Element).querySelector('main')) return scrollerNear(clientY)?.scrollBy(0, deltaY)
  const strip = stripAt(target)
  if (!strip) return
  const before = strip.scrollLeft
  strip.scrollLeft += deltaY
  // At the end of the strip the wheel scrolls the page.
  if (strip.scrollLeft !== before) event.preventDefault()
}

function take({ target, clientX: x, clientY: y }: MouseEvent) {
  const strip = stripAt(target)
  const isPull = Boolean(strip ?? (target as Element).closest(PULLED))
  press = { x, y, strip, scrollLeft: strip?.scrollLeft ?? 0, isPull }
  isDragged = false
}

function drag({ clientX, clientY }: MouseEvent) {
  const { x, y, strip, scrollLeft, isPull } = press
  isDragged ||= isPull && Math.hypot(clientX - x, clientY - y) > DRAG
  if (isDragged && strip) strip.scrollLeft = scrollLeft + x - clientX
}

/** What scrolls in the phone at this height, or else in its middle. */
function scrollerNear(y: number) {
  for (const height of [y, innerHeight / 2]) {
    let element = document.elementFromPoint(innerWidth / 2, height)
    while (element && !scrollsDown(element)) element = element.parentElement
    if (element) return element
  }
}

/** The nearest thing that scrolls, if it does so sideways only. */
function stripAt(target: EventTarget | null) {
  for (let element = target as Element | null; element; element = element.parentElement) {
    if (scrollsDown(element)) return
    if (mayScroll(getComputedStyle(element).overflowX) && element.scrollWidth > element.clientWidth)
      return element
  }
}

const mayScroll = (overflow: string) => /auto|scroll/.test(overflow)
const scrollsDown = (element: Element) =>
  mayScroll(getComputedStyle(element).overflowY) && element.scrollHeight > element.clientHeight
