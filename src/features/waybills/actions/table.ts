// What can be done with a waybill, wherever it shows. `offered.ts` says when.
import { deleteWaybill } from '@/api/waybills/waybill-operations'
import { whileLoading } from '@/async/while-loading'
import * as ids from '@/configs/function-ids'
import { requirePermission } from '@/features/account/usePermission'
import { callDriver } from '@/features/calls/call-driver'
import { PLATFORM_SWITCH_FUNC_IDS, switchPlatform } from '@/features/h5/platform-site'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { cancelWaybill, withdrawCancel } from '../cancel/cancel-waybill'
import { viewClctInvoiceContract } from '../contracts/carry-contract'
import { viewCarriageContract, viewFreightContract } from '../contracts/platform-contracts'
import { isTmsBizWaybill } from '../model/kinds'
import { getBizType } from '../model/readers'
import { openEvaluation } from '../open-evaluation'
import { openModifyAlias, openTmsModifyFreight } from '../open-pages'
import { openTmsCreation } from '../tms/open-creation'
import { openTrajectory, TrajectoryView } from '../open-trajectory'
import { payFreight } from '../payment/pay-freight'
import { confirmReceipt } from '../receipt/confirm-receipt'
import { reverseStatus } from '../reverse/useReverseWaybillStatus'
import { driverOf, type Step } from '../step'
import type { WaybillActionType } from './offered'
import type { Sheets } from './sheets'
import { supplementInsurance } from './supplement-insurance'

async function remove({ waybill: { waybillId }, track, deleted }: Step) {
  track('cargo_btn_delete_waybill')
  track('cargo_pv_delete_waybill_popup')
  const isSure = await useGlobalMessageStore().isConfirmed({
    title: '运单删除确认',
    msg: '是否删除运单，删除后运单将不可见，该运单及关联合同、支付、评价等数据将移入回收站并从列表隐藏；30天内可恢复（恢复后关联数据同步复原)；超过30天将永久删除，无法找回。',
  })
  if (!isSure) return
  track('cargo_btn_submit_delete_waybill')
  const { succeed } = await whileLoading('处理中...', deleteWaybill({ waybillId }))
  if (succeed) await deleted('操作成功')
}

async function edit({ waybill, trackOnward }: Step) {
  const isOwnForm = isTmsBizWaybill(waybill)
  if (isOwnForm) await requirePermission(ids.WAYBILL_EDIT_FUNC_ID)
  trackOnward('cargo_btn_edit_waybill')
  await (isOwnForm ? openTmsCreation({ waybillId: waybill.waybillId }) : openModifyAlias(waybill))
}

interface WaybillAction {
  /** The functions that the user's company must allow him, all of them. */
  needs?: string[]
  run: (step: Step, sheets: Sheets) => unknown
}

const onSettlementPlatform = (pathName: 30 | 60): WaybillAction => ({
  needs: [PLATFORM_SWITCH_FUNC_IDS[pathName]],
  run: ({ waybill }) => switchPlatform({ pathName, waybillCode: waybill.waybillId }),
})

export const WAYBILL_ACTIONS: Record<WaybillActionType, WaybillAction> = {
  confirmReceipt: {
    needs: [ids.WAYBILL_CONFIRM_RECEIPT_FUNC_ID],
    run: (step, { receipt }) => confirmReceipt(step, receipt.ask),
  },
  payFreight: {
    needs: [ids.WAYBILL_PAY_FREIGHT_FUNC_ID],
    run: (step, { payment, networkPayment }) => payFreight(step, payment.ask, networkPayment.ask),
  },
  settle: onSettlementPlatform(30),
  payReconciled: onSettlementPlatform(60),
  cancel: {
    needs: [ids.WAYBILL_CANCEL_FUNC_ID],
    run: (step, { cancelReason }) => cancelWaybill(step, cancelReason.ask),
  },
  withdrawCancel: { needs: [ids.WAYBILL_CANCEL_FUNC_ID], run: withdrawCancel },
  reverse: { run: (step, { reversal }) => reverseStatus(step, reversal.ask) },
  delete: { run: remove },
  edit: { run: edit },
  modifyFreight: {
    needs: [ids.WAYBILL_MODIFY_FREIGHT_FUNC_ID],
    run: ({ waybill }) => openTmsModifyFreight(waybill.waybillId, getBizType(waybill)),
  },
  resend: {
    needs: [ids.WAYBILL_RESEND_FUNC_ID],
    run: ({ waybill }) => openTmsCreation({ resendFromWaybillId: waybill.waybillId }),
  },
  locate: {
    needs: [ids.WAYBILL_LOCATE_FUNC_ID, ids.WAYBILL_TRACKING_ACTION_FUNC_ID],
    run({ waybill, trackOnward }) {
      trackOnward('cargo_view_location')
      return openTrajectory(waybill, TrajectoryView.LOCATION)
    },
  },
  track: {
    needs: [ids.WAYBILL_TRACKING_ACTION_FUNC_ID],
    run({ waybill, trackOnward }) {
      trackOnward('cargo_view_track')
      return openTrajectory(waybill, TrajectoryView.TRACK)
    },
  },
  callDriver: {
    run: ({ waybill }) =>
      callDriver({
        waybillId: waybill.waybillId,
        goodsId: waybill.goodsId,
        driverMobile: driverOf(waybill).driverMobile,
      }),
  },
  evaluate: { needs: [ids.WAYBILL_EVALUATE_FUNC_ID], run: ({ waybill }) => openEvaluation(waybill) },
  signContract: {
    run: ({ waybill: { waybillId } }) =>
      navigateTo(buildUrlWithQuery('/subs/waybill/clct-invoice-contract/index', { waybillId })),
  },
  viewContract: { run: viewClctInvoiceContract },
  carriageContract: { needs: [ids.CARRIAGE_CONTRACT_FUNC_ID], run: viewCarriageContract },
  freightContract: { needs: [ids.FREIGHT_CONTRACT_FUNC_ID], run: viewFreightContract },
  supplementInsurance: { run: supplementInsurance },
}
