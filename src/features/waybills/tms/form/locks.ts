// What the form lets the user change, by where it comes from.
import { WaybillStatus } from '@/configs/trade-codes'
import { may } from '@/store/rights'
import { getWaybillEditLocks, isSettlementLocked, requiresPayableDriverFreight } from '../../model/edit-locks'
import {
  getClctInvoiceFlag,
  getCustomerStmtNo,
  getWaybillStatusCode,
  getWaybillStmtStatus,
  hasStatus,
} from '../../model/readers'
import { WaybillRights } from '../../rights'
import type { TmsWaybillForm } from './form'

/** The waybill as it was when the editing began; a new one has nothing to tell. */
export const storedOf = ({ origin }: TmsWaybillForm) => (origin.scene === 'edit' ? origin.stored : {})

export function locksOf(form: TmsWaybillForm) {
  const stored = storedOf(form)
  const isInvoiced = getClctInvoiceFlag(stored) === '1'
  return {
    ...getWaybillEditLocks(stored),
    /** The invoice for the driver's costs fixes route, driver, vehicle and transport. */
    byInvoice: isInvoiced && hasStatus(stored, WaybillStatus.CREATED, WaybillStatus.SIGNED),
    driverFreight: isInvoiced && hasStatus(stored, WaybillStatus.SIGNED),
    receivable: isSettlementLocked({
      isEdit: form.origin.scene === 'edit',
      waybillStmtStatus: getWaybillStmtStatus(stored),
      customerStmtNo: getCustomerStmtNo(stored),
    }),
  }
}

/** Only a waybill from scratch or from another one can be given that invoice. */
export const offersDriverCostInvoice = ({ origin }: TmsWaybillForm) =>
  (origin.scene === 'manual' || origin.scene === 'resend') && may(WaybillRights.driverCostInvoice)

export const isMultiRoute = ({ stops, goods }: TmsWaybillForm) => stops.length > 2 || goods.length > 1

/** A new waybill goes out with the invoice: its transport then follows from what the driver does. */
export const startsDriverCostInvoice = (form: TmsWaybillForm) =>
  form.capacity.invoicesDriverCosts && offersDriverCostInvoice(form) && !isMultiRoute(form)

export const isDriverFreightRequired = (form: TmsWaybillForm) =>
  startsDriverCostInvoice(form) ||
  requiresPayableDriverFreight(getWaybillStatusCode(storedOf(form)), getClctInvoiceFlag(storedOf(form)))
