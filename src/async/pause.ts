/**
 * Resolves with undefined once the timer fires; it can't be cancelled.
 */
export const pause = (ms: number) => new Promise<undefined>(resolve => setTimeout(resolve, ms))
