/** Without a network a decorative picture leaves its place empty: browsers would draw a torn one there. */
export function hideMissingPictures() {
  for (const [event, visibility] of [
    ['error', 'hidden'],
    ['load', ''],
  ] as const) {
    const mark = ({ target }: Event) => {
      if (target instanceof HTMLImageElement && !target.alt) target.style.visibility = visibility
    }
    document.addEventListener(event, mark, true)
  }
}
