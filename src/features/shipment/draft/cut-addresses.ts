import type { ShippingInfo } from '@/api/shipment/shipment-types'
import { MAX_DETAIL_LENGTH, MAX_SHORT_NAME_LENGTH } from '@/features/places/address/address'
import { cutText } from '@/utils/text'

const MAX_LENGTHS = [
  ['sendAddrShortName', MAX_SHORT_NAME_LENGTH],
  ['receiveAddrShortName', MAX_SHORT_NAME_LENGTH],
  ['sendAddrDetail', MAX_DETAIL_LENGTH],
  ['receiveAddrDetail', MAX_DETAIL_LENGTH],
] as const

/** A copy whose names and details are no longer than the platform takes them. */
export function cutAddresses<Info extends Partial<ShippingInfo>>(info: Info): Info {
  const cut = MAX_LENGTHS.filter(([key]) => info[key]).map(([key, max]) => [
    key,
    cutText(info[key] ?? '', max),
  ])
  return { ...info, ...Object.fromEntries(cut) }
}
