// What can be done with a goods source, wherever it shows.
import { GoodsOptType } from '@/api/goods/goods-operations'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import {
  navigateToRepostShipment,
  navigateToSubmitShipment,
  resolveTmplType,
} from '@/features/shipment/navigation/open-again'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { openBindDriverPage } from '../drivers/bind-driver-page'
import { findsCarrier, type Goods } from '../kinds'
import { openWaybillsOf } from '../waybill-tab'
import { entrust } from './entrust'
import { goodsDeleteFuncId, type GoodsActionType } from './offered'
import type { Step } from './step'

const DELETE_REASONS = ['已找到司机', '货不走了', '没找到车', '其他原因']
export const APPOINT_FRIEND = '指定给我的微信好友'
export const APPOINT_WAYS = [APPOINT_FRIEND, '指定司机']
const APPOINT_FUNC_ID = '163884263685169'

export function openQuotes(goods: Goods, extra: { tabActive?: number } = {}) {
  const { goodsId, orderId, invoiceType, currQuoteRounds } = goods
  const query = { goodsId, orderId, invoiceType }
  return navigateTo(
    findsCarrier(goods)
      ? buildUrlWithQuery('/subs/home/b2b-quote-detail/index', {
          ...query,
          quoteRounds: currQuoteRounds ?? 1,
        })
      : buildUrlWithQuery('/subs/home/confirm-quotation/index', { ...query, ...extra }),
  )
}

async function cancel({ track, askCancelReason, operate }: Step) {
  track('cargo_btn_goods_cancel')
  track('cargo_goods_cancel_popup')
  track('cargo_goods_cancel_reason_popup')
  const reason = await askCancelReason()
  if (!reason) return
  track('cargo_btn_goods_cancel_popup_confirm', { reason })
  track('cargo_goods_cancel_reason_submit', { cancel_reason: reason })
  await operate({ optType: GoodsOptType.CANCEL, reason })
}

async function remove({ track, choose, operate }: Step) {
  track('cargo_btn_goods_delete')
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '货源删除确认',
    msg: '是否删除货源，删除后货源将不可见，该货源及关联合同、支付、评价等数据将移入回收站并从列表隐藏;30天内可恢复（恢复后关联数据同步复原);超过30天将永久删除，无法找回。',
    cancelButtonText: '再想想',
  })
  const reason = isSure && (await choose(DELETE_REASONS))?.name
  if (!reason) return
  track('cargo_btn_goods_delete_confirm', { reason })
  await operate({ optType: GoodsOptType.DELETE, reason })
}

async function appoint({ goods, scene, track, trackOnward, choose, share, changedElsewhere }: Step) {
  track('cargo_btn_assign_driver')
  trackOnward('cargo_assign_driver_popup_moble')
  const way = await choose(APPOINT_WAYS)
  if (way?.name === APPOINT_FRIEND) {
    if (!scene) track('cargo_btn_assign_driver_wechat')
    share()
  } else if (way) {
    trackOnward('cargo_btn_assign_driver_popup_assign')
    const { goodsId, invoiceType } = goods
    const onAssigned = () => changedElsewhere('当前货源已被变为指定货源。')
    await openBindDriverPage({ mode: 'published', goodsId, invoiceType, onAssigned })
  }
}

interface GoodsAction {
  /** The function that the user's company must allow him. */
  funcId?: string | ((goods: Goods) => string)
  run: (step: Step) => unknown
}

export const GOODS_ACTIONS: Record<GoodsActionType, GoodsAction> = {
  submit: { run: ({ goods }) => navigateToSubmitShipment(goods.goodsId, resolveTmplType(goods)) },
  cancel: { funcId: '163874480053538', run: cancel },
  delete: { funcId: goodsDeleteFuncId, run: remove },
  entrust: { funcId: '163922343945374', run: entrust },
  appointDriver: { funcId: APPOINT_FUNC_ID, run: appoint },
  view: { funcId: '380617940445656', run: ({ goods }) => openWaybillsOf(goods.goodsId) },
  repost: {
    funcId: '163959689550783',
    async run({ goods, track }) {
      track('cargo_btn_goods_repost')
      if (await ensureBusinessLicenseApproved())
        await navigateToRepostShipment(goods.goodsId, resolveTmplType(goods))
    },
  },
  changePrice: {
    funcId: '163914786205437',
    run({ goods: { goodsId }, scene, trackOnward }) {
      trackOnward('cargo_btn_goods_edit')
      return navigateTo(buildUrlWithQuery('/subs/home/modify-goods/index', { goodsId, scene }))
    },
  },
  confirmQuote: {
    funcId: '163944939543495',
    run({ goods, trackOnward }) {
      trackOnward('cargo_btn_goods_confirm_quote')
      return openQuotes(goods)
    },
  },
  cancelAppointDriver: {
    funcId: APPOINT_FUNC_ID,
    run({ goods, trackOnward }) {
      trackOnward('cargo_btn_assign_driver_cancel')
      return navigateTo(
        buildUrlWithQuery('/subs/home/cancel-appoint-dirver/index', { goodsId: goods.goodsId }),
      )
    },
  },
  viewGoodsQrCode: { run: ({ showCode }) => showCode() },
  shareGoods: { run: ({ share }) => share() },
}
