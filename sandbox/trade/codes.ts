// The book's words, each with the platform's code for it.
import type { WaybillStatusCode } from '../../src/api/waybills/waybill-types'

export const GOODS_STATUS_CODES = {
  saved: '10',
  inReview: '20',
  open: '30',
  rejected: '40',
  taken: '50',
  partlyTaken: '60',
  expired: '70',
  cancelled: '80',
  deleted: '90',
  scheduled: '100',
}

export const QUOTE_STATUS_CODES = { invited: 10, waiting: 20, declined: 30, withdrawn: 30, accepted: 40 }

export const DRIVER_TYPE_CODES = { platform: '10', own: '20', familiar: '30' }

/** With a special invoice a driver's quote is called an offer, and two codes change places. */
export const OFFER_STATUS_CODES = { invited: 10, waiting: 20, accepted: 30, declined: 40, withdrawn: 40 }

export const ORDER_STATUS_CODES = {
  toDispatch: '100',
  dispatching: '200',
  dispatched: '300',
  done: '400',
  cancelled: '800',
}

export const STATEMENT_PAYMENT_CODES = { frozen: 20, paid: 30, failed: 40, cancelled: 90 }

export const WAYBILL_KIND_CODES = { match: 10, networkFreight: 20, tms: 30 }

/** Loading and unloading: done at some of several stops. The app must know each. */
export const WAYBILL_STATUS_CODES = {
  created: '100',
  accepted: '120',
  loading: '316',
  loaded: '410',
  unloading: '416',
  unloaded: '420',
  signed: '500',
  cancelling: '535',
  cancelled: '540',
} satisfies Record<string, WaybillStatusCode>

export const RISK_LEVEL_CODES = { high: '400', medium: '300', low: '200' }

export const REVIEW_STATUS_CODES = { open: '10', waiting: '20', passed: '30', failed: '90' }

export const PHOTO_KIND_CODES = { ticket: '1', vehicle: '2', other: '13' }

export const TONNE = '10'
export const CONTAINER = '20'
export const VEHICLE = '30'
export const CUBIC_METRE = '40'
export const KILOGRAM = '60'
export const PIECE = '80'
