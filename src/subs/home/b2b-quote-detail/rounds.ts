import { ROUND_NAMES } from '@/features/goods/carrier/quoting'

const LAST_ROUND = ROUND_NAMES.length

/** The rounds so far, and the one to begin with. Where it isn't known how far the quoting has come: all, and the first. */
export function readRounds(quoteRounds?: string) {
  const current = Math.min(Math.trunc(Number(quoteRounds)), LAST_ROUND)
  const names = current >= 1 ? ROUND_NAMES.slice(0, current) : ROUND_NAMES
  return {
    tabs: names.map((label, index) => ({ value: index + 1, label })),
    first: current >= 1 ? current : 1,
  }
}

/** What can be done with the ticked quotes of a round. */
export function stepsOf(at: { round: number; rounds: number; isFixedPrice: boolean; ticked: number }) {
  const { round, rounds, isFixedPrice, ticked } = at
  const offersNextRound = !isFixedPrice && round < LAST_ROUND
  return {
    offersNextRound,
    asksDeadline: offersNextRound && round === rounds,
    offersConfirmation: isFixedPrice || ticked === 1 || rounds === LAST_ROUND,
  }
}
