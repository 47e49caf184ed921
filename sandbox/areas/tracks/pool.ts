// The capacity pool. A vehicle's own device tells its position for nothing; the platform's is paid for, once a day.
import dayjs from 'dayjs'
import type {
  calculateLocationPrice,
  createLocationOrder,
  getEnterpriseCapacity,
  getEnterpriseCapacityLocation,
  getLocationOrderByCondition,
  queryCapacityDriverCount,
  queryCapacityDriverLocation,
} from '../../../src/api/tracks/pool'
import { ok, page, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import { trade } from '../../trade/book'
import { fleetOf } from '../../trade/fleet/drivers'
import { madeUpVehicles, seedVehicles } from '../../trade/fleet/seed'
import { DEMO_ID } from '../../trade/parties'
import { openPayment } from '../payments/payments'
import { LOOKUP_PRICE, refundTrackCounts, spendTrackCounts, trackCountsOf } from '../payments/track-counts'
import { employeesOf, lorriesOf, type Lorry } from './fleet'
import { earlierLookup } from './journey'
import { asDriver, asPosition, asVehicle } from './pool-shapes'

/**
 * Starts unpaid, gets its paidAt from onPaid, and may lose plates afterwards when refundUnfound
 * gives some back.
 */
interface LocationOrder {
  queryFormNo: string
  /** Those that it pays for. */
  plates: string[]
  /** Of the benefit; the rest is cash. */
  counts: number
  /**
   * Missing until it is paid. Both the status of the order and the daily right to locate its
   * plates are read from it.
   */
  paidAt?: Date
}

const BY_CASH = 10
const BY_COUNTS = 20
const UNPAID = 10
const PAID = 20

/**
 * The time for all the others is taken once, at seeding, so vehicles nobody has located keep the
 * same time from one list to the next.
 */
const seed = () => ({
  orders: new Map<string, LocationOrder[]>(),
  /** When a vehicle was last located, by its plate. */
  locatedAt: new Map<string, Date>(),
  /** When all the others were. */
  othersLocatedAt: earlierLookup(new Date()),
})
const pool = area({ seed })

type Asking = Pick<Call<ReturnType<typeof seed>>, 'state' | 'of' | 'user'>

const ordersOf = ({ state, user }: Asking) => ownRows(state.orders, user)

/**
 * Keeps the order of the plates. One plate outside the pool refuses the whole call, so callers
 * never work with a part of what was asked.
 */
function named(call: Asking, plates: string[]) {
  const lorries = lorriesOf(call)
  return plates.map(
    plate => lorries.find(({ vehicle }) => vehicle.plate === plate) ?? refuse('车辆不在运力池中'),
  )
}

/**
 * Any order of today will do, not just the one in hand. A plate that was refunded is gone from its
 * order and so counts as unpaid again.
 */
const isPaidToday = (call: Asking, { vehicle }: Lorry) =>
  ordersOf(call).some(
    ({ paidAt, plates }) => paidAt && dayjs().isSame(paidAt, 'day') && plates.includes(vehicle.plate),
  )

/**
 * The price, the new order and its check at payment all count with this, so they agree on what is
 * still to be paid.
 */
const unpaidAmong = (call: Asking, targets: { queryTargetValue: string }[]) =>
  named(
    call,
    targets.map(target => target.queryTargetValue),
  ).filter(lorry => !isPaidToday(call, lorry))

const orderOf = (call: Asking, number: string) =>
  ordersOf(call).find(({ queryFormNo }) => queryFormNo === number) ?? refuse('定位订单不存在')

const POOL = '/gateway/tkv-orch-platform/enterprise-capacity'

pool.on<typeof getEnterpriseCapacity>(`${POOL}/get-enterprise-capacity`, 'capacityPool', call => {
  const { plateNo, relationType, hasDevice } = call.body.filterModel
  // An empty plate matches all, and e3m finds 苏E3M907. The relation is a list with commas, so
  // 10,20 takes both kinds; a missing hasDevice takes lorries with and without one.
  const matches = lorriesOf(call).filter(
    ({ vehicle, isOwn }) =>
      vehicle.plate.includes(plateNo.toUpperCase()) &&
      (!relationType || relationType.split(',').includes(isOwn ? '10' : '20')) &&
      (hasDevice === undefined || Boolean(hasDevice) === Boolean(vehicle.device)),
  )
  // Cut to the page first, so that only the lorries shown are given a position and an address.
  const { model, total } = page<Lorry[], Lorry>(matches, call.body)
  const locatedAt = ({ vehicle }: Lorry) =>
    call.state.locatedAt.get(vehicle.plate) ?? call.state.othersLocatedAt
  return ok(
    model!.map(lorry => asVehicle(lorry, locatedAt(lorry))),
    total,
  )
})

pool.on<typeof queryCapacityDriverCount>(`${POOL}/query-driver-count`, 'capacityPool', call =>
  ok(employeesOf(call).length),
)

pool.on<typeof queryCapacityDriverLocation>(`${POOL}/query-driver-location`, 'capacityPool', call => {
  const { driverName = '', driverPhoneNumber, loginStatus } = call.body.filterModel
  // Shaped before filtering, because loginStatus exists only in the shaped driver.
  const matches = employeesOf(call)
    .map(asDriver)
    .filter(
      driver =>
        driver.driverName?.includes(driverName) &&
        (!driverPhoneNumber || driver.driverPhoneNumber === driverPhoneNumber) &&
        (!loginStatus || driver.loginStatus === loginStatus),
    )
  return page(matches, call.body)
})

pool.on<typeof calculateLocationPrice>('S /location/order/calculatePrice', 'capacityPool', call => {
  const { queryPlfLocFlag, gpsOrderBizDetailDTOS: targets } = call.body
  // Devices cost nothing, so without the platform's positions there is nothing to pay. Of three
  // vehicles with one paid today, two are charged, while totalQuantity stays three.
  const needPayCount = queryPlfLocFlag ? unpaidAmong(call, targets).length : 0
  return ok({
    needPayCount,
    totalAmount: needPayCount * LOOKUP_PRICE,
    totalQuantity: targets.length,
    fundFeeConfig: { unitPrice: LOOKUP_PRICE },
  })
})

pool.on<typeof createLocationOrder>('S /location/order', 'capacityPool', call => {
  const { payMtd, payableAmount, discountQuantity, gpsOrderBizDetailDTOS: targets } = call.body
  // Fixed when the order is made; vehicles already paid for today are left out and not charged
  // again.
  const plates = unpaidAmong(call, targets).map(({ vehicle }) => vehicle.plate)
  const counts = payMtd === BY_CASH ? 0 : discountQuantity
  // Runs at once and is also handed to the cashier. If another order has paid for one of these
  // plates meanwhile, fewer are unpaid than the order holds and it is refused.
  function requireDue() {
    if (!plates.length || unpaidAmong(call, targets).length < plates.length)
      refuse('车辆今日已支付，请勿重复支付')
    if (trackCountsOf(call) < counts) refuse('权益次数不足')
  }
  requireDue()
  // The full price, before counts are taken off: five vehicles with two counts must state five
  // times the price, though the cashier asks for three.
  if (payableAmount !== plates.length * LOOKUP_PRICE) refuse('支付金额不正确')
  // Counts alone must cover every vehicle. Otherwise at least one has to remain for cash: with
  // five vehicles, at most four counts.
  if (payMtd === BY_COUNTS ? counts !== plates.length : counts >= plates.length) refuse('抵扣次数不正确')

  // Numbered by the company's orders so far, from DW9200001. Orders are never removed, which keeps
  // the numbers apart.
  const order: LocationOrder = { queryFormNo: `DW${9_200_001 + ordersOf(call).length}`, plates, counts }
  ordersOf(call).push(order)
  // Spends first, so a refusal leaves the order unpaid.
  function onPaid() {
    spendTrackCounts(call, counts)
    order.paidAt = new Date()
  }
  // Nothing is left for a cashier here, so the order is paid on the spot, and the paidAt set by
  // this call is what keeps the cashier closed below.
  if (payMtd === BY_COUNTS) onPaid()
  const amount = (plates.length - counts) * LOOKUP_PRICE
  const bill = { 付款项目: '查询定位', 收款方: '舟衡货运平台', 车辆: `${plates.length} 辆` }
  const cashier = order.paidAt ? {} : openPayment(call, { uCode: '100', amount, bill, requireDue, onPaid })
  return ok({ queryFormNo: order.queryFormNo, ...cashier })
})

pool.on<typeof getLocationOrderByCondition>('S /location/order/getByCondition', 'capacityPool', call =>
  ok({ orderStatus: orderOf(call, call.body.queryFormNo).paidAt ? PAID : UNPAID }),
)

/** What was paid for a vehicle that the platform can't find comes back as a count. */
function refundUnfound(call: Asking, order: LocationOrder) {
  // Of three plates with one unknown to the platform, one count comes back, also when cash was
  // paid, and two plates stay. Asking again with this order then refunds nothing, as the lengths
  // are equal.
  const found = named(call, order.plates).filter(lorry => lorry.isKnownToPlatform)
  refundTrackCounts(call, order.plates.length - found.length)
  order.plates = found.map(({ vehicle }) => vehicle.plate)
}

pool.on<typeof getEnterpriseCapacityLocation>(
  `${POOL}/get-enterprise-capacity-location`,
  'capacityPool',
  call => {
    const { queryFormNo, queryPlfLocFlag, plateList } = call.body
    const lorries = named(
      call,
      plateList.map(({ plateNo }) => plateNo),
    )
    // Only the platform's positions need payment; without the flag the devices answer for free.
    if (queryPlfLocFlag && !lorries.every(lorry => isPaidToday(call, lorry))) refuse('请先支付定位费用')
    const order = queryFormNo ? orderOf(call, queryFormNo) : undefined
    // Has to follow the check above: it drops the unfound plates, which would then count as unpaid
    // and refuse the very call they were paid for.
    if (order?.paidAt) refundUnfound(call, order)

    const now = new Date()
    const found = queryPlfLocFlag ? lorries.filter(lorry => lorry.isKnownToPlatform) : []
    // The pool's list reads this time later. Vehicles the platform doesn't know are left out and
    // keep their old one.
    for (const { vehicle } of found) call.state.locatedAt.set(vehicle.plate, now)
    return ok({
      platformPosList: found.map(lorry => asPosition(lorry, 'platform', now)),
      devicePosList: lorries
        .filter(({ vehicle }) => vehicle.device === 'online')
        .map(lorry => asPosition(lorry, 'device', now)),
    })
  },
)

/** `/control/pool?vehicles=500` gives the demo company so many more lorries. */
pool.control('pool', ({ of, query }) => {
  // Builds the list from the seeds each time, so calls don't add up: 500 and then 20 leaves 20
  // extra lorries. Without a number only the seeded ones remain.
  fleetOf(of(trade), DEMO_ID).vehicles = [...seedVehicles(), ...madeUpVehicles(Number(query.vehicles ?? 0))]
})

export default pool
