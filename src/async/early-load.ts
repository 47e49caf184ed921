/** In ms: an answer that nobody has taken by then is out of date. */
const GOOD_FOR = 10_000

/**
 * A load that can begin before the page or the code that shows it is here. That one takes the answer over, once; whoever
 * asks later asks anew, and so does another owner.
 */
export function earlyLoad<Data>(load: () => Promise<Data>, owner: () => string) {
  let early: { owner: string; at: number; answer: Promise<Data> } | undefined

  function begin() {
    early = { owner: owner(), at: performance.now(), answer: load() }
    // Told by whoever takes it over.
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
