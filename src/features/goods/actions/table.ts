// What can be done with a goods source, wherever it shows. `offered.ts` says where it stands.
import { GoodsOptType } from '@/api/goods/goods-operations'
import { QUICK } from '@/configs/publish-templates'
import { resolveCompanyKind } from '@/features/account/company-kind'
import { ensureBusinessLicenseApproved } from '@/features/account/company-status/licence-gate'
import {
  navigateToRepostShipment,
  navigateToSubmitShipment,
  resolveTmplType,
} from '@/features/shipment/navigation/open-again'
import type { Action } from '@/hooks/command/action'
import { SubentrustStatus } from '../codes'
import { openBindDriverPage } from '../drivers/bind-driver-page'
import {
  asksCarriers,
  findsCarrier,
  findsDriver,
  isBargaining,
  isEntrusted,
  isFullProcessAgent,
  isInvoiced,
  isOnOffer,
  type Goods,
} from '../kinds'
import { cancelDesignationPage, carrierQuotesPage, driverQuotesPage, modifyGoodsPage } from '../pages'
import { GoodsRights } from '../rights'
import { openWaybillsOf } from '../waybill-tab'
import { entrust } from './entrust'
import type { GoodsStep, GoodsViewer } from './step'

const DELETE_REASONS = ['已找到司机', '货不走了', '没找到车', '其他原因']
export const APPOINT_FRIEND = '指定给我的微信好友'
/**
 * The names are also the values: `appoint` compares the chosen text with APPOINT_FRIEND and takes
 * any other answer as the way to the driver page. A third way would need a branch of its own
 * there.
 */
export const APPOINT_WAYS = [APPOINT_FRIEND, '指定司机']

/**
 * Opens the quotes page that fits the goods. Carriers quote in rounds, and goods without a round
 * open at round 1. `extra` reaches the drivers' page only, so a `tabActive` passed for carriers'
 * goods has no effect.
 */
export function openQuotes(goods: Goods, extra: { tabActive?: number } = {}) {
  const { goodsId, orderId, invoiceType, currQuoteRounds } = goods
  const query = { goodsId, orderId, invoiceType }
  return findsCarrier(goods)
    ? carrierQuotesPage.open({ ...query, quoteRounds: currQuoteRounds ?? 1 })
    : driverQuotesPage.open({ ...query, ...extra })
}

/**
 * The first three events go out before the question, so they count users who then decline as well.
 * Declining ends the action inside `askCancelReason`, so the last two events and the request
 * happen only with a reason.
 */
async function cancel({ track, askCancelReason, operate }: GoodsStep) {
  track('cargo_btn_goods_cancel')
  track('cargo_goods_cancel_popup')
  track('cargo_goods_cancel_reason_popup')
  const reason = await askCancelReason()
  track('cargo_btn_goods_cancel_popup_confirm', { reason })
  track('cargo_goods_cancel_reason_submit', { cancel_reason: reason })
  await operate({ optType: GoodsOptType.CANCEL, reason })
}

/**
 * Asks twice before anything is sent: first the confirmation with its warning, then the reason.
 * The confirm event comes after both because it carries the reason.
 */
async function remove({ track, confirm, choose, operate }: GoodsStep) {
  track('cargo_btn_goods_delete')
  await confirm({
    title: '货源删除确认',
    msg: '是否删除货源，删除后货源将不可见，该货源及关联合同、支付、评价等数据将移入回收站并从列表隐藏;30天内可恢复（恢复后关联数据同步复原);超过30天将永久删除，无法找回。',
    cancelButtonText: '再想想',
  })
  const reason = await choose(DELETE_REASONS)
  track('cargo_btn_goods_delete_confirm', { reason })
  await operate({ optType: GoodsOptType.DELETE, reason })
}

/**
 * Leads either to sharing with a friend or to the page that binds a driver. Both `trackOnward`
 * calls also save the goods for the events of the next page, so they have to come before it opens.
 */
async function appoint({ goods, scene, track, trackOnward, choose, share, changedElsewhere }: GoodsStep) {
  track('cargo_btn_assign_driver')
  trackOnward('cargo_assign_driver_popup_moble')
  const way = await choose(APPOINT_WAYS)
  if (way === APPOINT_FRIEND) {
    if (!scene) track('cargo_btn_assign_driver_wechat')
    await share()
  } else {
    trackOnward('cargo_btn_assign_driver_popup_assign')
    const { goodsId, invoiceType } = goods
    // The bind page calls this while it may still cover the list. `changedElsewhere` holds the
    // message back until this page is on top again, and drops it if the page has closed.
    const onAssigned = () => changedElsewhere('当前货源已被变为指定货源。')
    await openBindDriverPage({ mode: 'published', goodsId, invoiceType, onAssigned })
  }
}

/**
 * The right depends on the goods, so the table takes this function in place of a fixed right. The
 * invoice type matters only for goods that look for a driver.
 */
