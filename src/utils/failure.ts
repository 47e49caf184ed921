/** What an error, or a refused answer, has to say to the user. */
export function reasonOf(failure: unknown, otherwise: string) {
  const message = (failure as { message?: unknown } | null | undefined)?.message
  return (typeof message === 'string' && message) || otherwise
}
