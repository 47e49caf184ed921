// What can be done with a waybill, wherever it shows. A screen says only where it stands.
import { deleteWaybill } from '@/api/waybills/waybill-operations'
import { WaybillStatus } from '@/configs/trade-codes'
import { callDriver } from '@/features/calls/call-driver'
import { switchPlatform } from '@/features/h5/platform-site'
import { PlatformPageRights } from '@/features/h5/rights'
import { tmsWaybillPage } from '@/features/orders/pages'
import type { Action } from '@/hooks/command/action'
import { allOf, type Right } from '@/store/rights'
import { isSameCode } from '@/utils/text'
import { cancelWaybill, withdrawCancel } from '../cancel/cancel-waybill'
import { viewClctInvoiceContract } from '../contracts/carry-contract'
import { viewCarriageContract, viewFreightContract } from '../contracts/platform-contracts'
import { getEvaluateActionText } from '../evaluation-texts'
import { BizType } from '../model/codes'
import { isConsigned, mayView } from '../model/consigned'
import { isTmsBizWaybill, isTmsWaybill } from '../model/kinds'
import { hasReached, isPartlyDone } from '../model/progress'
import { getBizType, hasStatus, type WaybillRecord } from '../model/readers'
import * as rules from '../model/rules'
import { openEvaluation } from '../open-evaluation'
import { openModifyAlias, openTmsModifyFreight } from '../open-pages'
import { openTrajectory, TrajectoryView } from '../open-trajectory'
import { contractSigningPage } from '../pages'
import { payFreight } from '../payment/pay-freight'
import { confirmReceipt } from '../receipt/confirm-receipt'
import { reverseStatus } from '../reverse/useReverseWaybillStatus'
import { WaybillRights } from '../rights'
import { driverOf, PROCESSING, type WaybillStep } from '../step'
import type { Sheets } from './sheets'
import { supplementInsurance } from './supplement-insurance'
import { mayViewTrack, type WaybillViewer } from './viewer'

/**
 * The result of `confirm` isn't read, so a user who declines can stop the deletion only by its
 * throwing. The waybill is gone afterwards, so this ends with `deleted`, not `done`: the page's
 * own `onDeleted`, if it gave one, then runs in place of the usual reload, and the toast comes
 * after it.
 */
async function remove({ waybill: { waybillId }, track, confirm, send, deleted }: WaybillStep) {
  track('cargo_btn_delete_waybill')
  track('cargo_pv_delete_waybill_popup')
  await confirm({
    title: '运单删除确认',
    msg: '是否删除运单，删除后运单将不可见，该运单及关联合同、支付、评价等数据将移入回收站并从列表隐藏；30天内可恢复（恢复后关联数据同步复原)；超过30天将永久删除，无法找回。',
  })
  track('cargo_btn_submit_delete_waybill')
  await send(() => deleteWaybill({ waybillId }), PROCESSING)
  await deleted('操作成功')
}

/**
 * `trackOnward` also saves the waybill's tracking context, so it has to run before the other page
 * opens.
 */
function edit({ waybill, trackOnward }: WaybillStep) {
  trackOnward('cargo_btn_edit_waybill')
  return isTmsBizWaybill(waybill)
    ? tmsWaybillPage.open({ waybillId: waybill.waybillId })
    : openModifyAlias(waybill)
}

/**
 * Each business type has a right of its own, so one that lets a user delete matched waybills
 * doesn't extend to network freight: the card test expects no button there. A type that isn't
 * listed gives undefined.
 */
const RIGHTS_TO_DELETE: Partial<Record<number, Right>> = {
  [BizType.MATCH]: WaybillRights.deleteMatched,
  [BizType.NETWORK_FREIGHT]: WaybillRights.deleteNetworkFreight,
  [BizType.TMS]: WaybillRights.deleteTms,
}

/**
 * Both must hold: the waybill is cancelled, and the viewer's company is its carrier. A viewer of
 * company 7 gets no button on a cancelled waybill of company 8.
 */
const canBeDeleted = (waybill: WaybillRecord, { companyId }: WaybillViewer) =>
  hasStatus(waybill, WaybillStatus.CANCELLED) && isSameCode(waybill.carrierCompanyId, companyId)

