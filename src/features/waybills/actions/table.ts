// What can be done with a waybill, wherever it shows. `offered.ts` says when.
import { deleteWaybill } from '@/api/waybills/waybill-operations'
import { callDriver } from '@/features/calls/call-driver'
import { switchPlatform } from '@/features/h5/platform-site'
import { PlatformPageRights } from '@/features/h5/rights'
import { tmsWaybillPage } from '@/features/orders/pages'
import type { Command } from '@/hooks/command/step'
import { allOf } from '@/store/rights'
import { cancelWaybill, withdrawCancel } from '../cancel/cancel-waybill'
import { viewClctInvoiceContract } from '../contracts/carry-contract'
import { viewCarriageContract, viewFreightContract } from '../contracts/platform-contracts'
import { isTmsBizWaybill } from '../model/kinds'
import { getBizType } from '../model/readers'
import { openEvaluation } from '../open-evaluation'
import { openModifyAlias, openTmsModifyFreight } from '../open-pages'
import { contractSigningPage } from '../pages'
import { WaybillRights } from '../rights'
import { driverOf, PROCESSING, type WaybillStep } from '../step'
import { openTrajectory, TrajectoryView } from '../open-trajectory'
import { payFreight } from '../payment/pay-freight'
import { confirmReceipt } from '../receipt/confirm-receipt'
import { reverseStatus } from '../reverse/useReverseWaybillStatus'
import type { WaybillActionType } from './offered'
import type { Sheets } from './sheets'
import { supplementInsurance } from './supplement-insurance'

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

function edit({ waybill, trackOnward }: WaybillStep) {
  trackOnward('cargo_btn_edit_waybill')
  return isTmsBizWaybill(waybill)
    ? tmsWaybillPage.open({ waybillId: waybill.waybillId })
    : openModifyAlias(waybill)
}

export type WaybillAction = Command<WaybillStep, [sheets: Sheets]>

const onSettlementPlatform = (pathName: 30 | 60): WaybillAction => ({
  needs: PlatformPageRights[pathName],
  run: ({ waybill }) => switchPlatform({ pathName, waybillCode: waybill.waybillId }),
})

export const WAYBILL_ACTIONS: Record<WaybillActionType, WaybillAction> = {
  confirmReceipt: {
    needs: WaybillRights.confirmReceipt,
    run: (step, { receipt }) => confirmReceipt(step, receipt.ask),
  },
  payFreight: { needs: WaybillRights.payFreight, run: payFreight },
  settle: onSettlementPlatform(30),
  payReconciled: onSettlementPlatform(60),
  cancel: {
    needs: WaybillRights.cancel,
    run: (step, { cancelReason }) => cancelWaybill(step, cancelReason.ask),
  },
  withdrawCancel: { needs: WaybillRights.cancel, run: withdrawCancel },
  reverse: { run: (step, { reversal }) => reverseStatus(step, reversal.ask) },
  delete: { run: remove },
  edit: { needs: ({ waybill }) => (isTmsBizWaybill(waybill) ? WaybillRights.editTms : undefined), run: edit },
  modifyFreight: {
    needs: WaybillRights.modifyTmsFreight,
    run: ({ waybill }) => openTmsModifyFreight(waybill.waybillId, getBizType(waybill)),
  },
  editAsShipper: {
    run({ waybill, trackOnward }) {
      trackOnward('cargo_btn_edit_waybill')
      return openModifyAlias(waybill, { shipper: true })
    },
  },
  modifyFreightAsShipper: {
    needs: WaybillRights.modifyFreightAsShipper,
    run: ({ waybill }) => openTmsModifyFreight(waybill.waybillId, getBizType(waybill), waybill),
  },
  resend: {
    needs: WaybillRights.resendTms,
    run: ({ waybill }) => tmsWaybillPage.open({ resendFromWaybillId: waybill.waybillId }),
  },
  locate: {
    needs: allOf(WaybillRights.locate, WaybillRights.openMap),
    run({ waybill, trackOnward }) {
      trackOnward('cargo_view_location')
      return openTrajectory(waybill, TrajectoryView.LOCATION)
    },
  },
  track: {
    needs: WaybillRights.openMap,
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
        driverMobile: driverOf(waybill).rawDriverMobile || driverOf(waybill).driverMobile,
      }),
  },
  evaluate: { needs: WaybillRights.evaluate, run: ({ waybill }) => openEvaluation(waybill) },
  signContract: { run: ({ waybill: { waybillId } }) => contractSigningPage.open({ waybillId }) },
  viewContract: { run: viewClctInvoiceContract },
  carriageContract: { needs: WaybillRights.carriageContract, run: viewCarriageContract },
  freightContract: { needs: WaybillRights.freightContract, run: viewFreightContract },
  supplementInsurance: { run: supplementInsurance },
}
