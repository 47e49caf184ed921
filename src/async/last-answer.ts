/** Asks only when the question differs from the last one, or that one failed. */
export function lastAnswer<Question, Answer>(ask: (question: Question) => Promise<Answer>) {
  let last: { key: string; answer: Promise<Answer> } | undefined

  return (question: Question) => {
    const key = JSON.stringify(question)
    if (last?.key === key) return last.answer
    const mine = (last = { key, answer: ask(question) })
    mine.answer.catch(() => last === mine && (last = undefined))
    return mine.answer
  }
}
