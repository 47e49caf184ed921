// What changes a waybill without a page of its own. Each resolves with whether it was done,
// or with undefined when the user has backed out.
import {
  cancelFullTruckReceive,
  cancelReceiptConfirm,
  cancelSplitReceive,
  markProblemWaybill,
} from '@/api/receiving/receive-list'
import { whileLoading } from '@/async/while-loading'
import { askInPopup } from '@/components/floating/ask-in-popup'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import type { ReceiveListKind } from '../model/kinds'
import MarkProblemWaybillPopup from './MarkProblemWaybillPopup.vue'

export interface OperationTarget {
  waybillId: string
  kind: ReceiveListKind
  /** Waits until the lists know of the change: they are read from an index that lags behind. */
  delay?: boolean
}

const LIST_LAG_MS = 1500

/** The request client has told of a failure. */
async function send(opName: string, request: () => Promise<unknown>, delay?: boolean) {
  try {
    await request()
    if (delay) await new Promise(resolve => setTimeout(resolve, LIST_LAG_MS))
    return true
  } catch (error) {
    console.error(`${opName}失败:`, error)
    return false
  }
}

const confirmedOperation =
  (
    {
      opName,
      confirmMsg = '是否确认撤销？',
      successMsg = '撤销成功',
    }: { opName: string; confirmMsg?: string; successMsg?: string },
    request: (waybillId: string, kind: ReceiveListKind) => Promise<unknown>,
  ) =>
  async ({ waybillId, kind, delay }: OperationTarget) => {
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg: confirmMsg }))) return undefined
    const isDone = await whileLoading(
      '',
      send(opName, () => request(waybillId, kind), delay),
    )
    if (isDone) toast.show(successMsg)
    return isDone
  }

export const revokeReceive = confirmedOperation({ opName: '撤销收货' }, (waybillId, kind) =>
  (kind === 'full_load' ? cancelFullTruckReceive : cancelSplitReceive)({ waybillId }),
)

export const revokeReceiptConfirm = confirmedOperation({ opName: '撤销回单确认' }, waybillId =>
  cancelReceiptConfirm({ waybillId }),
)

export const unmarkProblemWaybill = confirmedOperation(
  {
    opName: '取消标记问题运单',
    confirmMsg: '取消标为问题运单后，请前往对应的收货列表中查看详情！',
    successMsg: '取消成功',
  },
  waybillId => markProblemWaybill({ waybillId, prbWaybillFlag: 0 }),
)

export async function askToMarkProblem({ waybillId, delay }: OperationTarget) {
  // A mark counts even when its sheet was closed while it was under way.
  let marking: Promise<boolean> | undefined
  const mark = (prbWaybillReason: string) =>
    (marking = send(
      '标记问题运单',
      () => markProblemWaybill({ waybillId, prbWaybillFlag: 1, prbWaybillReason }),
      delay,
    ))

  await askInPopup(MarkProblemWaybillPopup, { mark })
  if (await marking) toast.show('标记成功')
  return marking
}
