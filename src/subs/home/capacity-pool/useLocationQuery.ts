import { askAtRoot } from '@/components/floating/ask-at-root'
import { CargoRights } from '@/features/cargo/rights'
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
const PAY_AGAIN = {
  title: '支付结果尚未确认',
  msg: '上一笔查询的支付仍在处理中，再次支付可能重复扣费',
  confirmButtonText: '继续支付',
}

async function agree(step: Step, query: LocationQuery, offer: Offer): Promise<Agreement> {
  if (offer.needPayCount > offer.remainQuantity)
    return step.ask(askAtRoot<Agreement>(PaymentSheet, { offer, reload: () => loadOffer(query) }))
  await step.confirm({ title: '定位/轨迹查询', msg: deductionText(offer) })
  return { offer, choice: choiceOf(offer, true) }
}

/** The last order. Until it has settled, the price still counts its vehicles. */
interface Earlier {
  /** '' once the order has settled. */
  queryFormNo: string
  /** No answer came, so it may have been paid. */
  mayBePaid?: boolean
}

/** Resolves with the number of the order that is paid, '' where nothing is to be paid. */
async function pay(step: Step, query: LocationQuery, earlier: Earlier) {
  const first = await step.wait(loadOffer(query), BUSY)
  if (!first.needPayCount) return ''
  if (earlier.queryFormNo || earlier.mayBePaid) await step.confirm(PAY_AGAIN)
  const { offer, choice } = await agree(step, query, first)
  globalTracker.track('tms_capacity_pool_check_confirm_click')

  const order = () =>
    placeOrder(query, offer, choice).then(
      ({ model }) => model ?? {},
      (failure: unknown) => {
        earlier.mayBePaid = isUnanswered(failure) && choice.payMtd === LocationPayMethod.COUNTS
        throw failure
      },
    )
  const placed = await step.send(order, {
    ...BUSY,
    about: `positions of ${query.vehicles.map(({ key }) => key).join()}`,
    entered: '',
    // What was paid for today costs nothing more.
    find: async () => !(await loadOffer(query)).needPayCount,
  })
  earlier.mayBePaid = false
  if (placed === true) return ''
  const { queryFormNo, url, preId } = placed
  await step.ask(step.isOnPage())
  if (!queryFormNo) stopWith('下单失败，请重试')
  if (choice.payMtd !== LocationPayMethod.COUNTS) {
    if (!url || !preId) stopWith('未获取到收银台地址，请重试')
    await step.ask(payInCashier({ url, preId }))
  }
  return queryFormNo
}

/** Finds out where the ticked vehicles are now, and takes the price for it. */
export function useLocationQuery(vehicles: Vehicles, onFound: () => unknown) {
  let earlier: Earlier = { queryFormNo: '' }

  async function payAndSettle(step: Step, query: LocationQuery) {
    if (
      earlier.queryFormNo &&
      (await step.wait(
        isSettled(earlier.queryFormNo).catch(() => false),
        BUSY,
      ))
    )
      earlier.queryFormNo = ''
    const queryFormNo = await pay(step, query, earlier)
    if (!queryFormNo) return ''
    earlier = { queryFormNo }
    if (!(await step.wait(waitUntilSettled(queryFormNo, step.isOnPage), BUSY)))
      stopWith('支付结果尚未确认，请稍后重新查询')
    earlier.queryFormNo = ''
    return queryFormNo
  }

  return useCommand({
    needs: CargoRights.capacityPool,
    async run(step) {
      globalTracker.track('tms_capacity_pool_check_click')
      const query = { vehicles: vehicles.selected.value, asksPlatform: vehicles.asksPlatform.value }
      if (!query.vehicles.length) return toast.warning('请选择运力')

      const queryFormNo = await payAndSettle(step, query)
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
