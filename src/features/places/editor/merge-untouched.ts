import type { Address } from '../address/address'
import { REGION_FIELDS } from '../lookup/place'

/** What makes sense only together: half of the user's and half of the stored would be neither. */
const GROUPS: (keyof Address)[][] = [
  [...REGION_FIELDS, 'street', 'streetName', 'detail', 'longitude', 'latitude'],
  ['unitId', 'unitName'],
  ['opensAt', 'closesAt'],
  ['shortName'],
  ['contact'],
  ['phone'],
]

/** Takes the stored values into a form, but for those that the user has changed since it showed `before`. */
export function mergeUntouched(form: Address, before: Address, stored: Address) {
  const untouched = GROUPS.filter(group => group.every(field => form[field] === before[field]))
  for (const field of untouched.flat()) form[field] = stored[field]
}
