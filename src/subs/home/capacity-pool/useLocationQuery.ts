/*
 * Carries a location query from the tap to the map: it settles what is due, asks for the
 * positions, reports the outcome in a toast and hands what was found to the vehicles. `run` builds
 * the query, `pay` turns it into an order number, and `findPositions` takes both. `unsettled`
 * outlives a single run, so an order whose outcome is open is looked at again before the next one
 * is placed.
 */
import { askAtRoot } from '@/components/floating/ask-at-root'
import { CargoRights } from '@/features/cargo/rights'
import { PAY_AGAIN } from '@/features/payments/processing'
import { payInCashier } from '@/features/tracks/purchase/cashier'
import { stopWith, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { toast } from '@/kit/toast'
import { isUnanswered } from '@/service'
import { globalTracker } from '@/utils/track'
import PaymentSheet, { type Agreement } from './components/PaymentSheet.vue'
import {
  findPositions,
  isSettled,
  loadOffer,
  placeOrder,
  waitUntilSettled,
  type LocationQuery,
} from './location-query'
import { choiceOf, deductionText, LocationPayMethod, type Offer } from './payment'
import { reportOf } from './report'
import type { Vehicles } from './useVehicles'

const BUSY = { busy: '加载中' }

async function agree(step: Step, query: LocationQuery, offer: Offer): Promise<Agreement> {
  // The sheet opens only where the remaining count falls short: 5 needed with 3 left opens it, 5
  // with 5 left needs a plain confirmation. The sheet can reload the offer, so `pay` goes on with
  // the offer in the agreement and not with the one it loaded first.
  if (offer.needPayCount > offer.remainQuantity)
    return step.ask(askAtRoot<Agreement>(PaymentSheet, { offer, reload: () => loadOffer(query) }))
  await step.confirm({ title: '定位/轨迹查询', msg: deductionText(offer) })
  return { offer, choice: choiceOf(offer, true) }
}

/** Finds out where the ticked vehicles are now, and takes the price for it. */
export function useLocationQuery(vehicles: Vehicles, onFound: () => unknown) {
  /** The last order, until it has settled: the price still counts its vehicles. It has no number where no answer came. */
  let unsettled: { queryFormNo?: string } | undefined

  /** Resolves with the number of the order that is paid, '' where nothing is to be paid. */
  async function pay(step: Step, query: LocationQuery) {
    const { queryFormNo: earlier } = unsettled ?? {}
    // A check that fails counts as not settled, so the earlier order stays remembered and the user
    // is asked before paying again.
    const settling = earlier ? isSettled(earlier).catch(() => false) : false
    if (await step.wait(settling, BUSY)) unsettled = undefined
    const first = await step.wait(loadOffer(query), BUSY)
    if (!first.needPayCount) {
      unsettled = undefined
      return ''
    }
    if (unsettled) await step.confirm(PAY_AGAIN)
    const { offer, choice } = await agree(step, query, first)
    globalTracker.track('tms_capacity_pool_check_confirm_click')

    const takesCash = choice.payMtd !== LocationPayMethod.COUNTS
    const order = () =>
      placeOrder(query, offer, choice).catch((failure: unknown) => {
        // Paying by counts takes effect with the order itself, so an order without an answer may
        // still have gone through. Cash is only taken later, in the cashier.
        if (isUnanswered(failure) && !takesCash) unsettled = {}
        throw failure
      })
    const { model } = await step.send(order, BUSY)
    const { queryFormNo, url, preId } = model ?? {}
    await step.ask(step.isOnPage())
    if (!queryFormNo) stopWith('下单失败，请重试')
    if (takesCash) {
      if (!url || !preId) stopWith('未获取到收银台地址，请重试')
      await step.ask(payInCashier({ url, preId }))
    }
    // Set before the wait, so that a wait that ends without a result leaves the number for the
    // next run to check.
    unsettled = { queryFormNo }
    if (!(await step.wait(waitUntilSettled(queryFormNo, step.isOnPage), BUSY)))
      stopWith('支付结果尚未确认，请稍后重新查询')
    unsettled = undefined
    return queryFormNo
  }

  return useCommand({
    needs: CargoRights.capacityPool,
    async run(step) {
      globalTracker.track('tms_capacity_pool_check_click')
      // Read once, so that price, order, positions and report all concern the same vehicles, even
      // if the ticks change meanwhile.
      const query = { vehicles: vehicles.selected.value, asksPlatform: vehicles.asksPlatform.value }
      if (!query.vehicles.length) return toast.warning('请选择运力')

      const queryFormNo = await pay(step, query)
      const found = await step.wait(findPositions(query, queryFormNo), BUSY)
      const platform = found.platform.length
      const device = found.device.length
      const { asksPlatform, vehicles: asked } = query
      const report = reportOf({ total: asked.length, platform, device, asksPlatform, wasPaid: !!queryFormNo })
      toast[report.kind](report.text, { duration: 3500 })
      if (!platform && !device) return
      vehicles.applyLocations(found)
      onFound()
    },
  })
}
