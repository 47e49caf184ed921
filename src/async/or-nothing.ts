/** For a part that a page can do without: its failure is logged under these words. */
export const orNothing = <Answer>(request: Promise<Answer>, failure: string) =>
  request.catch((error: unknown) => void console.error(failure, error))
