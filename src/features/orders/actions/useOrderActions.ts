import { useRoadPermitGuard } from '@/features/account/company-status/useRoadPermitGuard'
import { findPriceType, loadPriceTypeList } from '@/features/pricing/price-types'
import { perform } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { onShow } from '@/kit/pages'
import { usePermissionStore } from '@/store/permission'
import { loadRights } from '@/store/rights'
import { offeredActions } from './offered'
import type { ActedOrder, Scene } from './step'
import { ORDER_ACTIONS } from './table'

export interface OrderActionOptions extends Scene {
  /** An order isn't what it was. No other action starts until what it returns has settled. */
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

  /** For `ActionBar`. It follows the permissions and the pricing units as they arrive. */
  const actionsOf = (order: ActedOrder) =>
    offeredActions(order, scene, { permissions: permissions.permissionList, unitNameOf })

  const { run } = useCommand({
    catchUp: onChanged,
    async run(plainStep, name: keyof typeof ORDER_ACTIONS, order: ActedOrder) {
      const action = ORDER_ACTIONS[name]
      const step = { ...plainStep, ...scene, order }
      if (permit && action.needsPermit?.(step)) await step.ask(permit.ensureRoadPermitAvailable())
      await perform(action, step)
    },
  })

  return { actionsOf, run, openDetail: (order: ActedOrder) => run('openDetail', order) }
}
