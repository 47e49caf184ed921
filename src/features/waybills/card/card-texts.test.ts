/*
 * Checks the driver's line for the user's own waybills and for a carrier's, where hidden and
 * untold details become dashes.
 */
import { expect, test } from 'vitest'
import type { WaybillRecord } from '../model/readers'
import { driverLine } from './card-texts'

/**
 * The length is in millimetres: 9600 must read 9.6米.
 */
const TOLD = {
  driverName: '王建国',
  driverType: 20,
  plateNo: '苏E8K216',
  vehicleLength: 9600,
  vehicleType: '高栏',
}
const ALL = 'driverName,plateNo,vehicleLength,vehicleType'

test.each<[string, WaybillRecord, string]>([
  ['own', { transportInfoDTO: TOLD }, '王建国 自有 苏E8K216 9.6米/高栏'],
  ['own, of which little is known', { transportInfoDTO: { vehicleLength: 9600 } }, ' 熟车  9.6米'],
  [
    "carrier's",
    { side: 'consignor', allowViewFields: ALL, transportInfoDTO: TOLD },
    '王建国 自有 苏E8K216 9.6米/高栏',
  ],
  ["carrier's, who has told nothing", { side: 'consignor', allowViewFields: ALL }, '-- -  -- -/-'],
  ["carrier's, who hides all", { side: 'consignor', transportInfoDTO: TOLD }, '- 自有  - -/-'],
])('the driver of a waybill of the %s', (_, waybill, text) => {
  // A missing plate becomes an empty text, hence the two spaces in a row in some expected lines.
  const { name, badge, plateNo = '', vehicle } = driverLine(waybill)
  expect([name, badge, plateNo, vehicle].join(' ')).toBe(text)
})
