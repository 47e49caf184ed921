import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import * as P from '../../../src/static/remote-pictures'
import { DRAWN, drawnName, drawPicture, pictureAt } from './draw'
import { rules } from './rules'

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

test('each drawing has its PNG, and an address that ends with .svg gets the drawing itself', () => {
  const wanted = new Set(rules.map(({ drawing }) => drawnName(drawing())))
  expect(new Set(readdirSync(DRAWN)), 'run `npm run pictures`').toEqual(wanted)
  expect(['/images/bg.png', '/svgs/source.svg'].map(path => pictureAt(path).type)).toEqual([
    'image/png',
    'image/svg+xml',
  ])
})
