// The ways to the receiving pages of a waybill.
import type { ReceiveState } from '@/api/receiving/receive-list'
import { once } from '@/async/once'
import { whileLoading } from '@/async/while-loading'
import { WAYBILL_LOCATE_FUNC_ID, WAYBILL_TRACKING_ACTION_FUNC_ID } from '@/configs/function-ids'
import { withPermission } from '@/features/account/usePermission'
import { openTrajectory, TrajectoryView } from '@/features/waybills/open-trajectory'
import { navigateTo } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { asText, isSameCode } from '@/utils/text'
import { AppealNeedV1, type LoadUnloadConfirmType } from './model/codes'
import type { ReceiveListKind } from './model/kinds'
import { isUnloaded } from './model/rules'
import { askRiskService } from './risks/queries'

/**
 * The status is needed by the unloading check and the map; the pool id and creation date are
 * passed on to the appeal record.
 */
export interface ReceiveTarget extends Pick<ReceiveState, 'waybillStatus'> {
  waybillId: string
  waybillPoolId?: string
  waybillCreateDate?: string
}

const open = (page: string, query: Record<string, unknown>) =>
  navigateTo(buildUrlWithQuery(`/subs/receive/${page}/index`, query))

/**
 * Fixes the page and leaves a function of list and waybill. The list goes along as `pageSource`,
 * so the page knows which one opened it.
 */
const opener =
  (page: string) =>
  (pageSource: ReceiveListKind, { waybillId }: ReceiveTarget) =>
    open(page, { waybillId, pageSource })

export const openReceiveDetail = opener('receive-detail')
export const openReceiptConfirm = opener('receipt-confirm')
export const openModifyWaybill = opener('modify-waybill')

export const openFullConfirm = ({ waybillId }: ReceiveTarget) => open('full-confirm', { waybillId })

/**
 * Unloading can't be confirmed before the goods are unloaded, so that case ends in a message
 * without opening a page. Loading has no such check here.
 */
export async function openBatchConfirm(waybill: ReceiveTarget, actionType: LoadUnloadConfirmType) {
  if (actionType === 'unload-confirm' && !isUnloaded(waybill)) return toast.show('运单卸货后才可卸车确认')
  await open('batch-confirm', { waybillId: waybill.waybillId, actionType })
}

export const openAppealRecord = ({ waybillId, waybillPoolId, waybillCreateDate }: ReceiveTarget) =>
  open('waybill-appeal-record', { waybillId, waybillPoolId, waybillCreateDate })

/** Only for a waybill of which the risk control takes an appeal. */
export const { run: openAppeal } = once(async ({ waybillId }: ReceiveTarget) => {
  // The request starts before the loading indicator, which is merely given the promise to wait
  // for.
  const check = askRiskService(waybillId)
  // A failure is logged and turns into undefined, so the next check handles it together with an
  // empty answer.
  const answer = await whileLoading('加载中...', check).catch((error: unknown) =>
    console.error('申诉可提交校验失败:', error),
  )
  if (!answer) return toast.show('网络异常，请稍后再试')
  // This mark says yes with '10', the code that means no in `AppealNeed`, so the two constants
  // can't be swapped. An answer without rows counts as no.
  if (!isSameCode(answer.model?.[0]?.appealNeedV1, AppealNeedV1.YES))
    return toast.show('当前运单不支持申诉，详见异常原因')
  await open('waybill-appeal', { waybillId })
})

/**
 * Wraps the opening of the map in the tracking permission and fixes which view it starts with.
 */
const mapOpener = (view: 10 | 20) =>
  withPermission(WAYBILL_TRACKING_ACTION_FUNC_ID, ({ waybillId, waybillStatus }: ReceiveTarget) =>
    openTrajectory({ waybillId, waybillStatus: asText(waybillStatus) }, view),
  )

export const viewTracking = mapOpener(TrajectoryView.TRACK)
/**
 * The location goes through two permissions, its own and the tracking one inside `mapOpener`,
 * while the track needs just the latter.
 */
export const viewLocation = withPermission(WAYBILL_LOCATE_FUNC_ID, mapOpener(TrajectoryView.LOCATION))
