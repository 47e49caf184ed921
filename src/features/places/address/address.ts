import { toValidCoordinate } from '@/utils/coordinates'

/** A place where goods are loaded or unloaded, in the app's own words. All is text; what is missing is ''. */
const BLANK_ADDRESS = {
  /** Of the address book's entry, or of a line's stop, that it stands for. */
  id: '',
  shortName: '',
  province: '',
  provinceName: '',
  city: '',
  cityName: '',
  area: '',
  areaName: '',
  street: '',
  streetName: '',
  detail: '',
  longitude: '',
  latitude: '',
  contact: '',
  phone: '',
  /** Who hands over or takes in the goods. */
  unitId: '',
  unitName: '',
  /** Business hours, "08:00". */
  opensAt: '',
  closesAt: '',
}
export type Address = typeof BLANK_ADDRESS

export const SIDES = ['load', 'unload'] as const
export type Side = (typeof SIDES)[number]

export const SIDE_LETTERS = { load: '装', unload: '卸' }
export const SIDE_WORDS = { load: '装货', unload: '卸货' }

export const MAX_SHORT_NAME_LENGTH = 20
export const MAX_DETAIL_LENGTH = 50

export const newAddress = (given: Partial<Address> = {}): Address => ({ ...BLANK_ADDRESS, ...given })

/** Undefined for an address that can't be put on a map. */
export const pointOf = ({ latitude, longitude }: Pick<Address, 'longitude' | 'latitude'>) =>
  toValidCoordinate(latitude, longitude)

/** Province, city and district; a city that is its own province is named once. */
export const regionText = ({ provinceName, cityName, areaName }: Address, separator = '') =>
  [provinceName, cityName !== provinceName && cityName, areaName].filter(Boolean).join(separator)