function rightToDelete(goods: Goods) {
  if (!findsDriver(goods)) return GoodsRights.deleteForCarriers
  return isInvoiced(goods) ? GoodsRights.deleteInvoiced : GoodsRights.deleteUninvoiced
}

const isSimple = (goods: Goods) => resolveTmplType(goods) === QUICK
const canBeShared = (goods: Goods) => findsDriver(goods) && isOnOffer(goods)

/**
 * The status may come as text or number: '20' and 20 both pass, while a missing one becomes NaN
 * and fails. DONE is left out, so goods already handed over aren't offered again. Goods of the
 * quick template are refused to personal companies only.
 */
const canBeEntrusted = (goods: Goods, viewer: GoodsViewer) =>
  isOnOffer(goods) &&
  !findsCarrier(goods) &&
  !isFullProcessAgent(goods) &&
  [SubentrustStatus.ENABLED, SubentrustStatus.PROCESSING].includes(Number(goods.subentrustStatus)) &&
  !(isSimple(goods) && resolveCompanyKind(viewer) === 'personal')

type GoodsAction = Action<Goods, GoodsViewer, GoodsStep>

/**
 * `satisfies` checks each entry but keeps the exact keys, from which GoodsActionType is derived.
 * `when` decides by the goods and the viewer, `needs` names the right, and `run` does the work
 * with the step it is given.
 */
export const GOODS_ACTIONS = {
  submit: {
    text: '提交',
    run: step => navigateToSubmitShipment(step, step.goods.goodsId, resolveTmplType(step.goods)),
  },
  cancel: { text: '取消货源', needs: GoodsRights.cancel, run: cancel },
  delete: {
    text: '删除',
    when: goods => !isEntrusted(goods),
    needs: rightToDelete,
    isHiddenWithout: true,
    run: remove,
  },
  entrust: { text: '委托找车', when: canBeEntrusted, needs: GoodsRights.entrust, run: entrust },
  appointDriver: {
    text: '指定司机',
    when: goods => !isSimple(goods),
    needs: GoodsRights.appointDriver,
    run: appoint,
  },
  cancelAppointDriver: {
    text: '取消指定',
    // Taking back a designation needs the same right as making one, so whoever may appoint a
    // driver may also undo it.
    when: goods => !isSimple(goods),
    needs: GoodsRights.appointDriver,
    run({ goods, trackOnward }) {
      trackOnward('cargo_btn_assign_driver_cancel')
      return cancelDesignationPage.open({ goodsId: goods.goodsId })
    },
  },
  view: {
    text: '查看运单',
    // Stricter than the condition of `repost`: goods for carriers have no waybills to view here,
    // whoever looks.
    when: goods => !findsCarrier(goods) && !isFullProcessAgent(goods),
    needs: GoodsRights.viewWaybills,
    run: ({ goods }) => openWaybillsOf(goods.goodsId),
  },
  repost: {
    text: '再发一单',
    // An agent may repost goods for carriers but not goods for drivers. Anyone else may repost
    // both.
    when: goods => findsCarrier(goods) || !isFullProcessAgent(goods),
    needs: GoodsRights.repost,
    async run(step) {
      const { goods, track, ask, wait } = step
      track('cargo_btn_goods_repost')
      // Has to come before the navigation: if the licence check fails, the await throws and the
      // shipment page doesn't open.
      await ask(wait(ensureBusinessLicenseApproved()))
      await navigateToRepostShipment(step, goods.goodsId, resolveTmplType(goods))
    },
  },
  changePrice: {
    text: '修改',
    needs: GoodsRights.modify,
    run({ goods: { goodsId }, scene, trackOnward }) {
      trackOnward('cargo_btn_goods_edit')
      return modifyGoodsPage.open({ goodsId, scene })
    },
  },
  confirmQuote: {
    text: '确认报价',
    // The parentheses matter: quick-template goods are excluded whether they ask carriers or are
    // open to bargaining. Without them the exclusion would hold for bargaining alone.
    when: goods => (asksCarriers(goods) || isBargaining(goods)) && !isSimple(goods),
    needs: GoodsRights.confirmQuote,
    run({ goods, trackOnward }) {
      trackOnward('cargo_btn_goods_confirm_quote')
      return openQuotes(goods)
    },
  },
  viewGoodsQrCode: {
    text: '查看货源码',
    // Yields the code itself, not a boolean. An empty or missing code counts as no, so there is
    // nothing to tap without a picture to show.
    when: goods => canBeShared(goods) && goods.goodsQrCode,
    run: ({ showCode }) => showCode(),
  },
  shareGoods: { text: '分享货源', when: canBeShared, run: ({ share }) => share() },
} satisfies Record<string, GoodsAction>

export type GoodsActionType = keyof typeof GOODS_ACTIONS
/**
 * Requires an entry for each key of GOODS_ACTIONS, so a table that replaces this one, such as the
 * board's, can be indexed by the same action types.
 */
export type GoodsTable = Record<GoodsActionType, GoodsAction>
