/** What an error, or a refused answer, has to say to the user. */
export function reasonOf(failure: unknown, otherwise: string) {
  const message = (failure as { message?: unknown } | null | undefined)?.message
  return (typeof message === 'string' && message) || otherwise
}

/** The same for the older services, which explain themselves in `errMsg`. */
export const pickErrorMessage = (failure: unknown, otherwise: string) =>
  (failure as { errMsg?: string } | null | undefined)?.errMsg || reasonOf(failure, otherwise)
