import { expect, test } from 'vitest'
import { ownPages, openEveryThirdPage } from './every-page'
import { SAMPLE_QUERIES } from './sample-queries'

test('each sample query belongs to a page', () => {
  expect(ownPages).toEqual(expect.arrayContaining(Object.keys(SAMPLE_QUERIES)))
})

openEveryThirdPage(0)
