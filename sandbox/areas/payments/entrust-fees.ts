/*
 * Works out what a company owes for having vehicles found for its goods, and takes the payment in
 * counts, money or both. `billOf` decides whether a source owes and how many waybills it stands
 * for, and `cashFor` turns that and the counts offered into an amount, refusing what does not fit.
 * When money is left to pay, the cashier opens and the same check runs again before anything is
 * recorded. The counts come from this area's map and from exchanged coupons together.
 */
import { Big } from 'big.js'
import type { getBenefitCenterTabsAPI } from '../../../src/api/payments/coupons'
import type { CashierOrder, payMoney, queryNeedPayEntrustFeeAPI } from '../../../src/api/payments/payments'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import { ownSource, sourcesOf, trade } from '../../trade/book'
import { VEHICLE } from '../../trade/codes'
import type { GoodsSource } from '../../trade/records'
import { SOURCES } from '../../trade/seed/ids'
import { DEMO } from '../../trade/seed/rows'
import { isRunning } from '../../trade/sources'
import coupons, { ENTRUST_COUNTS, EXCHANGED, TRACK_COUNTS } from './coupons'
import { openPayment } from './payments'
import { trackBenefitOf } from './track-counts'
import { openNetworkFreightCashier, PAYING } from '../waybills/payment'

/** A waybill's freight, which the same operation of the cashier takes. */
const FREIGHT = 40
const TONNES_PER_VEHICLE = 32
/** Of the dictionary "pay_channel". */
const BY_MONEY = '10'
const BY_COUNTS = '20'

/** The counts that each company was given, less those that it has used. Exchanged coupons come on top. */
const entrustFees = area({ seed: () => new Map([[DEMO.companyId, 5]]) })

type Asking = Pick<Call<Map<string, number>>, 'state' | 'of' | 'user'>

const couponsOf = ({ of, user }: Asking) =>
  ownRows(of(coupons), user).filter(({ benefitType }) => benefitType === ENTRUST_COUNTS.benefitType)

/**
 * The company's own figure may fall below zero, since coupons are never used up themselves: 5
 * given and 3 from coupons, less 7 used, leaves -2 in the map and 1 in all.
 */
const countsOf = (call: Asking) =>
  couponsOf(call)
    .filter(({ subCouponStatus }) => subCouponStatus === EXCHANGED)
    .reduce(
      (sum, coupon) => sum + (coupon.exchangeQuantity ?? 0),
      call.state.get(call.user.company?.companyId ?? '') ?? 0,
    )

/** Undefined when nothing is owed for it. */
export function billOf(source: GoodsSource) {
  const { settlementInfo: terms, goodsItemInfo: goods, shippingInfo: way } = source.shipment
  const entrustFee = Number(terms.entrustAmount)
  // Written as a negation so that a fee which is not a number counts as nothing owed, just like
  // zero.
  if (terms.entrustType !== 20 || !(entrustFee > 0) || source.entrustPaidBy || !isRunning(source))
    return undefined
  // Rounded up, so 70 tonnes make 3 loads. Goods without weight still make one, which keeps the
  // division in `cashFor` from meeting a zero.
  const loads = Math.ceil(goods.goodsTotalWeight / TONNES_PER_VEHICLE) || 1
  return {
    goodsId: source.id,
    goodsSourceName: `${way.sendAddrShortName}-${way.receiveAddrShortName}`,
    entrustFee,
    waybillCount: goods.pricingUnit === VEHICLE ? goods.pricingTotalQuantity : loads,
  }
}

// Without a goods id, this gives the first source that owes something. Sources that owe nothing
// map to undefined and are skipped.
entrustFees.on<typeof queryNeedPayEntrustFeeAPI>('S /sett/entrust-fee/query-need-pay', ({ of, user, text }) =>
  ok(
    sourcesOf(of(trade), user)
      .filter(({ id }) => !text('goodsId') || id === text('goodsId'))
      .map(billOf)
      .find(Boolean),
  ),
)

