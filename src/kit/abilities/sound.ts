/** Plays once; the function that comes back stops it. A phone that can't or won't play stays silent. */
export function playSound(url: string) {
  const audio = new Audio(url)
  audio.play().catch(() => {})
  return () => audio.pause()
}
