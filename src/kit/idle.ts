/** In ms: how long nobody must have waited for an answer, and how long a task waits for that. */
const QUIET = 200
const PATIENCE = 10_000

let awaited = 0
let lastAnswer = -Infinity

/** Marks an answer that somebody waits for. */
export function whileAwaited<Answer>(answer: Promise<Answer>) {
  const end = () => {
    awaited--
    lastAnswer = performance.now()
  }
  awaited++
  answer.then(end, end)
  return answer
}

export const isAnswerAwaited = () => awaited > 0

const isQuiet = () => !awaited && performance.now() - lastAnswer >= QUIET

/** Runs when the phone has nothing better to do: what shows has its data, and the network is free. */
export function whenIdle(task: () => void) {
  const deadline = performance.now() + PATIENCE

  function wait() {
    if (!isQuiet() && performance.now() < deadline) setTimeout(wait, QUIET / 2)
    else if ('requestIdleCallback' in window) requestIdleCallback(task, { timeout: PATIENCE })
    else setTimeout(task, 2000)
  }
  wait()
}
