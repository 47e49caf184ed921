/** The fees of a TMS waybill while it is written. */
export interface TmsFees {
  driverFreight: string
}

export const newFees = (): TmsFees => ({ driverFreight: '' })
export const driverFreightOf = (fees: TmsFees) => fees.driverFreight
