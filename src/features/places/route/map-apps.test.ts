/*
 * Checks the links that are built for the map apps: encoded names, a start that may be missing,
 * and destinations without a usable position.
 */
import { expect, test } from 'vitest'
import { newAddress } from '../address/address'
import { MAP_APPS, routeLink } from './map-apps'

const load = newAddress({ latitude: '31.5', longitude: '120.3', detail: 'A&B' })
const unload = newAddress({ latitude: '31.3', longitude: '121.5', detail: '港 1' })
const [android] = MAP_APPS.android
const [apple, ios] = MAP_APPS.ios
const TO_PORT = 'sourceApplication=app&dlat=31.3&dlon=121.5&dname=%E6%B8%AF%201&dev=0&t=0'

test('a route is handed over with its names encoded, and its start only when that is known', () => {
  expect(routeLink(android, { load, unload })).toBe(
    `androidamap://route?${TO_PORT}&slat=31.5&slon=120.3&sname=A%26B`,
  )
  // The address without coordinates yields no start, so the link ends after the destination.
  expect(routeLink(ios, { load: newAddress(), unload })).toBe(`iosamap://path?${TO_PORT}`)
  // An empty name leaves out `q` altogether. The pattern is open at its front because the base
  // address comes from the settings.
  expect(routeLink(apple, { load, unload: { ...unload, detail: '' } })).toMatch(
    /\?daddr=31.3,121.5&saddr=31.5,120.3&sname=A%26B$/,
  )
})

// "0" is a truthy text, so this holds only because the coordinate is tested as a number.
test.each(['', '0'])('a destination at latitude "%s" is none', latitude => {
  expect(routeLink(android, { load, unload: { ...unload, latitude } })).toBeUndefined()
})
