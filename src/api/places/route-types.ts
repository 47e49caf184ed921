type BothEnds<Field extends string> = { [Name in Field as `send${Name}` | `receive${Name}`]?: string }

type AddressField =
  | 'AddrProvince'
  | 'AddrProvinceName'
  | 'AddrCity'
  | 'AddrCityName'
  | 'AddrArea'
  | 'AddrAreaName'
  | 'AddrStreet'
  | 'AddrStreetName'
  | 'AddrDetail'
  | 'AddrId'
  | 'ShortName'

/** Where a transport begins and ends, as `send…` and `receive…`. */
export type RouteAddresses = BothEnds<AddressField>

/** The same with coordinates and contacts. */
export type Route = BothEnds<AddressField | 'AddrShortName' | 'Lnt' | 'Lat' | 'Linker' | 'PhoneNumber'>