/**
 * The right to the track is tested here and not under `needs`, because for a consigned waybill a
 * flag that comes with it takes the place of the user's right. A consignor also loses the track
 * while the waybill is partly done.
 */
const canViewTrack = (waybill: WaybillRecord, { permissions }: WaybillViewer) =>
  rules.canViewTrack(waybill) &&
  mayViewTrack(waybill, permissions) &&
  !(isConsigned(waybill) && isPartlyDone(waybill))

/**
 * `when` and `needs` judge by the waybill and the viewer, `run` gets the step. The sheets are an
 * extra argument of `run`, for actions that must ask for more than a yes or no.
 */
type WaybillAction = Action<WaybillRecord, WaybillViewer, WaybillStep, [sheets: Sheets]>

/**
 * Spread into an action to give it its right and its destination together. Both come from the same
 * path number, so a button can't ask for the right of one page and open the other.
 */
const onSettlementPlatform = (pathName: 30 | 60) => ({
  needs: PlatformPageRights[pathName],
  run: ({ waybill }: WaybillStep) => switchPlatform({ pathName, waybillCode: waybill.waybillId }),
})

/**
 * The order here has no effect on a card, whose layout lists the keys in its own order. Without
 * `isHiddenWithout` an action is offered even to a viewer who lacks its right; with it, the button
 * disappears. `satisfies` checks the entries yet keeps their keys as literals for
 * `WaybillActionType`.
 */
