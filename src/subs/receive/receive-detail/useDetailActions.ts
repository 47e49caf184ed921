import { computed } from 'vue'
import { CARRIAGE_CONTRACT_TYPE_MODEL, FREIGHT_CONTRACT_TYPE_MODEL } from '@/api/waybills/waybill-contracts'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { once } from '@/async/once'
import { useReceiveActions } from '@/features/receiving/actions/useReceiveActions'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { viewContract } from '@/features/waybills/contracts/platform-contracts'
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
  // The request client has told of a failure.
  loadRights().catch(() => {})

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
    run: (step, waybill: WaybillDetail, typeModel: string, name: string) =>
      viewContract({ ...step, waybill }, typeModel, name),
  })

  const receiving = useReceiveActions({ kind, catchUp: refresh })
  const { run } = once(async (key: DetailAction) => {
    const { waybill } = detail.data.value!
    if (key === 'evaluate') return evaluate(waybill)
    if (key === 'carriageContract') return showContract(waybill, CARRIAGE_CONTRACT_TYPE_MODEL, '承运合同')
    if (key === 'freightContract') return showContract(waybill, FREIGHT_CONTRACT_TYPE_MODEL, '托运合同')
    await receiving.run(key, waybill)
  })

  const bar = computed(() => {
    const loaded = detail.data.value
    return loaded && barOf(kind, loaded.waybill, loaded.inbound?.receipt, rights.permissionList)
  })
  return { bar, run }
}
