/*
 * Decides which buttons the detail's footer offers and runs the one that was pressed. Evaluating
 * and viewing contracts are handled here, and the other types go to the shared receiving actions.
 * The page is brought up to date through `refresh` as a command's catch-up or, after evaluating,
 * through `outdate`.
 */
import { computed } from 'vue'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { once } from '@/async/once'
import { useReceiveActions } from '@/features/receiving/actions/useReceiveActions'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { viewContract, type PlatformContract } from '@/features/waybills/contracts/platform-contracts'
import { openEvaluation } from '@/features/waybills/open-evaluation'
import { WaybillRights } from '@/features/waybills/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { usePermissionStore } from '@/store/permission'
import { loadRights } from '@/store/rights'
import type { DetailLoads } from './useReceiveDetail'
import { barOf, type DetailAction } from './view/buttons'

/** The footer's buttons. One action runs at a time, until the page shows what it has changed. */
export function useDetailActions({ detail, refresh, outdate }: DetailLoads, kind: ReceiveListKind) {
  const rights = usePermissionStore()
  // Nobody waits for the rights: the bar is computed from the permission list and follows when
  // that changes.
  void loadRights()

  const { run: evaluate } = useCommand({
    needs: WaybillRights.evaluate,
    async run(_, waybill: WaybillDetail) {
      await openEvaluation(waybill)
      // The platform's page doesn't tell whether the user has evaluated.
      outdate()
    },
  })

  const { run: showContract } = useCommand({
    catchUp: refresh,
    run: (step, waybill: WaybillDetail, contract: PlatformContract) =>
      viewContract({ ...step, waybill }, contract),
  })

  const receiving = useReceiveActions({ kind, catchUp: refresh })
  // Each branch returns or awaits its command, so `once` regards the action as running until that
  // command has ended.
  const { run } = once(async (type: DetailAction) => {
    // Requires a loaded waybill. The bar stays empty until there is one, so its buttons can't be
    // pressed earlier.
    const { waybill } = detail.data.value!
    if (type === 'evaluate') return evaluate(waybill)
    if (type === 'carriageContract' || type === 'freightContract') return showContract(waybill, type)
    await receiving.run(type, waybill)
  })

  const bar = computed(() => {
    const loaded = detail.data.value
    return loaded && barOf(kind, loaded.waybill, loaded.inbound?.receipt, rights.permissionList)
  })
  return { bar, run }
}
