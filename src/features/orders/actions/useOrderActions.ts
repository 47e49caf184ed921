import { useRoadPermitGuard } from '@/features/account/company-status/useRoadPermitGuard'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { commandFor } from '@/hooks/command/action'
import { perform } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { useWaitAloud } from '@/hooks/command/useWaitAloud'
import { onShow } from '@/kit/pages'
import { usePermissionStore } from '@/store/permission'
import { loadRights } from '@/store/rights'
import { offeredActions } from './offered'
import type { ActedOrder, OrderViewer, Scene } from './step'
import { OPEN_DETAIL, ORDER_ACTIONS, type OrderAction, type OrderActionType } from './table'

export interface OrderActionOptions extends Scene {
  /** An order has changed. The next action waits for the returned promise, for five seconds at most. */
  onChanged: () => unknown
}

const unitNameOf = (pricingUnit?: string) => findPriceType(pricingUnit)?.pricingTypeName

/** Offers and runs the actions of all orders of one side on a page, one at a time. */
export function useOrderActions({ onChanged, ...scene }: OrderActionOptions) {
  const permissions = usePermissionStore()
  const isCarrierList = scene.side === 'carrier' && scene.place === 'card'
  const permit = isCarrierList ? useRoadPermitGuard('button', { enableTmsAdminExemption: true }) : undefined

  onShow(() => {
    // The carrier's cards follow what an administrator has granted meanwhile.
    void loadRights({ force: isCarrierList }).catch(() => {})
    void loadPriceTypeList()
  })

  const viewer = (): OrderViewer => ({ ...scene, permissions: permissions.permissionList, unitNameOf })

  const waitAloud = useWaitAloud()
  const { run: act } = useCommand({
    catchUp: onChanged,
    async run(plainStep, action: Omit<OrderAction, 'text'>, order: ActedOrder) {
      const step = { ...plainStep, ...scene, order, wait: waitAloud(plainStep) }
      if (permit && action.needsPermit?.(step)) await step.ask(permit.ensureRoadPermitAvailable())
      await perform(commandFor(action, order, viewer()), step)
    },
  })

  return {
    /** For `ActionBar`. It follows the permissions and the pricing units as they arrive. */
    actionsOf: (order: ActedOrder) => offeredActions(order, viewer()),
    run: (type: OrderActionType, order: ActedOrder) => act(ORDER_ACTIONS[type], order),
    openDetail: (order: ActedOrder) => act(OPEN_DETAIL, order),
  }
}
