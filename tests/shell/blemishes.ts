import type { Page } from 'playwright-core'

/** Gives a function that names the pictures that can't be shown. Call it before the page loads. */
export function watchPictures(page: Page) {
  // A control may put something else in the place of a picture that failed; then only the network knows.
  const failed: string[] = []
  page.on('response', response => {
    if (response.request().resourceType() === 'image' && response.status() >= 400) failed.push(response.url())
  })
  page.on('requestfailed', request => {
    const isGivenUp = request.failure()?.errorText === 'net::ERR_ABORTED'
    if (request.resourceType() === 'image' && !isGivenUp) failed.push(request.url())
  })
  return async () => [...new Set([...(await page.evaluate(unreadablePictures)), ...failed])]
}

/** What is cut off at the screen's left or right edge, though nobody can scroll or swipe to it. */
export const tooWide = (page: Page) => page.evaluate(beyondTheEdges)

// What follows runs in the browser, each function by itself.

/** Also those that wait to be scrolled to, and those that came but are no pictures. */
async function unreadablePictures() {
  const addresses = new Set<string>()
  const broken: string[] = []
  for (const element of document.querySelectorAll('body *')) {
    if (element instanceof HTMLImageElement) {
      if (element.getAttribute('src')) addresses.add(element.src)
      else if (element.checkVisibility()) broken.push(element.outerHTML)
    }
    for (const part of [null, '::before', '::after']) {
      const { backgroundImage, maskImage } = getComputedStyle(element, part)
      for (const [, address] of (backgroundImage + maskImage).matchAll(/url\("((?:\\.|[^"\\])*)"\)/g))
        addresses.add(address!.replace(/\\(.)/g, '$1'))
    }
  }
  await Promise.all(
    [...addresses].map(src =>
      Object.assign(new Image(), { src })
        .decode()
        .catch(() => broken.push(src)),
    ),
  )
  return broken
}

function beyondTheEdges() {
  const MOVES_SIDEWAYS =
    '.leaflet-container, .van-notice-bar__wrap, .van-swipe-cell__left, .van-swipe-cell__right'
  const { clientWidth, clientHeight } = document.documentElement

  function sticksOut({ left, right, width }: DOMRect) {
    return width > 0 && (left < -1 || right > clientWidth + 1)
  }

  /** Its content is meant to be wider than itself. */
  function holdsMore(element: Element) {
    const { overflowX, overflowY, textOverflow } = getComputedStyle(element)
    if (textOverflow === 'ellipsis' && overflowX !== 'visible') return true
    // A box that scrolls up and down may scroll sideways by accident. One that should is low, or says so.
    return (
      /auto|scroll/.test(overflowX) && (overflowY === 'hidden' || element.clientHeight < clientHeight / 3)
    )
  }

  function search(node: Node): string[] {
    if (!(node instanceof Element)) {
      const range = new Range()
      range.selectNodeContents(node)
      return sticksOut(range.getBoundingClientRect()) ? [`the text "${node.textContent}"`] : []
    }
    // Ornaments may bleed over the edge.
    if (node.matches(`[aria-hidden="true"], ${MOVES_SIDEWAYS}`)) return []
    if (getComputedStyle(node).visibility === 'hidden') return []
    const box = node.getBoundingClientRect()
    if (sticksOut(box) && !node.matches('.van-swipe__track')) {
      // Of a carousel or of tabs that slide, the slide in view counts.
      if (node.matches('.van-swipe-item')) return []
      return [`<${node.localName} class="${node.classList}"> from ${box.left} to ${box.right}`]
    }
    return node instanceof SVGElement || holdsMore(node) ? [] : [...node.childNodes].flatMap(search)
  }

  return [...document.body.children].flatMap(search)
}

/** Fields that rewrite what their user types, since they don't stand on the app's own. */
export const strayFields = (page: Page) =>
  page
    .locator('.van-field:not(.text-field, .text-field *)')
    .locator(':is(input, textarea).van-field__control:not([readonly], [disabled])')
    .filter({ visible: true })
    .evaluateAll(fields => fields.map(field => field.outerHTML))
