/*
 * Checks `arrangeResources`: which resources a visitor may see, and how remarks, priority and id
 * settle the fields and the order.
 */
import { expect, test } from 'vitest'
import { arrangeResources } from './ad-resources'

const resource = (id: number, more = {}) => ({ id, locationId: 203, resourceFrom: 1, ...more })

test.each([
  ['no remark', {}, true],
  ['needLogin 0', { remark: '{"needLogin":0}' }, true],
  ['needLogin 1', { remark: '{"needLogin":1}' }, false],
  ['a remark that says nothing of it', { remark: '{}' }, false],
  ['a remark that is no JSON', { remark: '春节活动' }, false],
  ['a slot of the engine', { resourceFrom: 2, remark: '{"needLogin":1}' }, true],
])('what a visitor gets of %s', (_name, fields, isShown) => {
  // The second resource always asks for a login, so a visitor gets the first or nothing, while a
  // user who is logged in gets both.
  const items = [resource(1, fields), resource(2, { remark: '{"needLogin":1}' })]
  expect(arrangeResources(items, false).map(({ id }) => id)).toEqual(isShown ? [1] : [])
  expect(arrangeResources(items, true)).toHaveLength(2)
})

// The remark lifts 11 from priority 3 to 1. The other two tie at 2, so the lower id goes first,
// and the unreadable remark of 9 changes nothing.
test('the remark wins over the own fields; the order is by priority, then id, numbered anew', () => {
  const items = [
    resource(10, { priority: 2, sortNo: 7 }),
    resource(9, { priority: 2, remark: '{' }),
    resource(11, { priority: 3, jumpUrl: '/old', remark: '{"priority":1,"jumpUrl":"/new"}' }),
  ]
  expect(arrangeResources(items, true)).toMatchObject([
    { id: 11, sortNo: 1, jumpUrl: '/new' },
    { id: 9, sortNo: 2 },
    { id: 10, sortNo: 3 },
  ])
})
