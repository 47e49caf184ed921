/** A place with its contact: an address by itself, or a stop of a line. */
export interface Stop {
  id: string
  side: 'load' | 'unload'
  shortName: string
  province: string
  provinceName: string
  city: string
  cityName: string
  area: string
  areaName: string
  street?: string
  streetName?: string
  detail: string
  longitude: string
  latitude: string
  contact: string
  phone: string
  unitId?: string
  opensAt?: string
  closesAt?: string
  /** The radius is in km. */
  fence?: { isOn: boolean; radius?: number }
}

/** One entry of a company's address book. An address has one stop, a line two, a tour two or more. */
export interface Entry {
  id: string
  companyId: string
  orgId: string
  kind: 'address' | 'receiptAddress' | 'line' | 'tour'
  name: string
  stops: Stop[]
  /** In metres: what the user says, and what the map says. */
  mileage?: number
  roadMileage?: number
}
