/*
 * Checks how one text field is split into detail and short name, and how the two are shown as one
 * text. An edit's result holds only what is to be written, so {} means that nothing changes.
 */
import { expect, test } from 'vitest'
import { readDetailText, showDetailText } from './detail-text'

test.each([
  ['港区路 1号', undefined, { detail: '港区路 1号' }],
  ['港区路1号 堆场', '堆场', { detail: '港区路1号' }],
  ['港区路 堆场东', '堆场', { shortName: '堆场东' }],
  ['港区路', '堆场', { shortName: '' }],
  ['港区路堆场', '堆场', {}],
  ['港区路 18号', '', { shortName: '18号' }],
  ['港区路东', '', { detail: '港区路东' }],
  ['南', '堆场', { detail: '南', shortName: '' }],
  ['', '堆场', { detail: '', shortName: '' }],
])('"港区路" edited to %j beside the short name %j', (text, shortName, change) => {
  expect(readDetailText(text, { detail: '港区路', shortName })).toEqual(change)
})

test.each([
  ['堆场', '金枫路88号 堆场'],
  ['金枫路88号', '金枫路88号'],
  ['', '金枫路88号'],
])('"金枫路88号" with the short name %j', (shortName, shown) => {
  expect(showDetailText({ detail: '金枫路88号', shortName })).toBe(shown)
})
