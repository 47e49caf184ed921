import { computed, onScopeDispose } from 'vue'
import { queryUserWaybillDetail } from '@/api/receiving/waybill-info'
import { queryWaybillWeightInfo, type WaybillDetail } from '@/api/waybills/waybills'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { RECEIVE_WAYBILL_MODIFIED } from '@/features/receiving/model/modified'
import { useLoaded } from '@/hooks/useLoaded'
import { bus } from '@/kit/bus'
import { onShow, usePage } from '@/kit/pages'
import { loadDetail, loadLog, loadReachedEnds } from './loads'
import type { Handling } from './view/stops'

/** What the page knows of its waybill. The parts load side by side, and each may fail by itself. */
export function useReceiveDetail(waybillId: string, kind: ReceiveListKind) {
  let known: WaybillDetail | undefined
  const parts = {
    detail: useLoaded(async () => {
      const detail = await loadDetail(waybillId, kind, known)
      known = detail?.waybill
      return detail
    }),
    parties: useLoaded(async () => (await queryUserWaybillDetail({ waybillId })).model ?? {}),
    weights: useLoaded(async () => (await queryWaybillWeightInfo({ waybillId })).model ?? {}),
    reached: useLoaded(() => loadReachedEnds(waybillId)),
    log: useLoaded(() => loadLog(waybillId)),
  }
  const refresh = async () => void (await Promise.all(Object.values(parts).map(part => part.refresh())))

  const page = usePage()
  let isOutdated = false
  /** The page catches up as soon as it shows. */
  function outdate() {
    isOutdated = !page.onTop
    if (page.onTop) void refresh()
  }
  onShow(() => isOutdated && outdate())
  bus.on(RECEIVE_WAYBILL_MODIFIED, outdate)
  onScopeDispose(() => bus.off(RECEIVE_WAYBILL_MODIFIED, outdate))

  const handling = computed<Handling>(() => ({
    reached: parts.reached.data.value,
    weights: parts.weights.data.value,
    times: parts.parties.data.value,
  }))

  return { ...parts, handling, refresh, outdate }
}

export type DetailLoads = ReturnType<typeof useReceiveDetail>
