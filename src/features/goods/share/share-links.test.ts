/*
 * Checks that timelineTarget escapes a decoded code again, drops `token`, and gives undefined for
 * another page or a link without `from=timeline`.
 */
import { expect, test } from 'vitest'
import { timelineTarget } from './share-links'

const path = '/pages/share-redirect/index'
const start = `${path}?from=timeline&path=${path}`

test.each([
  [{ from: 'timeline', path, code: '9' }, `${start}&code=9`],
  [{ from: 'timeline', path, code: '9%26token%3Dx#', token: 'x' }, `${start}&code=9%26token%3Dx%23`],
  [{ from: 'timeline', path: '/subs/common/web-view/index' }, undefined],
  [{ path, code: '9' }, undefined],
])('the link %j leads to %s', (query, target) => expect(timelineTarget(query)).toBe(target))
