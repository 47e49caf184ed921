import { fundFeeConfigList } from '@/api/payments/payments'
import { LookupPayMethod, saveTrackQueryOrder, type LookupOrder } from '@/api/tracks/lookup-orders'
import { askAtRoot } from '@/components/floating/ask-at-root'
import { confirmPayingAgain, PAY_AGAIN } from '@/features/payments/processing'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'
import { numberOf } from '@/utils/figures'
import { isTrackPaymentInDoubt, markTrackPaymentPending, trackBillOf } from '../trajectory-payment'
import { queryUserBenefit, TRACK_BENEFIT } from './benefit'
import { openTrackCashier } from './cashier'
import TrackCouponSheet from './TrackCouponSheet.vue'

type Lookup = Pick<
  LookupOrder,
  'waybillId' | 'queryType' | 'startDate' | 'endDate' | 'plateNumber' | 'plateColor'
>

/** Reads the voucher of a look-up that has been paid for already. Rejects when that can't be known. */
type FindVoucher = () => Promise<string | undefined>

const BUSY = { busy: '加载中' }
const FROM_A_WAYBILL = 30
const { CASHIER, COUNT } = LookupPayMethod

/** An order may still be on its way when its page has been closed and opened again. */
const running = new Set<string>()

/** 0 when it can't be had: a count pays without it. */
const loadUnitPrice = () =>
  fundFeeConfigList({ feeType: TRACK_BENEFIT.serviceType }).then(
    ({ model }) => numberOf(model?.[0]?.unitPrice) ?? 0,
    (failure: unknown) => (console.error('获取费用配置失败:', failure), 0),
  )

function orderOf(lookup: Lookup, price: number, isByCount: boolean): LookupOrder {
  const payment = isByCount
    ? ({ paymentMethod: COUNT, discountUnit: 10, discountAmount: price, discountQuantity: 1 } as const)
    : ({ paymentMethod: CASHIER, discountUnit: null, discountAmount: 0, discountQuantity: 0 } as const)
  return { queryMethod: FROM_A_WAYBILL, urlCode: 100, payableAmount: price, ...lookup, ...payment }
}

async function placeOrder(step: Step, order: LookupOrder) {
  const payment = [order.waybillId, order.queryType] as const
  if (isTrackPaymentInDoubt(...payment)) await step.confirm(PAY_AGAIN)
  else await confirmPayingAgain(step, trackBillOf(...payment))
  const { model } = await step.send(() => saveTrackQueryOrder(order), BUSY)
  const { url, preId, queryNo } = model ?? {}

  if (order.paymentMethod === CASHIER && url && preId) {
    if (step.isOnPage()) await openTrackCashier({ url, preId }, order)
    return undefined
  }
  if (queryNo) markTrackPaymentPending(...payment)
  else toast.show('下单返回数据异常')
  return queryNo
}

/** The service refuses when a waybill has no history. After any other failure it may have been paid for. */
function noneIfRefused(failure: unknown) {
  if (isRefusal(failure)) return undefined
  throw failure
}

async function purchase(step: Step, lookup: Lookup, findVoucher: FindVoucher): Promise<string | undefined> {
  // An order without an answer may have been paid, or the cashier left before it could tell of the payment.
  const [voucher, { remainQuantity, couponNum }, price] = await step.wait(
    Promise.all([findVoucher().catch(noneIfRefused), queryUserBenefit(), loadUnitPrice()]),
    BUSY,
  )
  if (voucher) return voucher
  if (remainQuantity > 0) return placeOrder(step, orderOf(lookup, price, true))
  if (couponNum > 0) {
    await step.ask(askAtRoot(TrackCouponSheet))
    return purchase(step, lookup, findVoucher)
  }
  if (price > 0) return placeOrder(step, orderOf(lookup, price, false))
  toast.show('获取查询价格失败，请稍后重试')
  return undefined
}

/**
 * Pays for one look-up: with a count, else with coupons that are exchanged for counts, else at the cashier. Resolves
 * with its voucher; without one the user has been told why, or is at the cashier.
 */
export async function buyLookup(step: Step, lookup: Lookup, findVoucher: FindVoucher) {
  const key = `${lookup.waybillId}:${lookup.queryType}`
  if (running.has(key)) return void toast.show('查询中，请稍后重试')
  running.add(key)
  return purchase(step, lookup, findVoucher).finally(() => running.delete(key))
}
