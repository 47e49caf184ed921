/*
 * Checks the sizes and places that `layOut` gives, without a canvas: a simple measure replaces the
 * pen's, so each expected number can be worked out by hand.
 */
import { expect, test } from 'vitest'
import { column, qrCode, row, text } from './elements'
import { layOut, type Placed } from './layout'
import type { PosterElement } from './types'

const TYPE = { size: 10, lineHeight: 20, colour: '#000' }

/**
 * A printable ASCII character is half as wide as the type's size, any other as wide as it: 5 and
 * 10 at size 10.
 */
const lay = (element: PosterElement) =>
  layOut(element, 0, (words, { size }) => words.replace(/[^ -~]/g, '__').length * (size / 2))
const frames = ({ children }: Placed) => children.map(({ x, y, width, height }) => [x, y, width, height])

// "1200" moves down whole, since 40 + 20 exceeds 50. In the fourth case 龙 still fits, but gives
// way to "…" when 潭 doesn't.
test.each([
  ['江苏省南京市栖霞区', undefined, ['江苏省南京', '市栖霞区']],
  ['龙潭港区1200号', undefined, ['龙潭港区', '1200号']],
  ['龙潭港区东，二号门', undefined, ['龙潭港区', '东，二号门']],
  ['江苏省南京市栖霞区龙潭港', 2, ['江苏省南京', '市栖霞区…']],
  ['江苏省南京市栖霞区龙', 2, ['江苏省南京', '市栖霞区龙']],
])('%s with at most %s lines of five characters', (words, maxLines, expected) => {
  const { lines, height } = lay(text(words, { ...TYPE, width: 50, maxLines }))
  expect(lines.map(line => line.words)).toEqual(expected)
  expect(height).toBe(20 * expected.length)
})

test('a long address pushes down what follows it, and the poster grows', () => {
  const address = row({ gap: 10 }, text('装', TYPE), text('江苏省南京市栖霞区', { ...TYPE, grows: true }))
  const poster = lay(column({ width: 100, padding: 10, gap: 5 }, address, false, qrCode('x', 30)))
  expect(frames(poster.children[0]!)).toEqual([
    [0, 0, 10, 20],
    [20, 0, 60, 40],
  ])
  // 10 of padding + 40 + a gap of 5: the `false` between them adds no second gap.
  expect(frames(poster)[1]).toEqual([10, 55, 30, 30])
  expect(poster.height).toBe(95)
})

test('what is pinned takes no room', () => {
  const pinned = [{}, { top: -5, right: 10 }].map(at => column({ at, width: 20, height: 10 }))
  // Pinned children come after the flow, whatever their order in the view. Centred: (100 - 20) / 2
  // = 40; from the right: 100 - 20 - 10 = 70.
  expect(frames(lay(column({ width: 100 }, ...pinned, qrCode('x', 50))))).toEqual([
    [0, 0, 50, 50],
    [40, 20, 20, 10],
    [70, -5, 20, 10],
  ])
})

test('a row that wraps begins a new line with what doesn’t fit', () => {
  const words = ['水泥', '袋装', '一口价'].map(word => text(word, TYPE))
  const lines = lay(row({ width: 50, gap: 10, wraps: true }, ...words))
  expect(frames(lines)).toEqual([
    [0, 0, 50, 20],
    [0, 30, 50, 20],
  ])
  expect(lines.children.map(line => line.children.length)).toEqual([2, 1])
})
