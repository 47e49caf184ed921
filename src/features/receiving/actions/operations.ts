// What changes a waybill without a page of its own.
import {
  cancelFullTruckReceive,
  cancelReceiptConfirm,
  cancelSplitReceive,
  markProblemWaybill,
} from '@/api/receiving/receive-list'
import { pause } from '@/async/pause'
import { askAtRoot } from '@/components/floating/ask-at-root'
import type { Step } from '@/hooks/command/step'
import MarkProblemWaybillSheet from './MarkProblemWaybillSheet.vue'
import type { ReceivePlace, ReceiveStep } from './step'

/**
 * In ms. Spent after the request, and only where the place is marked `isIndexed`.
 */
const INDEX_LAG = 1500

/** Also after a failure: perhaps only the answer was lost. */
const indexed = ({ isIndexed }: ReceivePlace, request: Promise<unknown>) =>
  request.finally(() => isIndexed && pause(INDEX_LAG))

/**
 * Makes an action out of a request. The request is built inside the callback for `send`, so
 * nothing goes out before the question has been answered.
 */
const afterQuestion =
  (
    request: (waybillId: string, place: ReceivePlace) => Promise<unknown>,
    { question = '是否确认撤销？', news = '撤销成功' } = {},
  ) =>
  async (step: ReceiveStep) => {
    await step.confirm({ title: '提示', msg: question })
    // The step is passed as the place too, for its `isIndexed` and `kind`. The pause belongs to
    // the promise that `send` gets.
    await step.send(() => indexed(step, request(step.waybill.waybillId, step)), { busy: '处理中...' })
    await step.done(news)
  }

/**
 * Every kind but `full_load` is revoked through the request for split receiving.
 */
export const revokeReceive = afterQuestion((waybillId, { kind }) =>
  (kind === 'full_load' ? cancelFullTruckReceive : cancelSplitReceive)({ waybillId }),
)

export const revokeReceiptConfirm = afterQuestion(waybillId => cancelReceiptConfirm({ waybillId }))

/**
 * Flag 0 takes the mark away, 1 sets it.
 */
export const unmarkProblem = afterQuestion(
  waybillId => markProblemWaybill({ waybillId, prbWaybillFlag: 0 }),
  { question: '取消标为问题运单后，请前往对应的收货列表中查看详情！', news: '取消成功' },
)

/** `onMarked` is called even when the sheet was closed while the mark was under way. */
export function askToMarkProblem(waybillId: string, place: ReceivePlace, onMarked?: () => unknown) {
  // The step comes from the sheet, while the waybill and the place are those of the call that
  // opened it.
  async function mark(step: Step, prbWaybillReason: string, close: () => void) {
    const request = () => markProblemWaybill({ waybillId, prbWaybillFlag: 1, prbWaybillReason })
    // A rejection isn't caught here: the sheet then isn't closed by this function, and neither the
    // message nor `onMarked` follows.
    await step.send(() => indexed(place, request()))
    close()
    await step.done('标记成功')
    await onMarked?.()
  }
  return askAtRoot(MarkProblemWaybillSheet, { mark, catchUp: place.catchUp })
}
