import type { Operation } from '.'

/** For services that answer in a field `data`: their answers read like all others. */
export const answersInData = <Body, Model>(operation: Operation<Body, Model>) =>
  (async (...args: Parameters<Operation<Body, Model>>) => {
    const answer: Awaited<ReturnType<typeof operation>> & { data?: Model } = await operation(...args)
    return { ...answer, model: answer.model ?? answer.data }
  }) as Operation<Body, Model>
