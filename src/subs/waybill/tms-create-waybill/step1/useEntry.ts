/*
 * Decides from the page's query whether a waybill is edited, resent, made from a carrier's order
 * or begun blank, and loads the form for it. entryOf pairs the scene with its loader; useEntry
 * runs that loader together with the rights and hands out the result, the scene and the text for a
 * failure. An order that can't become a waybill sends the user back instead.
 */
import { orNothing } from '@/async/or-nothing'
import { tmsWaybillPage } from '@/features/orders/pages'
import { blankForm } from '@/features/waybills/tms/entries/blank'
import { formOfCarrierOrder, UnfitOrder } from '@/features/waybills/tms/entries/carrier-order'
import { formToEdit } from '@/features/waybills/tms/entries/edit'
import { formToResend } from '@/features/waybills/tms/entries/resend'
import { useLeave } from '@/hooks/useLeave'
import { useLoaded } from '@/hooks/useLoaded'
import { storage } from '@/kit/storage'
import { toast } from '@/kit/toast'
import { isRefusal } from '@/service'
import { loadRights } from '@/store/rights'
import { asText } from '@/utils/text'

/** Storage key, for testers: the app never writes it. */
const MULTI_LOAD_PREVIEW = 'tms_multi_load_preview'

const FAILED_TEXTS = {
  manual: undefined,
  edit: '获取运单详情失败',
  resend: '加载运单信息失败',
  carrier: '加载订单失败',
}

function entryOf(query: ReturnType<typeof tmsWaybillPage.useQuery>) {
  const [edited, resent, goodsId] = [query.waybillId, query.resendFromWaybillId, query.goodsId].map(asText)
  // The first match wins: with both waybillId and resendFromWaybillId in the query, the page
  // edits.
  if (edited) return { scene: 'edit', load: () => formToEdit(edited) } as const
  if (resent) return { scene: 'resend', load: () => formToResend(resent) } as const
  if (query.fromCarrierOrder !== '1' || !goodsId) return { scene: 'manual', load: blankForm } as const
  // The order's id counts only with orderFlag 1; otherwise, or when it is empty, undefined goes to
  // the loader.
  const orderId = (Number(query.orderFlag) === 1 && asText(query.orderId)) || undefined
  return { scene: 'carrier', load: () => formOfCarrierOrder(goodsId, orderId) } as const
}

/** The whole record that the page begins with, by what it was opened for. */
export function useEntry() {
  const query = tmsWaybillPage.useQuery()
  const { scene, load } = entryOf(query)
  const leave = useLeave()

  function leaveUnfitOrder(failure: unknown): never {
    // A refusal is hopeless only for a carrier's order; in the other scenes, and for failures of
    // other kinds, the page stays open.
    const isHopeless = failure instanceof UnfitOrder || (scene === 'carrier' && isRefusal(failure))
    if (isHopeless) void leave().then(() => toast.error(failure.message || '获取承运订单失败'))
    // Thrown on even while the page is being left, so that the load counts as failed and never
    // yields a form.
    throw failure
  }

  // The rights decide the layout, which shall not change under the user's hands.
  const loaded = useLoaded(async () => {
    // A failure of the form rejects the whole load, while orNothing keeps a failure of the rights
    // from doing so.
    const [form] = await Promise.all([
      load().catch(leaveUnfitOrder),
      orNothing(loadRights(), '获取权限失败:'),
    ])
    return form
  })

  return {
    scene,
    loaded,
    failedText: FAILED_TEXTS[scene],
    isMultiPreview: [query.multiLoad, storage.get(MULTI_LOAD_PREVIEW)].map(asText).includes('1'),
  }
}
