/** Tells of an element's first size and of each change, before that is drawn. Gives the function that ends this. */
export function watchSize(element: Element, listener: () => void) {
  const observer = new ResizeObserver(listener)
  observer.observe(element)
  return () => observer.disconnect()
}