entrustFees.on<typeof getBenefitCenterTabsAPI>('S /user-benefit/find-user-benefit-by-user-id', call => {
  if (call.body.serviceType === TRACK_COUNTS.serviceType) return ok(trackBenefitOf(call))
  // The flag is 1 for coupons in either status, whereas the quantity takes in only the exchanged
  // ones.
  return call.body.serviceType === ENTRUST_COUNTS.serviceType
    ? ok({ driverRemainQuantity: countsOf(call), couponFlag: couponsOf(call).length ? 1 : 0 })
    : ok()
})

/** What is left to pay in money. Refuses unless the fee is owed, and the company has the counts. */
function cashFor(
  call: Asking & Pick<Call<unknown, CashierOrder>, 'body'>,
  source: GoodsSource,
  counts: number,
) {
  // Asked before the bill, which is also undefined for a paid source, so that the user learns the
  // actual reason.
  if (source.entrustPaidBy) refuse('委托费已支付，请勿重复支付')
  const { entrustFee, waybillCount } = billOf(source) ?? refuse('该货源没有待支付的委托费')
  // A quantity that is not a number arrives as NaN and is refused here too.
  if (!Number.isInteger(counts) || counts < 0) refuse('抵扣次数不正确')
  if (counts > Math.min(countsOf(call), waybillCount)) refuse('可用次数不足')
  // A fee of 100 for 3 waybills with 1 count leaves 100 - 33.33 = 66.67. Multiplying before
  // dividing lets 3 counts take off exactly 100.
  const amount = Big(entrustFee).minus(Big(entrustFee).times(counts).div(waybillCount).round(2))
  const { payableAmount, payAmount } = call.body
  // The app sends the fee before and after the discount, and both must agree with what is worked
  // out here.
  if (Number(payableAmount) !== entrustFee || Number(payAmount) !== amount.toNumber())
    refuse('支付金额与待支付的委托费不符')
  return amount.toNumber()
}

/** The counts are used up with the money, so a payment that is given up costs none. */
function payEntrustFee(call: Call<Map<string, number>, CashierOrder>) {
  const { state, user, body } = call
  const source = ownSource(call, body.bizCode)
  const counts = Number(body.discountQuantity ?? 0)
  const amount = cashFor(call, source, counts)

  // Uses the source's company and the counts of this visit, whichever of the two ways below leads
  // here.
  function onPaid() {
    state.set(source.companyId, (state.get(source.companyId) ?? 0) - counts)
    source.entrustPaidBy = amount ? BY_MONEY : BY_COUNTS
  }
  // Counts that cover the whole fee settle it at once. No cashier opens, so the app gets no
  // payment to follow.
  if (!amount) return void onPaid()
  // Another visit may have paid the fee or used the counts while this cashier stood open, so
  // everything is checked afresh against the amounts first sent.
  const requireDue = () => void cashFor(call, source, counts)
  const bill = { 付款项目: '委托找车费', 收款方: '舟衡货运平台', 货源号: source.id }
  return openPayment(call, { uCode: call.text('uCode'), user, amount, bill, requireDue, onPaid })
}

// The permission depends on the body as well: freight needs the one for paying, and the entrust
// fee is open to anybody.
entrustFees.on<typeof payMoney>(
  'S /account/call-checkstand',
  ({ body }) => (body.bizType === FREIGHT ? PAYING : 'anybody'),
  call => ok(call.body.bizType === FREIGHT ? openNetworkFreightCashier(call) : payEntrustFee(call)),
)

/** `/control/owe-entrust-fee?fee=12.5` has the demo company owe that for its entrusted six loads. Also `counts`. */
entrustFees.control('owe-entrust-fee', ({ state, of, query: { fee, counts } }) => {
  const source = of(trade).sources.find(({ id }) => id === SOURCES.entrusted)!
  source.shipment.settlementInfo.entrustAmount = Number(fee)
  // Without this a source paid earlier would owe nothing, whatever the new fee.
  delete source.entrustPaidBy
  // Replaces the figure instead of adding to it. The query is text, so '0' passes the check and
  // sets zero.
  if (counts) state.set(source.companyId, Number(counts))
})

export default entrustFees
