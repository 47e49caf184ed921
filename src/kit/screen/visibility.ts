interface VisibilityOptions {
  /** How much of the element must show, from 0 to 1. */
  ratio: number
  /** So many px at the window's top are covered. */
  topOffset: number
}

/** Tells whenever an element comes into view or leaves it. Gives the function that ends this. */
export function watchVisibility(
  element: Element,
  { ratio, topOffset }: VisibilityOptions,
  listener: (isVisible: boolean) => void,
) {
  const observer = new IntersectionObserver(
    reports => reports.forEach(report => listener(report.intersectionRatio >= ratio)),
    { threshold: ratio, rootMargin: `${-topOffset}px 0px 0px` },
  )
  observer.observe(element)
  return () => observer.disconnect()
}
