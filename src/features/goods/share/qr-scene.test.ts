/*
 * Feeds parseQrScene encoded, untidy, empty and broken scenes; '%E4%B8' is a cut-off UTF-8
 * sequence, which decodeURIComponent refuses by throwing.
 */
import { expect, it, vi } from 'vitest'
import { parseQrScene } from './qr-scene'

it.each([
  ['goodsId%3D12%26from%3Dposter', { goodsId: '12', from: 'poster' }],
  ['code=YWI=&empty=&=x&alone', { code: 'YWI=' }],
  ['', {}],
  ['a=%E4%B8', {}],
])('reads %s', (scene, expected) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  expect(parseQrScene(scene)).toEqual(expected)
})
