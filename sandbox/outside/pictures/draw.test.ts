/*
 * Checks the drawn pictures against the addresses that the app uses and the files on disk. Guide
 * pictures are files, so they are set apart from the addresses that must be drawn.
 */
import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import * as P from '../../../src/static/remote-pictures'
import { DRAWN, GUIDES, drawnName, drawPicture, pictureAt } from './draw'
import { rules } from './rules'

const neutral = drawPicture('/no/such/picture.png')
const addresses = Object.values(P).map(address => new URL(address).pathname)
const guides = addresses.filter(path => path.includes('/new-guide/'))

function faultOf(picture: string) {
  if (picture === neutral) return 'not drawn'
  const parsed = new DOMParser().parseFromString(picture, 'image/svg+xml')
  // A parser reports bad XML as an element instead of throwing. NaN or undefined in an attribute
  // is still valid XML, so the text is searched too.
  return parsed.querySelector('parsererror')?.textContent ?? picture.match(/NaN|undefined/)?.[0]
}

test('every picture of the app is drawn, and soundly', () => {
  const drawn = addresses.filter(path => !guides.includes(path))
  const faults = drawn.map(path => [path, faultOf(drawPicture(path))])
  expect(faults.filter(([, fault]) => fault)).toEqual([])
})

test('the guides have a picture for each step', () => {
  expect(new Set(readdirSync(GUIDES))).toEqual(new Set(guides.map(path => path.split('/').at(-1))))
})

test.each(['share%402x.png', 'share@2x.png', 'share.webp?v=3'])('%s is found by its bare name', file => {
  expect(drawPicture(`/shipper/images/${file}`)).toBe(drawPicture('/shipper/images/share'))
})

test('each drawing has its PNG, and an address that ends with .svg gets the drawing itself', () => {
  // Names come from the content, so equal drawings share one PNG. Comparing sets also catches
  // leftover files.
  const wanted = new Set(rules.map(({ drawing }) => drawnName(drawing())))
  expect(new Set(readdirSync(DRAWN)), 'run `npm run pictures`').toEqual(wanted)
  expect(['/images/bg.png', '/svgs/source.svg'].map(path => pictureAt(path).type)).toEqual([
    'image/png',
    'image/svg+xml',
  ])
})
