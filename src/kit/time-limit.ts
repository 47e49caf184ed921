/** `AbortSignal.timeout`, which came to iPhones with iOS 16 only. */
export function timeLimit(ms: number) {
  const abortion = new AbortController()
  setTimeout(() => abortion.abort(), ms)
  return abortion.signal
}
