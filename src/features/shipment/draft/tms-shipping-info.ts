// How the address pages hand their choice to the pages of a TMS waybill.
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import { accountRecord } from '@/store/account-record'
import { cutAddresses } from './cut-addresses'

export interface TmsStep1ShippingInfo extends Partial<ShippingInfo> {
  /** Asks the reading page to drop the address id that it holds. */
  clearSendAddrId?: boolean
  clearReceiveAddrId?: boolean
}

const stored = accountRecord<TmsStep1ShippingInfo>(() => 'tms_step1_shipping_info')

export const getTmsStep1ShippingInfo = () => stored.read() ?? null

export const clearTmsStep1ShippingInfo = stored.clear

export function saveTmsShippingInfo(info: TmsStep1ShippingInfo) {
  const merged = { ...stored.read(), ...cutAddresses(info) }
  stored.write(merged)
  return merged
}
