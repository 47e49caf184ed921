import { getCurrentScope } from 'vue'
import { once } from '@/async/once'
import { useRoadPermitGuard } from '@/features/account/company-status/useRoadPermitGuard'
import { getPermissionList, requirePermission } from '@/features/account/usePermission'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { tellLateChange } from '@/hooks/late-change'
import { onShow, usePage } from '@/kit/pages'
import { useGlobalToastStore } from '@/store/global-toast'
import { usePermissionStore } from '@/store/permission'
import { offeredActions } from './offered'
import type { ActedOrder, Scene, Step } from './step'
import { ORDER_ACTIONS } from './table'

export interface OrderActionOptions extends Scene {
  /** An order isn't what it was. No other action starts until what it returns has settled. */
  onChanged: () => unknown
}

type Command = keyof typeof ORDER_ACTIONS

/** A refused permission or a failed request ends an action, and has been told by then. */
const logFailure = (failure: unknown) => console.error('[order action]', failure)

const unitNameOf = (pricingUnit?: string) => findPriceType(pricingUnit)?.pricingTypeName

/** Offers and runs the actions of all orders of one side on a page, one at a time. */
export function useOrderActions({ onChanged, ...scene }: OrderActionOptions) {
  const page = usePage()
  const scope = getCurrentScope()!
  /** A change of side takes the list away, and leaves its page. */
  const isOnPage = () => page.onTop && scope.active
  const permissions = usePermissionStore()
  const isCarrierList = scene.side === 'carrier' && scene.place === 'card'
  const permit = isCarrierList ? useRoadPermitGuard('button', { enableTmsAdminExemption: true }) : undefined

  onShow(() => {
    // The carrier's cards follow what an administrator has granted meanwhile.
    void getPermissionList(isCarrierList).catch(() => {})
    void loadPriceTypeList()
  })

  /** For `ActionBar`. It follows the permissions and the pricing units as they arrive. */
  const actionsOf = (order: ActedOrder) =>
    offeredActions(order, scene, { permissions: permissions.permissionList, unitNameOf })

  async function changed(news: string) {
    useGlobalToastStore().success(news)
    // The user may have gone back while the request was on its way.
    await (page.shown ? onChanged() : tellLateChange())
  }

  async function perform(command: Command, order: ActedOrder) {
    const { needsPermit, funcIds, run } = ORDER_ACTIONS[command]
    const step: Step = { ...scene, order, isOnPage, changed }
    if (permit && needsPermit?.(step) && !(await permit.ensureRoadPermitAvailable())) return
    await requirePermission(funcIds(step))
    if (isOnPage()) await run(step)
  }

  const { run } = once((command: Command, order: ActedOrder) => perform(command, order).catch(logFailure))

  return { actionsOf, run, openDetail: (order: ActedOrder) => run('openDetail', order) }
}
