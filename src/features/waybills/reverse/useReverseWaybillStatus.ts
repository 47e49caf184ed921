import { computed, shallowRef, watch } from 'vue'
import { queryReverseLoadNodes, type WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { reverseWaybillStatus } from '@/api/waybills/waybill-operations'
import { once } from '@/async/once'
import { useLoaded } from '@/hooks/useLoaded'
import { bus } from '@/kit/bus'
import { asText, isSameCode } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import { REFRESH_TRACKING } from '../corrections/editors'
import { ReverseOperateType, WaybillStatus } from '../model/codes'
import { hasStatus } from '../model/readers'
import { getReverseStatusAction } from '../model/rules'
import type { ActedWaybill, Step } from '../step'

const { LOAD, UNLOAD, SIGN } = ReverseOperateType
const TRACK_EVENTS = {
  [LOAD]: 'cargo_cancel_loading_click',
  [UNLOAD]: 'cargo_cancel_unloading_click',
  [SIGN]: 'cargo_cancel_receipt_click',
}
const PAGE_LABELS = { list: '运单列表', detail: '运单详情' }
const LAST_UNLOADING = 20

/** The step of a waybill that is to be taken back. */
export interface Reversal {
  waybill: ActedWaybill
  buttonText: string
  operateType: ReverseOperateType
  onFailed: () => unknown
}

/** `ask` resolves with the good news. */
export async function reverseStatus(step: Step, ask: (reversal: Reversal) => Promise<string | undefined>) {
  const { waybill, scene, changed } = step
  const action = getReverseStatusAction(waybill)
  if (!action) return
  trackEvent(TRACK_EVENTS[action.operateType], {
    page_label: PAGE_LABELS[scene],
    waybill_id: waybill.waybillId,
  })
  const news = await ask({ waybill, ...action, onFailed: changed })
  if (!news) return
  bus.emit(REFRESH_TRACKING)
  await changed(news)
}

async function loadNodes({ waybill, operateType }: Reversal) {
  if (operateType === SIGN) return []
  const oprtType = operateType === LOAD ? 10 : 20
  const { model } = await queryReverseLoadNodes({ waybillId: waybill.waybillId, oprtType, skipStatus: 10 })
  const nodes = Array.isArray(model) ? model : []
  return hasStatus(waybill, WaybillStatus.UNLOADED)
    ? nodes.filter(({ addrType }) => isSameCode(addrType, LAST_UNLOADING))
    : nodes
}

export const latestNodeOf = (nodes: WaybillLoadNode[]): WaybillLoadNode | undefined =>
  [...nodes].sort(
    (one, other) =>
      asText(other.oprtTime).localeCompare(asText(one.oprtTime)) ||
      (other.oprtSeqNo ?? 0) - (one.oprtSeqNo ?? 0),
  )[0]

/** One opening of the popup. */
export function useReverseWaybillStatus(reversal: Reversal, onReversed: (news: string) => void) {
  const { waybill, operateType } = reversal
  const { data, isLoading: loadingNodes } = useLoaded(() => loadNodes(reversal))
  const nodes = computed(() => (data.value ?? []).filter(node => node.loadNodeId))
  const node = shallowRef<WaybillLoadNode>()
  watch(nodes, loaded => (node.value = latestNodeOf(loaded)))

  const { run: confirm, isRunning: submitting } = once(async (remark: string) => {
    const answer = await reverseWaybillStatus({
      waybillId: waybill.waybillId,
      operateType,
      operateRemark: remark.trim() || undefined,
      ...(node.value && { loadNodeId: asText(node.value.loadNodeId), addrType: asText(node.value.addrType) }),
    }).catch(failure => console.error('回退运单状态失败:', failure))
    if (answer?.succeed) onReversed(answer.message || '操作成功')
    else reversal.onFailed()
  })

  return { nodes, node, loadingNodes, submitting, confirm }
}
