/*
 * Makes up rental orders by rule, so that the same position in a list of the same length gets the
 * same number, model and progress each time. A combination of credit code and way of paying that
 * isn't in the map gives an empty page.
 */
import type { listRentalOrders, RentalOrder } from '../../../src/api/cargo/rental-orders'
import { page } from '../../answer'
import { area } from '../../area'
import { inDays } from '../../trade/entries'

const models = ['解放J6P 6×4 牵引车', '东风天龙 KL 载货车', '重汽豪沃 TX7 自卸车', '福田欧曼 EST 牵引车']
const steps = ['提交申请', '审核通过', '签订合同', '支付首付', '车辆交付']

const rentalOrders = (count: number, prefix: string): RentalOrder[] =>
  Array.from({ length: count }, (_, index) => {
    // Positions 0 to 4 have 1, 4, 2, 5 and 3 steps done, so any five orders in a row show every
    // degree of progress.
    const done = 1 + ((index * 3) % steps.length)
    // Numbers fall towards the end: 34 orders run from JR202612034 to JR202612001. Step times are
    // offset from -150 days for the first step to -30 for the fifth, and stay blank until the step
    // is done.
    return {
      subOrderNo: `${prefix}${String(202612000 + count - index)}`,
      vehModelName: models[index % models.length]!,
      // A vehicle that isn't delivered has neither.
      vin: done > 3 ? `LFWSRXSJ${String(8_100_000 + index * 37)}A` : undefined,
      plateNo: done === steps.length ? `苏E${String(10_000 + index * 71).slice(-5)}` : undefined,
      stateInfos: steps.map((stateDesc, step) => ({
        stateDesc,
        stateTime: step < done ? inDays((step - steps.length) * 30) : '',
        finished: step < done,
      })),
    }
  })

/** Vehicles that companies rent, by the company's social credit code and the way of paying. */
const rentals = area({
  seed: () =>
    new Map([
      ['91320583MA00061001/2', rentalOrders(34, 'JR')],
      ['91320583MA00061001/1', rentalOrders(3, 'QK')],
      ['91320583MA00061002/1', rentalOrders(4, 'QK')],
    ]),
})

rentals.on<typeof listRentalOrders>(
  '/gateway/jwb-orch-platform/order/list-sub-vehicle-detail',
  ({ state, body }) => {
    const { custCertNo, buyMtd } = body.filterModel
    return page(state.get(`${custCertNo}/${buyMtd}`) ?? [], body)
  },
)

/** So many orders, for a long list: `?count=5000`. */
rentals.control('rental-orders', ({ state, query }) => {
  // Refills every list, also those that began with QK, and empties them if no count is given.
  // Setting a key that exists doesn't disturb the loop over the map.
  for (const key of state.keys()) state.set(key, rentalOrders(Number(query.count ?? 0), 'JR'))
})

export default rentals
