/*
 * Checks that an address read under one record's field names can be written under another's, and
 * which pairs of coordinate texts count as a point on the map.
 */
import { expect, test } from 'vitest'
import { pointOf } from './address'
import { readAddress, spellAddress } from './spellings'

test('the end of a line becomes the unloading side of a shipment, and nothing of its start comes along', () => {
  const line = {
    longitude: 121.22,
    bizStartTime: '08:00',
    startSendLinker: '周立',
    receiveAddrId: 7,
    receiveShortName: '北仑港',
    receiveAddrCityName: '宁波市',
    receiveLongitude: 121.86,
    receiveLatitude: null,
    endReceiveLinker: '沈琳',
  }
  // bizStartTime belongs to the start of the line; the end reads receiveBizStartTime, which is
  // absent here, so unloadStartTime comes out as '' and not '08:00'. Numbers turn into text, and
  // the null latitude into ''.
  expect(spellAddress('unload', readAddress('lineEnd', line))).toMatchObject({
    receiveAddrId: '7',
    receiveAddrShortName: '北仑港',
    receiveAddrCityName: '宁波市',
    receiveLnt: '121.86',
    receiveLat: '',
    receiveLinker: '沈琳',
    unloadStartTime: '',
  })
})

test.each([
  ['', '31.2', undefined],
  [' ', ' ', undefined],
  ['181', '31.2', undefined],
  ['东', '31.2', undefined],
  ['0', '0', undefined],
  ['120.10', '-30', { longitude: 120.1, latitude: -30 }],
])('the coordinates %j, %j are the point %j', (longitude, latitude, point) => {
  expect(pointOf({ longitude, latitude })).toEqual(point)
})
