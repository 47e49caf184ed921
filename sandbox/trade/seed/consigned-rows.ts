import type { Waybill, WaybillFee } from '../records'
import type { WaybillRow } from './rows'

const FEES: WaybillFee[] = [
  { code: 'receivableFreight', amount: '2400', method: '20' },
  { code: 'payableCarrierFreight', amount: '1952', method: '20' },
  { code: 'payableCarrierBonus', amount: '50' },
]
// prettier-ignore
const HIDDEN = ['driverName', 'driverMobile', 'driverType', 'unitPrice', 'freightAmount', 'departureAddressDetail', 'loadWeight']

export interface ConsignedRow extends NonNullable<Waybill['consignor']> {
  waybill: WaybillRow
  /** By default the order `givenDispatching`. */
  order?: 'givenWeeksAgo' | 'givenForCoils'
  hasInvoice?: boolean
  unloadsTwice?: boolean
  /** The carrier's transport management wrote it, without a vehicle, and has the driver's costs invoiced. */
  isWrittenByHand?: boolean
}

/** Further loads that carriers have on the road for the demo company. */
// prettier-ignore
export const CONSIGNED_WAYBILLS = {
  consignedReconciled: { waybill: ['signed', 52, 31_620, 31_580], fees: FEES, isReconciled: true },
  consignedCancelled: { waybill: ['cancelled', 44], order: 'givenWeeksAgo', isWrittenByHand: true },
  consignedHidden: { waybill: ['unloaded', 27, 31_000, 30_940], order: 'givenForCoils', hiddenFields: HIDDEN },
  consignedUnloaded: { waybill: ['unloaded', 22, 31_000, 30_940], hasInvoice: true, isFullProcess: true },
  consignedStops: { waybill: ['unloading', 8.5, 31_400, 31_360], unloadsTwice: true },
  consignedWithFees: { waybill: ['loaded', 4.7, 31_700], fees: FEES },
  consignedAccepted2: { waybill: ['accepted', 4.2], order: 'givenForCoils', isFullProcess: true },
  consignedAccepted: { waybill: ['accepted', 3.8], hasInvoice: true },
  consignedLoaded: { waybill: ['loaded', 3.4, 31_260], order: 'givenWeeksAgo', hasInvoice: true, isFullProcess: true },
} satisfies Record<string, ConsignedRow>
