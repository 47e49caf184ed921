import type { Goal } from '../other-side/steps'
import type { Waybill, WaybillFee } from '../records'

const FEES: WaybillFee[] = [
  { code: 'receivableFreight', amount: '2400', method: '20' },
  { code: 'payableCarrierFreight', amount: '1952', method: '20' },
  { code: 'payableCarrierBonus', amount: '50' },
]
// prettier-ignore
const HIDDEN = ['driverName', 'driverMobile', 'driverType', 'unitPrice', 'freightAmount', 'departureAddressDetail', 'loadWeight']

export interface ConsignedRow extends NonNullable<Waybill['consignor']> {
  goal: Goal
  hasInvoice?: boolean
  unloadsTwice?: boolean
}

/** Further loads that the carrier of the order `givenDispatching` has on the road for the demo company. */
export const CONSIGNED_WAYBILLS = {
  consignedReconciled: { goal: 'signed', fees: FEES, isReconciled: true },
  consignedCancelled: { goal: 'cancelled', fees: FEES },
  consignedUnloaded: { goal: 'unloaded', hasInvoice: true, isFullProcess: true },
  consignedHidden: { goal: 'unloaded', hiddenFields: HIDDEN },
  consignedStops: { goal: 'unloading', unloadsTwice: true },
  consignedLoaded: { goal: 'loaded', hasInvoice: true, isFullProcess: true },
  consignedWithFees: { goal: 'loaded', fees: FEES },
  consignedAccepted: { goal: 'accepted', hasInvoice: true },
  consignedAccepted2: { goal: 'accepted', isFullProcess: true },
} satisfies Record<string, ConsignedRow>
