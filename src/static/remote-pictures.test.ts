/*
 * Guards the table of remote addresses. The namespace import makes each export a pair of key and
 * address, and the first two tests run over all of them. The others pin eight addresses whose file
 * differs from the key, and the fallback of `bankIcon`.
 */
import { expect, test } from 'vitest'
import { bankIcon } from './bank-icons'
import * as P from './remote-pictures'

const addresses = Object.entries(P)

test('no address has a doubled or missing slash', () => {
  // The version may have one digit, with or without the equals sign: '?v=3' and '?v1' pass,
  // '?v=10' does not.
  const misspelt = addresses.filter(
    ([, address]) => !/^https?:\/\/[^/]+(\/[^/]+)+\.\w+(\?v=?\d)?$/.test(address),
  )
  expect(misspelt).toEqual([])
})

test('no two names share a file', () => {
  const keysOf = (file: string) => addresses.filter(([, address]) => address === file).map(([key]) => key)
  // A second key exists only where at least two names lead to the same address.
  const shared = [...new Set(addresses.map(([, address]) => address))].map(keysOf).filter(keys => keys[1])
  expect(shared).toEqual([])
})

test.each([
  [P.PUBLISH_V2_TRANSPORT_MONITOR_ICON2, '/publish-v2/transport-monitor-icon3.png'],
  [P.PUBLISH_V2_TRANSPORT_MONITOR_ICON3, '/publish-v2/transport-monitor-icon2.png'],
  [P.REWARD_SVG, '/images/reward.png'],
  [P.INVOICE_APPLICATION_TAB_SVG, '/owner/img/invoice-application-tab.png'],
  [P.ABOUT_US_BUSINESS_LICENSE_JPEG, '/driver/aboutUs/business-license.png'],
  [P.DRIVER_RELATED_DOWNLOAD_APP_BG_PNG, '/waybill/loading-unloading-download-bg.jpg'],
  [P.NEW_SHIPMENT_CAR_8_PNG, '/new-shipment/car8.webp'],
  [P.TABICON_AYUNDAN_PNG, '/tabicon/ayudnan.png'],
])('%s ends in %s, which its key does not tell', (address, end) => {
  expect(address.endsWith(end)).toBe(true)
})

test('a card of an unknown bank shows the icon of the card network', () => {
  expect(bankIcon('ICBC')).toBe(P.BANK_LIST_ICBC_PNG)
  expect([bankIcon('XYZ'), bankIcon(''), bankIcon(null)]).toEqual(Array(3).fill(P.BANK_LIST_UNIONPAY_PNG))
})
