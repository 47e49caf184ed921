/*
 * Takes back the loading, unloading or signing of a waybill. `reverseStatus` finds which of them
 * applies, tracks the tap and passes a reversal to `ask`. The composable then loads the stops for
 * that reversal, selects the latest and sends the change with the remark. The selection lives in
 * `node`, a writable ref that the command reads only when it runs.
 */
import { computed, shallowRef, watch, type Ref } from 'vue'
import { queryReverseLoadNodes, type WaybillLoadNode } from '@/api/waybills/waybill-nodes'
import { reverseWaybillStatus } from '@/api/waybills/waybill-operations'
import { WaybillStatus } from '@/configs/trade-codes'
import { useCommand } from '@/hooks/command/useCommand'
import { useLoaded } from '@/hooks/useLoaded'
import { asText, isSameCode } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import { AddressNodeType, ReverseOperateType } from '../model/codes'
import { hasStatus } from '../model/readers'
import { getReverseStatusAction } from '../model/rules'
import type { ActedWaybill, WaybillStep } from '../step'

const { LOAD, UNLOAD, SIGN } = ReverseOperateType
const TRACK_EVENTS = {
  [LOAD]: 'cargo_cancel_loading_click',
  [UNLOAD]: 'cargo_cancel_unloading_click',
  [SIGN]: 'cargo_cancel_receipt_click',
}
const PAGE_LABELS = { list: '运单列表', detail: '运单详情' }

/** The step of a waybill that is to be taken back. */
export interface Reversal {
  waybill: ActedWaybill
  buttonText: string
  operateType: ReverseOperateType
  catchUp: () => unknown
}

/** `ask` resolves once the step has been taken back. */
export async function reverseStatus(
  step: WaybillStep,
  ask: (reversal: Reversal) => Promise<true | undefined>,
) {
  const { waybill, scene, catchUp } = step
  const action = getReverseStatusAction(waybill)
  if (!action) return
  trackEvent(TRACK_EVENTS[action.operateType], {
    page_label: PAGE_LABELS[scene],
    waybill_id: waybill.waybillId,
  })
  await step.ask(ask({ waybill, ...action, catchUp }))
}

async function loadNodes({ waybill, operateType }: Reversal) {
  // Taking back a signing names no stop: the list stays empty, `node` stays undefined, and the
  // request goes without a stop.
  if (operateType === SIGN) return []
  const oprtType = operateType === LOAD ? 10 : 20
  const { model } = await queryReverseLoadNodes({ waybillId: waybill.waybillId, oprtType, skipStatus: 10 })
  const nodes = Array.isArray(model) ? model : []
  // Once the waybill is unloaded, only its last unloading stop can be chosen.
  return hasStatus(waybill, WaybillStatus.UNLOADED)
    ? nodes.filter(({ addrType }) => isSameCode(addrType, AddressNodeType.LAST_UNLOAD))
    : nodes
}

/**
 * Sorts a copy, newest first. Times are compared as text, so their format must sort as time does;
 * for equal times the higher `oprtSeqNo` wins, so 2 goes before 1. An empty list gives undefined.
 */
export const latestNodeOf = (nodes: WaybillLoadNode[]): WaybillLoadNode | undefined =>
  [...nodes].sort(
    (one, other) =>
      asText(other.oprtTime).localeCompare(asText(one.oprtTime)) ||
      (other.oprtSeqNo ?? 0) - (one.oprtSeqNo ?? 0),
  )[0]

/** One opening of the sheet. */
export function useReverseWaybillStatus(reversal: Reversal, isOpen: Ref<boolean>, onReversed: () => void) {
  const { waybill, operateType } = reversal
  const loaded = useLoaded(() => loadNodes(reversal))
  // A stop without an id couldn't be named in the request, so it isn't offered.
  const nodes = computed(() => (loaded.data.value ?? []).filter(node => node.loadNodeId))
  const node = shallowRef<WaybillLoadNode>()
  // Every newly loaded list sets the selection anew and replaces an earlier choice.
  watch(nodes, loaded => (node.value = latestNodeOf(loaded)))

  const { run: confirm, isRunning: submitting } = useCommand({
    catchUp: reversal.catchUp,
    isOpen: () => isOpen.value,
    async run(step, remark: string) {
      const stop = node.value
      // A blank remark becomes undefined, and without a stop both of its keys are left out.
      const change = {
        waybillId: waybill.waybillId,
        operateType,
        operateRemark: remark.trim() || undefined,
        ...(stop && { loadNodeId: asText(stop.loadNodeId), addrType: asText(stop.addrType) }),
      }
      const answer = await step.send(() => reverseWaybillStatus(change))
      await step.done(answer.message || '操作成功')
      onReversed()
    },
  })

  return { loaded, nodes, node, submitting, confirm }
}
