/*
 * Checks driverTarget's path: the default page, empty values left out, and '7&a=1' encoded so that
 * its & can't begin another parameter.
 */
import { expect, test } from 'vitest'
import { driverTarget } from './driver-target'

test.each([
  [{}, '/pages/redirect-web-view/index'],
  [
    { goodsQrCode: '62', code: '7&a=1', shareCode: '' },
    '/pages/redirect-web-view/index?code=7%26a%3D1&goodsQrCode=62',
  ],
  [
    { shareCode: 'S', targetPath: '/subs/home-goods/search/index' },
    '/subs/home-goods/search/index?shareCode=S',
  ],
])('a link with %j leads drivers to %s', (query, path) => {
  expect(driverTarget(query).path).toBe(path)
})
