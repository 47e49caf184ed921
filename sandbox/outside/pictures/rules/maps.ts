import { colour } from '../look'
import { flag, heading, lorry, pin, place } from '../marks'
import type { Rule } from './rule'

const { blue, brand, green, red } = colour

// The lines on the map have the same colours, one for each source of positions.
const vehicle = '#2288FF'
const device = brand
const driver = green

/** Places and ways. Loading is blue and unloading red, wherever the two stand together. */
export const maps: Rule[] = [
  ['load-map-pin', pin(blue, '装')],
  ['unload-map-pin', pin(red, '卸')],

  ['track-vehicle-start', flag('起点', vehicle)],
  ['track-vehicle-end', flag('终点', vehicle)],
  ['track-device-start', flag('起点', device)],
  ['track-device-end', flag('终点', device)],
  ['track-driver-start', flag('装货', driver)],
  ['track-driver-end', flag('卸货', driver)],
  ['waybill-departure', flag('出发地', blue, 'up')],
  ['waybill-destination', flag('目的地', red, 'up')],
  ['location-vehicle', heading(vehicle)],
  ['location-device', heading(device)],
  ['location-driver', place('user', driver)],
  ['dirver-marker', place('user', driver)],
  ['dirver-current', place('user', brand)],
  ['porivate_car2', lorry(brand)],
  ['used_car2', lorry(green)],
]
