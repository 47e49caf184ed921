import { computed, onScopeDispose } from 'vue'
import { queryUserWaybillDetail } from '@/api/receiving/waybill-info'
import { queryWaybillWeightInfo, type WaybillDetail } from '@/api/waybills/waybills'
import type { ReceiveListKind } from '@/features/receiving/model/kinds'
import { RECEIVE_WAYBILL_MODIFIED } from '@/features/receiving/model/modified'
import { onLateListing } from '@/hooks/late-change'
import { refreshParts, useLoaded } from '@/hooks/useLoaded'
import { bus } from '@/kit/bus'
import { onShow, usePage } from '@/kit/pages'
import { loadDetail, loadLog, loadReachedEnds } from './loads'
import type { Handling } from './view/stops'

/** What the page knows of its waybill. The parts load side by side, and each may fail by itself. */
export function useReceiveDetail(waybillId: string, kind: ReceiveListKind) {
  let known: WaybillDetail | undefined
  const detail = useLoaded(async () => {
    const loaded = await loadDetail(waybillId, kind, known)
    known = loaded?.waybill
    return loaded
  })
  const parts = {
    parties: useLoaded(async () => (await queryUserWaybillDetail({ waybillId })).model ?? {}),
    weights: useLoaded(async () => (await queryWaybillWeightInfo({ waybillId })).model ?? {}),
    reached: useLoaded(() => loadReachedEnds(waybillId)),
    log: useLoaded(() => loadLog(waybillId)),
  }
  /** False, too, when the page makes do with the waybill that it knew, or lacks its state of receiving. */
  const refresh = async () =>
    (await refreshParts([detail], Object.values(parts))) && detail.data.value?.isFresh !== false

  const page = usePage()
  let isOutdated = false
  /** The page catches up as soon as it shows. */
  function outdate() {
    isOutdated = !page.onTop
    if (page.onTop) void refresh()
  }
  onShow(() => isOutdated && outdate())
  onLateListing({ isLoading: detail.isLoading, refresh })
  bus.on(RECEIVE_WAYBILL_MODIFIED, outdate)
  onScopeDispose(() => bus.off(RECEIVE_WAYBILL_MODIFIED, outdate))

  const handling = computed<Handling>(() => ({
    reached: parts.reached.data.value,
    weights: parts.weights.data.value,
    times: parts.parties.data.value,
  }))

  return { ...parts, detail, handling, refresh, outdate }
}

export type DetailLoads = ReturnType<typeof useReceiveDetail>
