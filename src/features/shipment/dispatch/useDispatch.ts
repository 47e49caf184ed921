/*
 * Decides whether a goods source is entrusted and which drivers it reaches, by patching the shared
 * form. Choices by hand go through `confirmFindCar`, which runs the entrusting command only for a
 * form not yet entrusted. Watchers apply the company's limits without being asked: a forced
 * invoice type entrusts the form, and a barred scope falls back to public. The forced types arrive
 * after loading, so until then nothing counts as forced.
 */
import { computed, watch, type Ref } from 'vue'
import { HOME_PAGE } from '@/configs/routes'
import { EnquiryRange, GoodsHall } from '@/configs/trade-codes'
import { checkEntrustFeeBeforePublish } from '@/features/payments/entrust-fee-check'
import { useCommand } from '@/hooks/command/useCommand'
import { useLoaded } from '@/hooks/useLoaded'
import { topPage } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { may } from '@/store/rights'
import { applyPatch } from '@/utils/records'
import { firstComplaint } from '@/utils/rules'
import type { ShipmentForm } from '../form/useShipmentForm'
import { hasUnrestrictedVehicle, isBargaining, isEntrusted, isFindDriver } from '../model/kinds'
import { ShipmentRights } from '../rights'
import { loadForceOpenGoodsConfig } from './force-open-goods'
import {
  ENTRUST_RULES,
  ENTRUSTED,
  isDesignated,
  isOpenToAll,
  NOT_ENTRUSTED,
  scopePatch,
  type FindCarChoice,
  type Scope,
} from './reach'

const isOnHome = () => `/${topPage.value?.route}` === HOME_PAGE

/** Whom the goods source reaches, within what the company allows. */
export function useDispatch(
  { form, reset }: ShipmentForm,
  invoiceSwitchedByUser: Ref<boolean>,
  openVehicles: () => unknown,
) {
  const forcedTypes = useLoaded(loadForceOpenGoodsConfig)

  const forceOpenGoods = computed(
    () => isFindDriver(form) && Boolean(forcedTypes.data.value?.includes(form.settlementInfo.invoiceType)),
  )
  // This right takes something away: whoever holds it may not designate drivers.
  const mayDesignate = computed(() => !forceOpenGoods.value && !may(ShipmentRights.noDesignatedDrivers))

  /** Entrusted goods need a vehicle type, which goods for designated drivers may lack. */
  function asksForVehicles() {
    const asks = isDesignated(form) && (!form.vehicleTypeLength.trim() || hasUnrestrictedVehicle(form))
    if (asks) toast.show('请选择车型车长')
    return asks
  }

  function forceEntrust() {
    asksForVehicles()
    reset(ENTRUSTED)
  }

  const selectScope = (scope: Scope) => applyPatch(form, scopePatch(form, scope))

  const entrusting = useCommand({
    async run(step) {
      const complaint = firstComplaint(ENTRUST_RULES, form)
      if (complaint) return toast.show(complaint)
      // The trace, the capacity type and the scope in one string, so that one comparison shows a
      // change in any of them: "T,10,false" against "T,20,false" ends the run with the form
      // untouched.
      const way = () => [form.traceGoodsId, form.publishMainBodyType, isDesignated(form)].join()
      const before = way()
      await step.ask(checkEntrustFeeBeforePublish(step, isOnHome() ? 'home' : 'shipment'))
      // The check takes a while, in which the user may have gone another way.
      if (way() !== before) return
      // This and the bargaining question read the form, so both come before the patch that
      // rewrites it.
      const lacksVehicles = asksForVehicles()
      if (isBargaining(form)) toast.show('询价方式已重置为一口价')
      applyPatch(form, ENTRUSTED)
      if (lacksVehicles) await openVehicles()
    },
  })

  async function confirmFindCar({ hall, entrust }: FindCarChoice) {
    if (!entrust) {
      if (isEntrusted(form)) applyPatch(form, NOT_ENTRUSTED)
      form.settlementInfo.plfDriverReceiveFlag =
        hall && isOpenToAll(form) ? GoodsHall.SHOWN : GoodsHall.HIDDEN
    } else if (!isEntrusted(form)) await entrusting.run()
  }

  // Also entrusts again when something takes the entrusting away while the invoice type still
  // forces it.
  watch(
    () => forceOpenGoods.value && !isEntrusted(form),
    isDue => isDue && forceEntrust(),
  )
  // The invoice type is watched as well, so that a change between two types that are both unforced
  // still clears the flag and retries a failed load.
  watch([forceOpenGoods, () => form.settlementInfo.invoiceType], ([isForced], [wasForced]) => {
    // Forced entrusting is undone when the app changes the invoice type, but not after the user's own change.
    if (wasForced && !isForced && !invoiceSwitchedByUser.value) reset(NOT_ENTRUSTED)
    // Cleared only after it was read above: the user's switch excuses one change, not the next one
    // by the app.
    invoiceSwitchedByUser.value = false
    if (forcedTypes.status.value === 'failed') void forcedTypes.refresh()
  })
  watch(
    () => isFindDriver(form) && isDesignated(form) && !mayDesignate.value,
    isBarred => isBarred && selectScope(EnquiryRange.PUBLIC),
    { immediate: true },
  )

  return { forceOpenGoods, mayDesignate, selectScope, confirmFindCar }
}
