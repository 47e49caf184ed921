/*
 * Lists the drivers designated for a goods source and withdraws chosen ones. A withdrawal is all
 * or nothing: one driver with a live quote stops it for all those sent, and the reply then sorts
 * them into two lists so that the caller can try again with the free ones.
 */
import type { cancelAssignDriverPageQuery, cancelGoodsSourceDriver } from '../../../src/api/goods/drivers'
import { ok, refuse } from '../../answer'
import { area } from '../../area'
import { ownSource } from '../../trade/book'
import { latestQuoteOf } from '../../trade/deals/quotes'
import { designatedIds, withdrawDesignation } from '../../trade/sources'
import { neededTo } from './needs'
import { asDesignated } from './shapes'

/** Taking a goods source back from drivers whom it was meant for. */
const designations = area()

// The search text is upper-cased to match number plates, so 'e123' finds a plate with 'E123'.
// Name, phone and plate are compared as stored.
designations.on<typeof cancelAssignDriverPageQuery>('S /goods-supplier/query-cancelable-drivers', call =>
  ok(
    asDesignated(ownSource(call, call.body.goodsId), call).filter(driver =>
      [driver.driverName, driver.driverMobile, driver.vehiclePlateNo].some(text =>
        text?.includes(call.text('driverNameOrPhoneNumber').toUpperCase()),
      ),
    ),
  ),
)

designations.on<typeof cancelGoodsSourceDriver>(
  'S /goods-source-assign/cancel-goods-source-driver',
  neededTo('cancelAppointment'),
  call => {
    const { goodsId, driverIds } = call.body
    const source = ownSource(call, goodsId)
    // A single driver who isn't designated refuses the whole request, before anything is
    // withdrawn.
    if (driverIds.some(id => !designatedIds(source).includes(id))) refuse('该司机未被指定，请刷新后重试')

    // A driver is bound while the latest quote is waiting or accepted. One who never quoted gives
    // '' and is free.
    const bound = driverIds.filter(id =>
      ['waiting', 'accepted'].includes(latestQuoteOf(source, id)?.status ?? ''),
    )
    // This is a successful reply, not a refusal. For drivers A and B with A waiting, it names A as
    // bound and B as free, and both stay designated.
    if (bound.length) {
      const free = driverIds.filter(id => !bound.includes(id))
      return ok({ cancelResult: false, nonCancelableDriverList: bound, cancelableDriverList: free })
    }
    withdrawDesignation(source, driverIds)
    return ok(true as const)
  },
)

export default designations
