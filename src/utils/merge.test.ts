/*
 * Sorts the changes to a form of two parts into news and clashes, row by row.
 */
import { expect, test } from 'vitest'
import { partOf, sortNews } from './merge'

const WAS = { place: '太仓', point: 1, price: '10' }
const PARTS = { place: partOf<typeof WAS>('place', 'point'), price: partOf<typeof WAS>('price') }
/**
 * Finds parts by identity, since sortNews hands back the same objects it was given.
 */
const namesOf = (parts: unknown[]) =>
  Object.entries(PARTS)
    .filter(([, part]) => parts.includes(part))
    .map(([name]) => name)
    .join()

// A place changed by one side and its point by the other clash, as they form one part. A stored 11
// is no news in the last row, because it is among the known versions.
test.each([
  ['only theirs', {}, { price: '12' }, 'price', ''],
  ['only mine', { price: '11' }, {}, '', ''],
  ['the same by both', { price: '12' }, { price: '12' }, 'price', ''],
  ['another by each', { price: '11' }, { price: '12' }, '', 'price'],
  ['one field of a whole by each', { place: '昆山' }, { point: 2, price: '12' }, 'price', 'place'],
  ['what I have sent', { price: '13' }, { price: '11' }, '', ''],
])('changed: %s', (_, mine, theirs, news, clashes) => {
  const sorted = sortNews(Object.values(PARTS), {
    form: { ...WAS, ...mine },
    known: [WAS, { ...WAS, price: '11' }],
    stored: { ...WAS, ...theirs },
  })
  expect([namesOf(sorted.news), namesOf(sorted.clashes)]).toEqual([news, clashes])
})
