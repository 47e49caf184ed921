/*
 * Opens the pages at places 0, 3, 6 and so on, and checks the paths that the tables name.
 */
import { expect, test } from 'vitest'
import { opened, openEveryThirdPage, ownPages } from './every-page'
import { SAMPLE_QUERIES } from './sample-queries'

test('each path leads to a page, and each sample query belongs to one', () => {
  const named = [...Object.values(opened), ...Object.keys(SAMPLE_QUERIES)]
  expect(named.filter(path => !ownPages.includes(path))).toEqual([])
})

openEveryThirdPage(0)
