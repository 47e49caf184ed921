import { computed, watch } from 'vue'
import { useLeave } from '@/hooks/useLeave'
import type { WaybillActionType } from '../actions/table'
import { useWaybillActions } from '../actions/useWaybillActions'
import type { WaybillSide } from '../model/readers'
import type { WaybillLoads } from './useWaybillDetail'
import { barOf } from './view/buttons'

/** What can be done with the waybill on this page, and what it asks by itself. */
export function useDetailActions(side: WaybillSide, { waybill, refresh }: WaybillLoads) {
  const actions = useWaybillActions({ scene: 'detail', side, onChanged: refresh, onDeleted: useLeave() })

  // The waybill loads anew at each return, so the user is asked only while the driver still waits.
  watch(waybill, loaded => loaded && actions.answerDriver(loaded))

  return {
    actions,
    bar: computed(() => waybill.value && barOf(waybill.value, actions.viewer.value)),
    run: (type: WaybillActionType) => waybill.value && actions.run(type, waybill.value),
  }
}
