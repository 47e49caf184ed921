/*
 * Checks how the round a page is opened with becomes tabs and a starting tab, and which steps a
 * round allows.
 */
import { expect, test } from 'vitest'
import { readRounds, stepsOf } from './rounds'

// '5' is cut to the three known rounds; '0', 'abc' and undefined fall back to all tabs and the
// first.
test.each([
  ['2', 2, 2],
  ['5', 3, 3],
  ['0', 3, 1],
  ['abc', 3, 1],
  [undefined, 3, 1],
])('opened in round %s there are %i tabs, and round %i shows', (asked, count, shown) => {
  const { tabs, first } = readRounds(asked)
  expect([tabs.length, first]).toEqual([count, shown])
})

test.each([
  [{ round: 2, rounds: 2, ticked: 1 }, ['offersNextRound', 'asksDeadline', 'offersConfirmation']],
  [{ round: 2, rounds: 2, ticked: 2 }, ['offersNextRound', 'asksDeadline']],
  [{ round: 1, rounds: 2, ticked: 0 }, ['offersNextRound']],
  [{ round: 3, rounds: 3, ticked: 2 }, ['offersConfirmation']],
  [{ round: 1, rounds: 1, ticked: 0, isFixedPrice: true }, ['offersConfirmation']],
])('%o: %o', (at, expected) => {
  // The default comes before the spread, so a row can override it. Names are compared in the order
  // `stepsOf` returns them.
  const steps = Object.entries(stepsOf({ isFixedPrice: false, ...at }))
  expect(steps.filter(([, holds]) => holds).map(([name]) => name)).toEqual(expected)
})
