const numbersOf = (version: string) => /^\s*v?\s*(\d+(?:\.\d+)*)/i.exec(version)?.[1]?.split('.').map(Number)

/** Number by number: "1.0.100" is newer than "1.0.97". What can't be read is never newer, nor is anything newer than it. */
export function isNewerVersion(candidate: string, current: string) {
  const ours = numbersOf(candidate)
  const theirs = numbersOf(current)
  if (!ours || !theirs) return false
  const length = Math.max(ours.length, theirs.length)
  const differences = Array.from({ length }, (_, place) => (ours[place] ?? 0) - (theirs[place] ?? 0))
  return (differences.find(Boolean) ?? 0) > 0
}
