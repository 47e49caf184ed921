import { expect, test } from 'vitest'
import * as P from '../../../src/static/remote-pictures'
import { drawPicture } from './draw'

const neutral = drawPicture('/no/such/picture.png')
const addresses = Object.entries(P)

function faultOf(picture: string) {
  if (picture === neutral) return 'not drawn'
  const parsed = new DOMParser().parseFromString(picture, 'image/svg+xml')
  return parsed.querySelector('parsererror')?.textContent ?? picture.match(/NaN|undefined/)?.[0]
}

test('every picture of the app is drawn, and soundly', () => {
  const faults = addresses.map(([key, address]) => [key, faultOf(drawPicture(new URL(address).pathname))])
  expect(faults.filter(([, fault]) => fault)).toEqual([])
})

test.each(['share%402x.png', 'share@2x.png', 'share.webp?v=3'])('%s is found by its bare name', file => {
  expect(drawPicture(`/shipper/images/${file}`)).toBe(drawPicture('/shipper/images/share'))
})
