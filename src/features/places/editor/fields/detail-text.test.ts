import { expect, test } from 'vitest'
import { readDetailText } from './detail-text'

test.each([
  ['港区路 1号', undefined, false, { detail: '港区路 1号' }],
  ['港区路1号 堆场', '堆场', false, { detail: '港区路1号' }],
  ['港区路 堆场东', '堆场', false, { shortName: '堆场东' }],
  ['港区路', '堆场', false, { shortName: '' }],
  ['港区路堆场', '堆场', false, {}],
  ['港区路东', '', true, { shortName: '东' }],
  ['港区路东', '', false, { detail: '港区路东' }],
  ['', '堆场', false, { detail: '' }],
])('"港区路" edited to %j beside the short name %j', (text, shortName, isNaming, change) => {
  expect(readDetailText(text, { detail: '港区路', shortName }, isNaming)).toEqual(change)
})
