/*
 * Gathers the loading, unloading and cancellation times that the track policy needs. It starts
 * from the waybill's detail and makes further requests only where the status calls for them. A
 * cancelled waybill goes by its status steps, one being cancelled tries the steps and then the
 * check-ins, and others use the check-ins to fill gaps.
 */
import { queryWaybillLoadUnload } from '@/api/tracks/check-ins'
import { queryWaybillStatusList, type WaybillStatusNode } from '@/api/waybills/waybill-nodes'
import type { WaybillDetail } from '@/api/waybills/waybills'
import { WaybillStatus } from '@/configs/trade-codes'
import { hasReached } from '@/features/waybills/model/progress'
import { asText, isSameCode } from '@/utils/text'
import { readCheckpointTimes } from '../reading/check-ins'
import { isDelivered, type TrackContext } from './policy'

const { LOADING, LOADED, UNLOADED, CANCELLING, CANCELLED } = WaybillStatus

function readStatusNodeTimes(nodes: WaybillStatusNode[]) {
  const timeOf = (status: string) => {
    // The status may come under either spelling of the field, and wabillStatus is preferred when
    // both are set.
    const node = nodes.find(node => isSameCode(node.wabillStatus ?? node.waybillStatus, status))
    return node?.operatorTime || node?.createDate || ''
  }
  return { loadTime: timeOf(LOADED), unloadTime: timeOf(UNLOADED), cancelTime: timeOf(CANCELLED) }
}

/**
 * Fills gaps only: a time already in the context wins. A failed request is passed on to the
 * caller.
 */
async function withCheckInTimes(waybillId: string, context: TrackContext): Promise<TrackContext> {
  const times = readCheckpointTimes((await queryWaybillLoadUnload({ waybillId })).model)
  return {
    ...context,
    loadTime: context.loadTime || times.loadCheckpointTime,
    unloadTime: context.unloadTime || times.unloadCheckpointTime,
  }
}

/**
 * Here the steps win over the context, the reverse of withCheckInTimes. An answer without nodes
 * still counts as ready, with an empty cancelTime. A failure returns the context as it came in.
 */
async function withStatusNodeTimes(waybillId: string, context: TrackContext): Promise<TrackContext> {
  try {
    const { model } = await queryWaybillStatusList({ waybillId })
    const { loadTime, unloadTime, cancelTime } = readStatusNodeTimes(model ?? [])
    return {
      ...context,
      loadTime: loadTime || context.loadTime,
      unloadTime: unloadTime || context.unloadTime,
      cancelTime,
      cancelNodesReady: true,
    }
  } catch (failure) {
    console.error('获取取消运单节点失败', failure)
    return context
  }
}

/** The times that bound a waybill's track. What the detail lacks comes from the check-ins, or from its steps. */
export async function completeTrackContext(
  waybillId: string,
  detail: Partial<WaybillDetail>,
): Promise<TrackContext> {
  const status = asText(detail.waybillStatus)
  const context: TrackContext = {
    waybillStatus: status,
    loadTime: detail.loadTime || detail.tmsWaybillTransport?.loadTime || '',
    unloadTime: detail.unloadTime || detail.tmsWaybillTransport?.unloadTime || '',
  }
  // The flag is set to false beforehand because a failed request leaves the context untouched. The
  // policy can then tell unread steps from a cancellation before loading.
  if (status === CANCELLED) return withStatusNodeTimes(waybillId, { ...context, cancelNodesReady: false })
  if (status === CANCELLING) {
    const known = await withStatusNodeTimes(waybillId, context)
    // A loading time is enough here, since the window of a waybill being cancelled ends now.
    if (known.loadTime) return known
    return withCheckInTimes(waybillId, known).catch((failure: unknown) => {
      console.error('获取取消中运单装货时间失败:', failure)
      return known
    })
  }
  // A missing unloading time matters only after delivery. A signed waybill with loadTime 'told'
  // and no unloadTime asks the check-ins, keeps 'told' and takes over just the unloading time.
  const lacksTime = !context.loadTime || (isDelivered(context) && !context.unloadTime)
  return hasReached(context, LOADING) && lacksTime ? withCheckInTimes(waybillId, context) : context
}