export const WAYBILL_ACTIONS = {
  confirmReceipt: {
    text: '确认收货',
    when: rules.canConfirmReceipt,
    needs: WaybillRights.confirmReceipt,
    run: (step, { receipt }) => confirmReceipt(step, receipt.ask),
  },
  payFreight: {
    text: '支付运费',
    when: rules.canPayFreight,
    needs: WaybillRights.payFreight,
    run: payFreight,
  },
  settle: { text: '运单结算', when: rules.canSettleWaybill, ...onSettlementPlatform(30) },
  payReconciled: { text: '运单付款', when: rules.canPayReconciledWaybill, ...onSettlementPlatform(60) },
  cancel: {
    text: '取消运单',
    when: rules.canCancelWaybill,
    needs: WaybillRights.cancel,
    // Hands over just the sheet's question; `cancelWaybill` decides when to put it, which is
    // before anything is sent.
    run: (step, { cancelReason }) => cancelWaybill(step, cancelReason.ask),
  },
  withdrawCancel: {
    text: '撤回取消',
    when: rules.canWithdrawCancel,
    needs: WaybillRights.cancel,
    run: withdrawCancel,
  },
  reverse: {
    // The same lookup decides whether there is a button, what it says and which right it takes, so
    // the three agree. The empty text stands for the case in which `when` has already ruled the
    // action out.
    text: waybill => rules.getReverseStatusAction(waybill)?.buttonText ?? '',
    when: rules.getReverseStatusAction,
    needs: waybill => rules.getReverseStatusAction(waybill)?.needs,
    isHiddenWithout: true,
    run: (step, { reversal }) => reverseStatus(step, reversal.ask),
  },
  delete: {
    text: '删除运单',
    when: canBeDeleted,
    needs: waybill => RIGHTS_TO_DELETE[getBizType(waybill)],
    isHiddenWithout: true,
    run: remove,
  },
  edit: {
    text: '修改运单',
    // One button serves two rules: the full edit of a TMS waybill and the change of an online
    // waybill's alias. `edit` then picks the page.
    when: waybill => rules.canEditTmsWaybill(waybill) || rules.canModifyOnlineWaybillAlias(waybill),
    needs: waybill => (isTmsWaybill(waybill) ? WaybillRights.editTms : WaybillRights.editOnline),
    isHiddenWithout: true,
    run: edit,
  },
  modifyFreight: {
    text: '修改运费',
    when: rules.canModifyTmsFreight,
    needs: WaybillRights.modifyTmsFreight,
    isHiddenWithout: true,
    run: ({ waybill }) => openTmsModifyFreight(waybill.waybillId, getBizType(waybill)),
  },
  editAsShipper: {
    text: '修改运单',
    when: rules.canEditShipperWaybill,
    needs: WaybillRights.editAsShipper,
    isHiddenWithout: true,
    // Logs the same event as `edit`, but goes to the alias page whatever the kind of waybill,
    // marked as opened by the shipper.
    run({ waybill, trackOnward }) {
      trackOnward('cargo_btn_edit_waybill')
      return openModifyAlias(waybill, { shipper: true })
    },
  },
  modifyFreightAsShipper: {
    text: '修改运费',
    when: rules.canEditShipperTmsWaybill,
    needs: WaybillRights.modifyFreightAsShipper,
    isHiddenWithout: true,
    // Unlike `modifyFreight`, this also passes the waybill itself, as a third argument.
    run: ({ waybill }) => openTmsModifyFreight(waybill.waybillId, getBizType(waybill), waybill),
  },
  resend: {
    text: '再发一单',
    when: rules.canResendTmsWaybill,
    needs: WaybillRights.resendTms,
    isHiddenWithout: true,
    // The same page as for editing. The parameter's name tells the two apart: `waybillId` means
    // this waybill, `resendFromWaybillId` means a new one based on it.
    run: ({ waybill }) => tmsWaybillPage.open({ resendFromWaybillId: waybill.waybillId }),
  },
  locate: {
    text: '查看定位',
    when: rules.canViewLocation,
    needs: allOf(WaybillRights.locate, WaybillRights.openMap),
    run({ waybill, trackOnward }) {
      trackOnward('cargo_view_location')
      return openTrajectory(waybill, TrajectoryView.LOCATION)
    },
  },
  track: {
    text: '查看轨迹',
    when: canViewTrack,
    needs: WaybillRights.openMap,
    run({ waybill, trackOnward }) {
      trackOnward('cargo_view_track')
      return openTrajectory(waybill, TrajectoryView.TRACK)
    },
  },
  callDriver: {
    text: '联系司机',
    // A TMS waybill has no such button, and neither has one whose driver's number is kept from the
    // viewer.
    when: waybill => !isTmsWaybill(waybill) && mayView(waybill, 'driverMobile'),
    // `||` and not `??`, so that an empty raw number also gives way to `driverMobile`.
    run: ({ waybill }) =>
      callDriver({
        waybillId: waybill.waybillId,
        goodsId: waybill.goodsId,
        driverMobile: driverOf(waybill).rawDriverMobile || driverOf(waybill).driverMobile,
      }),
  },
  evaluate: {
    // One action both writes and shows an evaluation: in the card tests a sender status of 0 reads
    // 去评价 and 1 reads 查看评价.
    text: waybill => getEvaluateActionText(waybill.senderEvalStatus),
    // Offered from unloading on, so at 420 and 500 but not at 410. A cancelled waybill, at 540,
    // doesn't count as having got there.
    when: waybill => hasReached(waybill, WaybillStatus.UNLOADED),
    needs: WaybillRights.evaluate,
    run: ({ waybill }) => openEvaluation(waybill),
  },
  signContract: {
    text: '签署合同',
    when: rules.canSignClctInvoiceContract,
    run: ({ waybill: { waybillId } }) => contractSigningPage.open({ waybillId }),
  },
  viewContract: { text: '查看合同', when: rules.canViewClctInvoiceContract, run: viewClctInvoiceContract },
  carriageContract: {
    text: '查看承运合同',
    when: rules.allowsWaybillContracts,
    needs: WaybillRights.carriageContract,
    isHiddenWithout: true,
    run: viewCarriageContract,
  },
  freightContract: {
    text: '查看托运合同',
    when: rules.allowsWaybillContracts,
    needs: WaybillRights.freightContract,
    isHiddenWithout: true,
    run: viewFreightContract,
  },
  supplementInsurance: { text: '补充投保', when: rules.canSupplementInsurance, run: supplementInsurance },
} satisfies Record<string, WaybillAction>

/**
 * Derived from the table's keys, so a layout that names an action the table lacks fails to
 * compile.
 */
export type WaybillActionType = keyof typeof WAYBILL_ACTIONS
