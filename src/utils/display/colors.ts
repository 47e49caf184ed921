/** "#fa0" and "#ffaa00" alike. */
export function hexToRgba(hex: string, alpha: number) {
  const digits = hex.replace('#', '')
  // In the replacement `$&` is the matched digit, so "fa0" becomes "ffaa00".
  const full = digits.length === 3 ? digits.replace(/./g, '$&$&') : digits
  // "ffaa00" gives 255, 170 and 0.
  const channels = [0, 2, 4].map(start => parseInt(full.slice(start, start + 2), 16))
  return `rgba(${[...channels, alpha].join(',')})`
}
