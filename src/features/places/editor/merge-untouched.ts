import { partOf, sortNews } from '@/utils/merge'
import type { Address } from '../address/address'
import { REGION_FIELDS } from '../lookup/place'

const PARTS = [
  partOf<Address>(...REGION_FIELDS, 'street', 'streetName', 'detail', 'longitude', 'latitude'),
  partOf<Address>('unitId', 'unitName'),
  partOf<Address>('opensAt', 'closesAt'),
  partOf<Address>('shortName'),
  partOf<Address>('contact'),
  partOf<Address>('phone'),
]

/** Takes the stored values into a form, but for those that the user has changed since it showed `before`. */
export function mergeUntouched(form: Address, before: Address, stored: Address) {
  for (const part of sortNews(PARTS, { form, known: [before], stored }).news) part.take(form, stored)
}
