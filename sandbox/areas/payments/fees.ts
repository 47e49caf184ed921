/*
 * Answers what the platform charges for looking up vehicles and for entrusted searches, and gives
 * an empty list for other fee types.
 */
import type { fundFeeConfigList } from '../../../src/api/payments/payments'
import { ok } from '../../answer'
import { area } from '../../area'
import { LOOKUP_PRICE } from './track-counts'

const ENTRUST_FEE = '10'
const TRACK_FEE = '30'
/**
 * By the piece, 450 / 1000 is 0.45 and 2000 / 5000 is 0.4, against the single price of 0.5 below.
 */
const PACKAGES = [
  { id: '1', totalPrice: 450, quantity: 1000, unitType: '10' },
  { id: '2', totalPrice: 2000, quantity: 5000, unitType: '10' },
]

/** What the platform takes for its services. */
const fees = area()

fees.on<typeof fundFeeConfigList>('S /fund-fee-config/list', ({ text, outsideUrl }) => {
  if (text('feeType') === TRACK_FEE) return ok([{ unitPrice: LOOKUP_PRICE, unitType: '10' }])
  if (text('feeType') !== ENTRUST_FEE) return ok([])
  const mobileRightsUrl = `${outsideUrl}/assets/shipper/images/qyzx.png`
  return ok([{ unitPrice: 0.5, unitType: '10', detailList: PACKAGES, mobileRightsUrl }])
})

export default fees
