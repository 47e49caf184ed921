/** In ms: an answer that nobody has taken by then is out of date. */
const GOOD_FOR = 10_000

/**
 * Starts a load before the page that shows the data is there. The first to take the answer gets it; later
 * calls load anew, and so does another owner.
 */
export function earlyLoad<Data>(load: () => Promise<Data>, owner: () => string) {
  let early: { owner: string; at: number; answer: Promise<Data> } | undefined

  function begin() {
    early = { owner: owner(), at: performance.now(), answer: load() }
    // Whoever takes the answer over handles the failure.
    early.answer.catch(() => {})
  }

  async function take() {
    const begun = early
    early = undefined
    const isGood = begun?.owner === owner() && performance.now() - begun.at < GOOD_FOR
    return isGood ? begun.answer : load()
  }
  return { begin, take }
}
