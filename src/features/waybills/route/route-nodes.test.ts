/*
 * Checks the order of a waybill's stops, which of a detail's forms they are read from, and where a
 * stop without a region gets one.
 */
import { expect, test } from 'vitest'
import { loadNodesToRouteNodes, waybillDetailToRouteNodes, withRegions, type RouteNode } from './route-nodes'

const namesOf = (nodes: RouteNode[]) => nodes.map(node => `${node.side} ${node.shortName}`).join(', ')

test('stops stand in the order in which they are visited, however they come', () => {
  const stop = (abbrName: string, addrType: number, createSeqNo: number) => ({
    abbrName,
    addrType,
    createSeqNo,
  })
  // The type outranks the number: A comes first despite its 9, since 10 goes before 30, and D of
  // type 40 goes before E of type 20. Within type 30, B with 2 precedes C with 3.
  const stops = [stop('E', 20, 1), stop('C', 30, 3), stop('D', 40, 2), stop('B', 30, 2), stop('A', 10, 9)]
  expect(namesOf(loadNodesToRouteNodes(stops))).toBe('load A, load B, load C, unload D, unload E')
})

test('a detail’s lists come before its flat ends, unless they make no way', () => {
  const tmsWaybillDestination = { departureShortName: 'Y', destinationShortName: 'Z' }
  const tmsWaybillDepList = [
    { departureShortName: 'B', createSeqNo: 2 },
    { departureShortName: 'A', createSeqNo: 1 },
  ]
  const listed = {
    tmsWaybillDestination,
    tmsWaybillDepList,
    tmsWaybillDestList: [{ destinationShortName: 'C' }],
  }
  expect(namesOf(waybillDetailToRouteNodes(listed))).toBe('load A, load B, unload C')
  // One listed stop is fewer than two, so both ends come from the flat record.
  const lonely = { tmsWaybillDestination, tmsWaybillDepList: tmsWaybillDepList.slice(1) }
  expect(namesOf(waybillDetailToRouteNodes(lonely))).toBe('load Y, unload Z')
})

test('a stop without a region has that of the detail’s stop in its place, or of its end', () => {
  const nodes = loadNodesToRouteNodes([
    { addrType: 10 },
    { addrType: 40, cityName: '无锡市' },
    { addrType: 20 },
  ])
  const citiesFrom = (detail: Parameters<typeof withRegions>[1]) =>
    withRegions(nodes, detail).map(node => node.cityName)
  const departureAddress = { cityName: '苏州市' }
  const destinationAddress = { cityName: '常州市' }
  // Two known stops against three nodes: only the ends are filled in.
  expect(citiesFrom({ departureAddress, destinationAddress })).toEqual(['苏州市', '无锡市', '常州市'])
  const tmsWaybillDepList = [{ departureCityName: '南通市' }]
  const tmsWaybillDestList = [{ destinationCityName: '镇江市' }, { destinationCityName: '扬州市' }]
  // One loading and two unloading stops match the three nodes by place; 镇江市 goes unused because
  // the middle node has its own city.
  expect(citiesFrom({ tmsWaybillDepList, tmsWaybillDestList })).toEqual(['南通市', '无锡市', '扬州市'])
})
