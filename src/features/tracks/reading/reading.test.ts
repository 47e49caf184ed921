/*
 * Checks how raw answers about a waybill's track become points, headings, distances, stops, fences
 * and check-ins. The cases are plain data passed straight to the readers, mostly with fields
 * missing or spelt differently, since that is where these readers have to choose.
 */
import { expect, test } from 'vitest'
import { buildDriverCheckpoints } from './check-ins'
import { distanceBetween, formatDistanceKm } from './distances'
import { extractDriverTrackList, headingAt, readPoints } from './points'
import { buildFenceCircles, buildWaypointNodes } from './route'

test('points are read in the spelling of each service; those that are nowhere are dropped', () => {
  const points = readPoints(
    [
      { lat: '31', lng: '120', spd: 0, drc: '45', utc: 't1', adr: '无锡', plateNo: '苏B1' },
      { latitude: 0, longitude: 0 },
      { latitude: 91, longitude: 120 },
      { latitude: 31, longitude: 120, velocity: 62, direction: 10, time: 't2' },
      { latitude: 31, longitude: 119, angle: 200 },
    ],
    '苏E2',
  )
  // Of the five reports, 0/0 and latitude 91 are dropped. A speed of 0 stays '0', while a missing
  // one is ''.
  expect(points).toMatchObject([
    { latitude: 31, longitude: 120, spd: '0', utc: 't1', adr: '无锡', plateNumber: '苏B1' },
    { spd: '62', utc: 't2', adr: '', plateNumber: '苏E2' },
    { spd: '' },
  ])
  // The first two points share a place, so the reported 45 stands; the second heads due west to
  // longitude 119, so -90; the last has no next point and keeps its 200.
  expect(points.map((_, index) => headingAt(points, index))).toEqual([45, -90, 200])
})

test('a driver’s track is a list, or stands in one', () => {
  const list = [{ lat: 31 }]
  expect([list, { points: list }, {}, null].map(extractDriverTrackList)).toEqual([list, list, [], []])
})

test('a distance is told in kilometres, and a missing one isn’t 0', () => {
  const degree = distanceBetween({ latitude: 60, longitude: 120 }, { latitude: 61, longitude: 120 })
  const missing = distanceBetween({ latitude: 60, longitude: 120 }, undefined)
  // 999.4 m is cut to three decimals, and whole kilometres show none.
  expect([degree, 999.4, 1000, missing].map(metres => formatDistanceKm(metres))).toEqual([
    '111.319 KM',
    '0.999 KM',
    '1 KM',
    '-',
  ])
})

test('stops are counted by their kind, and those without a number come last', () => {
  const nodes = buildWaypointNodes([
    { addrType: 30, abbrName: 'late' },
    { addrType: 20, createSeqNo: 4 },
    { addrType: 40, createSeqNo: 3 },
    { addrType: 30, createSeqNo: 2, cityName: '无锡市', detlAddr: '西站', abbrName: 'unused' },
    { addrType: 99 },
  ])
  // Sorted by number the stops run 2, 3, 4, then the two without one in their given order. "late"
  // is therefore the second loading stop, and "unused" gives way to the full address.
  expect(nodes.map(({ title, badge, address }) => title + badge + address)).toEqual([
    '装货途径1装1无锡市西站',
    '卸货途径1卸1',
    '目的地止',
    '装货途径2装2late',
    '途经点途',
  ])
})

// The flag has to be the number 1, and a radius of 0 draws nothing. The radius of 2 is in km,
// hence 2000.
test.each([
  [1, 2, [2000]],
  ['1', 2, []],
  [1, 0, []],
])('a fence with the flag %o and the radius %o', (loadFenceOpenFlag, loadFenceRadius, radii) => {
  const fences = {
    loadFenceOpenFlag,
    loadFenceRadius,
    loadAddressLatitude: '31',
    loadAddressLongitude: '120',
  }
  expect(buildFenceCircles(fences).map(({ radius }) => radius)).toEqual(radii)
})

test('a check-in needs a place, and its deviation a flag', () => {
  const deviation = { startDeviation: 0.2, endDeviation: 1.5, endDeviationFlag: 1 }
  const there = { latitude: 31, longitude: 120 }
  // 410 stands in for the absent 20. The start has a deviation but no flag, so its distance stays
  // ''.
  expect(buildDriverCheckpoints({ 410: there, 40: there }, deviation).map(one => one.distance)).toEqual([
    '',
    '1.5 KM',
  ])
  expect(buildDriverCheckpoints({ 20: { operatorTime: 't' } }, deviation)).toEqual([])
})
