import { pause } from './pause'

interface Asking {
  /** In ms, from an answer to the next question. */
  every?: number
  /** In ms. After that nothing is asked any more. */
  patience?: number
  /** So many questions at the most. */
  times?: number
  /** False when nobody waits for the answer any more. */
  isWanted?: () => boolean
}

/** Asks again and again, one question after the other, until the answer holds something. Resolves with the last one. */
export async function askUntil<Answer>(
  ask: () => Answer,
  { every = 1000, patience = Infinity, times = Infinity, isWanted = () => true }: Asking = {},
) {
  const deadline = Date.now() + patience
  let answer: Awaited<Answer> | undefined
  for (let asked = 1; isWanted() && Date.now() < deadline; asked++) {
    answer = await ask()
    if (answer || asked === times) break
    await pause(every)
  }
  return answer
}
