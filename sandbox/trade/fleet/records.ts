export interface Vehicle {
  plate: string
  /** A code of the dictionary "plate_color". */
  plateColor: string
  type: string
  /** In metres. */
  length: number
  /** The plate of the one that it usually pulls. */
  trailer?: string
  /** What tells its position, beside the platform and the driver's phone. */
  device?: 'online' | 'offline'
  /** Who takes it without being registered: they get no load, and report no position. */
  unregistered?: Pick<Driver, 'name' | 'phone'>
}

/** Somebody who is registered on the platform. */
export interface Driver {
  id: string
  name: string
  phone: string
  hasValidPapers: boolean
  /** Their usual one. */
  vehicle: Vehicle
}

/** As one company has them: found on the platform, employed, or known to it. */
export interface KnownDriver extends Driver {
  relation: 'platform' | 'own' | 'familiar'
}

/** A driver whom a company won't trade with. */
export interface Ban {
  id: string
  driverId: string
  reason: string
  at: Date
}

/** What a company has of the platform's drivers, and beside them. The newest first. */
export interface Fleet {
  drivers: { id: string; relation: KnownDriver['relation'] }[]
  /** Its own that none of these drivers usually takes. */
  vehicles: Vehicle[]
  bans: Ban[]
}
