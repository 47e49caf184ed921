import { badge, icon } from '../icons'
import { colour } from '../look'
import { flag, heading, lorry, pin, place } from '../marks'
import type { Rule } from './rule'

const { blue, brand, green, grey, red, text } = colour

// The lines on the map have the same colours, one for each source of positions.
const vehicle = '#2288FF'
const device = brand
const driver = green

/** Places and ways. Loading is blue and unloading red, wherever the two stand together. */
export const maps: Rule[] = [
  ['images/zhuang|new-shipment/load-icon', badge('装', blue)],
  ['images/xie|new-shipment/unload-mark-icon', badge('卸', red)],
  ['load-map-pin', pin(blue, '装')],
  ['unload-map-pin', pin(red, '卸')],
  ['new-shipment/loc', pin(brand)],
  ['new-map-pin|address-preview-pin|home/location-icon', pin(brand, 'dot')],
  ['marker-start', pin(blue, '起')],
  ['marker-end', pin(red, '终')],
  ['marker-now', place('truck', vehicle)],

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

  ['images/address-icon', icon('map-pin', grey)],
  ['images/map-icon|map-select-icon', icon('map-pin-search', text)],
  ['waybill/map-icon', icon('map-2', blue)],
  ['home/location|track-location', icon('current-location', text)],
  ['receive/driver-location', icon('map-pin', text)],
  ['receive/driver-track|waybill/gj', icon('route', text)],
  ['images/path|waybill/path|receive/distance', icon('route', grey)],
  ['compass-fill', icon('compass-filled', brand)],
  ['lat-lon-icon', icon('world-pin', text)],
  ['address-preview-icon', icon('map-search', text)],
  ['set-fence-icon', icon('polygon', text)],
  ['publish-v2/addr-logo', icon('map-pins', brand)],
]
