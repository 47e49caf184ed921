/** For the values of a page's query; a missing one is empty, malformed text stays as it is. */
export function decodeOnce(text: string | undefined): string {
  if (!text) return ''
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}
