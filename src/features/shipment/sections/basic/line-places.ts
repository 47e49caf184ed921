import type { AliasLine } from '@/api/cargo/goods-names'
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import { pointOf } from '@/features/places/address/address'
import { endsOf } from '@/features/places/book/entries'
import { cutAddresses } from '../../draft/cut-addresses'
import { fieldsOfLine } from '../../places/picked-places'

/** Both places of a line, with their units; undefined when either has no coordinates. */
export function placesOfLine(line: AliasLine): Partial<ShippingInfo> | undefined {
  const { load, unload } = endsOf(line)
  if (!pointOf(load) || !pointOf(unload)) return undefined
  return cutAddresses(fieldsOfLine(line))
}
