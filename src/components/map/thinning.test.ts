/*
 * Lays markers out in a row and checks which are drawn, each written as its id and the number it
 * covers.
 */
import { expect, test } from 'vitest'
import { thinOut } from './thinning'

/** A row of markers, `gap` px apart, of which those in the first 1000 px are near the screen. */
function thinnedRow(count: number, gap: number, raised?: number) {
  const row = Array.from({ length: count }, (_, id) => {
    return { id, longitude: id * gap, latitude: 0, zIndex: Number(id === raised) }
  })
  const placeOf = ({ longitude: x }: { longitude: number }) => ({ x, y: 0, isNear: x < 1000 })
  const { markers, covered } = thinOut(row, [100, 50], placeOf)
  return markers.map(({ id }) => [id, covered.get(id) ?? 0].join('+'))
}

// At 5 px apart and 100 px wide, marker 0 covers 1 to 19, and 20, at exactly 100 px, stays. Marker
// 42 is raised, so it is placed first and covers the other 49.
test.each<[string, Parameters<typeof thinnedRow>, string[]]>([
  ['a few stay on top of each other', [3, 0], ['0+0', '1+0', '2+0']],
  ['those far from the screen go', [500, 400], ['0+0', '1+0', '2+0']],
  ['of a crowd each that stays counts those under it', [50, 5], ['0+19', '20+19', '40+9']],
  ['a raised one is never covered', [50, 0, 42], ['42+49']],
])('%s', (_, row, shown) => expect(thinnedRow(...row)).toEqual(shown))
