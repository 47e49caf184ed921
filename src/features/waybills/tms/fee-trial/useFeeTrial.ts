import { watch } from 'vue'
import { calcWaybillFeeTrial } from '@/api/waybills/tms/fees'
import { debounced } from '@/async/debounced'
import { latest } from '@/async/latest'
import { useLoaded } from '@/hooks/useLoaded'
import { useUserStore } from '@/store/user'
import { loadCostItems } from '../../fees/cost-config'
import { editedIdOf, type TmsWaybillForm } from '../form/form'
import { locksOf } from '../form/locks'
import { buildFeeTrialRequest, mergeFeeTrialResults } from './trial'

/** Prices the waybill by the company's rules whenever a fact of either step changes. A failure changes nothing. */
export function useFeeTrial(form: TmsWaybillForm) {
  const operatorCompanyId = useUserStore().companyModel?.companyId
  /** The form has changed since the amounts were worked out, and no trial is running. */
  let isDue = false
  let changes = 0
  let running: Promise<unknown> | undefined
  let loadingCosts: Promise<unknown> | undefined
  const goods = () => `${form.goods[0].name} ${form.goods[0].category}`
  let pricedGoods = goods()

  const trial = latest(
    async () => {
      const request = { ...buildFeeTrialRequest(form), operatorCompanyId }
      // The kinds of cost say which of the answer's fees have a place.
      const [{ model }] = await Promise.all([calcWaybillFeeTrial(request), loadingCosts?.catch(() => {})])
      return model?.feeItemList ?? []
    },
    items => {
      mergeFeeTrialResults(form, items, { hasOtherGoods: goods() !== pricedGoods })
      pricedGoods = goods()
    },
  )

  function start() {
    startSoon.cancel()
    isDue = false
    running = trial.run().catch((error: unknown) => {
      console.error('[fee trial]', error)
      isDue = true
    })
  }
  const startSoon = debounced(start)

  function schedule() {
    if (!operatorCompanyId || locksOf(form).settlementInfo) return
    trial.forget()
    isDue = true
    changes++
    startSoon()
  }

  const costs = useLoaded(() => (loadingCosts = loadCostItems().then(items => (form.fees.costItems = items))))
  watch(() => JSON.stringify(buildFeeTrialRequest(form)), schedule, { flush: 'sync' })
  // A waybill that exists keeps its amounts until something about it changes.
  if (!editedIdOf(form)) schedule()

  /** Another try for the kinds of cost. What was priced without them is priced again. */
  async function reloadCosts() {
    if ((await costs.refresh()) && changes) schedule()
  }

  /** Resolves when what was typed last has been priced, or couldn't be. */
  async function settled() {
    let awaited
    do {
      awaited = changes
      if (isDue) start()
      await running
    } while (awaited !== changes)
  }

  return { costs: { status: costs.status, refresh: reloadCosts }, settled }
}

export type FeeTrial = ReturnType<typeof useFeeTrial>
