// What freight is worth: the platform's advice and the drivers' quotes both come from here.

/** What a full lorry takes, in kg: more would break the limit on the road. */
export const PAYLOAD = 32_000

/** In metres, where none was asked for. */
const USUAL_LENGTH = 9.6

/** Shares of the market's price between which a deal is reasonable. */
export const LOWEST_SHARE = 0.8
export const HIGHEST_SHARE = 1.25

/** For one vehicle, in yuan: the loading and each kilometre cost more with its length. */
export function marketPrice(kilometres: number, lengths: (string | number | undefined)[] = []) {
  const length = Math.max(0, ...lengths.map(asked => Number(asked) || 0)) || USUAL_LENGTH
  return 140 + 20 * length + kilometres * (1.8 + 0.55 * length)
}
