/*
 * Supplies a ready shipment and writes it into the publishing form's stored draft, so that the
 * pricing tests needn't type it. `place` builds one end of a route, and `fillIn` merges such parts
 * into the draft while the page is hidden, for the form to take up on return.
 */
import type { Page } from 'playwright-core'
import { leaveForAWhile } from '../away'

export const PUBLISH = '/subs/shipment/publish-v2/index?tmplType=10'

function place(side: 'send' | 'receive', region: string, area: string, point: string) {
  const [AddrProvinceName, AddrCityName, AddrAreaName] = region.split(' ')
  const [Lnt, Lat] = point.split(',')
  // Province and city codes follow from the district's: 460106 gives 460000 and 460100.
  const codes = { AddrProvince: `${area.slice(0, 2)}0000`, AddrCity: `${area.slice(0, 4)}00`, AddrArea: area }
  const names = { AddrProvinceName, AddrCityName, AddrAreaName, AddrShortName: AddrAreaName }
  const contact = { Linker: '王师傅', PhoneNumber: '13900000001' }
  const fields = { ...codes, ...names, ...contact, AddrDetail: `${AddrAreaName}物流园1号`, Lnt, Lat }
  // The side goes before every key, as in `sendAddrCity` or `receiveLnt`, so both ends fit into
  // one object.
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [side + name, value]))
}

export const TO_HAIKOU = place('receive', '海南省 海口市 龙华区', '460106', '110.33,20.03')
export const NEXT_DOOR = place('receive', '江苏省 苏州市 太仓市', '320585', '121.13,31.46')

export const SHIPMENT = {
  shippingInfo: {
    ...place('send', '江苏省 苏州市 昆山市', '320583', '120.98,31.38'),
    ...place('receive', '浙江省 杭州市 萧山区', '330109', '120.26,30.18'),
  },
  goodsItemInfo: {
    goodsName: '水泥',
    goodsType: '1101',
    pricingUnit: '30',
    pricingTotalQuantity: 2,
    goodsTotalWeight: 60,
  },
  goodsVehicleRelList: [{ vehicleTypeCode: '120', vehicleTypeName: '高栏', vehicleLength: ['13'] }],
}

/** Writes into the form as the pages opened from it do: into its draft, while it is hidden. */
export const fillIn = (page: Page, parts: object) =>
  leaveForAWhile(page, () =>
    page.evaluate(parts => {
      const key = Object.keys(localStorage).find(name => name.startsWith('ship-ment-data-'))!
      const stored = JSON.parse(localStorage.getItem(key)!)
      // One for each account that has used the phone.
      const [draft] = Object.values<Record<string, object>>(stored)
      // Merged part by part: fields not named keep their value, so a new destination leaves the
      // sender alone. The part must already be in the draft, as `Object.assign` throws on
      // undefined.
      for (const [name, part] of Object.entries(parts)) Object.assign(draft[name], part)
      localStorage.setItem(key, JSON.stringify(stored))
    }, parts),
  )
