import { expect, test } from 'vitest'
import { builtPages, openEveryThirdPage } from './every-page'
import { SAMPLE_QUERIES } from './sample-queries'

test('each sample query belongs to a built page', () => {
  expect(builtPages).toEqual(expect.arrayContaining(Object.keys(SAMPLE_QUERIES)))
})

openEveryThirdPage(0)
