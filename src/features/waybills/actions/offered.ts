// The names of a waybill's actions, and when each is offered. A screen says only where they stand.
import { computed } from 'vue'
import type { PermissionItem } from '@/api/account/permissions'
import { WaybillStatus } from '@/configs/trade-codes'
import { usePermissionStore } from '@/store/permission'
import { may, type Right } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { getEvaluateActionText } from '../evaluation-texts'
import { BizType } from '../model/codes'
import { isConsigned, mayView } from '../model/consigned'
import { isTmsWaybill, isWaybillUnloadedOrSigned } from '../model/kinds'
import { getBizType, hasStatus, type WaybillRecord } from '../model/readers'
import * as rules from '../model/rules'
import { WaybillRights } from '../rights'

/** Who looks at the waybill. */
export interface Viewer {
  permissions: PermissionItem[]
  /**
   * Absent while the user store has no company model. canDeleteWaybill compares it with the
   * waybill's carrier.
   */
  companyId?: string
}

export function useViewer() {
  const permissions = usePermissionStore()
  const user = useUserStore()
  // The stores are read inside the getter so that the viewer follows a later change of permissions
  // or company. Values taken out before it would stay as they were at the call. The conditions
  // below expect the computed value, not the ref.
  return computed<Viewer>(() => ({
    permissions: permissions.permissionList,
    companyId: user.companyModel?.companyId,
  }))
}

/**
 * A condition that needs only the waybill fits as well, since TypeScript accepts functions with
 * fewer parameters.
 */
type Condition = (waybill: WaybillRecord, viewer: Viewer) => boolean

/**
 * Joins a rule about the waybill with a right of the viewer. The rule runs first, and the right is
 * looked up only when the rule allows the action.
 */
const granted =
  (right: Right, allows: Condition): Condition =>
  (waybill, viewer) =>
    allows(waybill, viewer) && may(right, viewer.permissions)

/**
 * Each rule is tied to its own right. Someone who may edit online waybills gains nothing on a
 * waybill that only the TMS rule allows, and the other way round.
 */
const canEdit: Condition = (waybill, viewer) =>
  granted(WaybillRights.editTms, rules.canEditTmsWaybill)(waybill, viewer) ||
  granted(WaybillRights.editOnline, rules.canModifyOnlineWaybillAlias)(waybill, viewer)

/**
 * The right depends on which reversal the waybill's state permits, so the fixed right that granted
 * takes won't do here. Without a reversal there is nothing to offer.
 */
const canReverseWaybillStatus: Condition = (waybill, { permissions }) => {
  const reversal = rules.getReverseStatusAction(waybill)
  return reversal !== undefined && may(reversal.needs, permissions)
}

/**
 * A business type that isn't listed here can't be deleted, whatever the viewer's rights. A new
 * type needs its entry before the action can appear.
 */
const RIGHTS_TO_DELETE: Partial<Record<number, Right>> = {
  [BizType.MATCH]: WaybillRights.deleteMatched,
  [BizType.NETWORK_FREIGHT]: WaybillRights.deleteNetworkFreight,
  [BizType.TMS]: WaybillRights.deleteTms,
}

/**
 * Only a cancelled waybill can go, and only for a viewer whose company is its carrier. The right
 * comes from the business type, and the check for undefined has to precede the call of may, which
 * expects a right.
 */
const canDeleteWaybill: Condition = (waybill, { permissions, companyId }) => {
  const right = RIGHTS_TO_DELETE[getBizType(waybill)]
  return (
    hasStatus(waybill, WaybillStatus.CANCELLED) &&
    isSameCode(waybill.carrierCompanyId, companyId) &&
    right !== undefined &&
    may(right, permissions)
  )
}

/** To the consignor the carrier grants it, not the user's own company. */
export const mayViewTrack = (waybill: WaybillRecord, permissions?: PermissionItem[]) =>
  isConsigned(waybill) ? isSameCode(waybill.viewTrajectoryFlag, 1) : may(WaybillRights.track, permissions)

/**
 * For a consigned waybill the flag set on it replaces the viewer's own right, and the track is
 * withheld during partial loading and partial unloading. With viewTrajectoryFlag 1 and status
 * LOADING the action is therefore missing, though mayViewTrack alone says yes.
 */
const canViewTrack: Condition = (waybill, { permissions }) =>
  rules.canViewTrack(waybill) &&
  mayViewTrack(waybill, permissions) &&
  !(isConsigned(waybill) && hasStatus(waybill, WaybillStatus.LOADING, WaybillStatus.UNLOADING))

// prettier-ignore
const OFFERS = {
  confirmReceipt: { text: '确认收货', when: rules.canConfirmReceipt },
  payFreight: { text: '支付运费', when: rules.canPayFreight },
  settle: { text: '运单结算', when: rules.canSettleWaybill },
  payReconciled: { text: '运单付款', when: rules.canPayReconciledWaybill },
  cancel: { text: '取消运单', when: rules.canCancelWaybill },
  withdrawCancel: { text: '撤回取消', when: rules.canWithdrawCancel },
  reverse: { text: waybill => rules.getReverseStatusAction(waybill)?.buttonText ?? '', when: canReverseWaybillStatus },
  delete: { text: '删除运单', when: canDeleteWaybill },
  edit: { text: '修改运单', when: canEdit },
  modifyFreight: { text: '修改运费', when: granted(WaybillRights.modifyTmsFreight, rules.canModifyTmsFreight) },
  editAsShipper: { text: '修改运单', when: granted(WaybillRights.editAsShipper, rules.canEditShipperWaybill) },
  modifyFreightAsShipper: { text: '修改运费', when: granted(WaybillRights.modifyFreightAsShipper, rules.canEditShipperTmsWaybill) },
  resend: { text: '再发一单', when: granted(WaybillRights.resendTms, rules.canResendTmsWaybill) },
  locate: { text: '查看定位', when: rules.canViewLocation },
  track: { text: '查看轨迹', when: canViewTrack },
  callDriver: { text: '联系司机', when: waybill => !isTmsWaybill(waybill) && mayView(waybill, 'driverMobile') },
  evaluate: { text: waybill => getEvaluateActionText(waybill.senderEvalStatus), when: isWaybillUnloadedOrSigned },
  signContract: { text: '签署合同', when: rules.canSignClctInvoiceContract },
  viewContract: { text: '查看合同', when: rules.canViewClctInvoiceContract },
  carriageContract: { text: '查看承运合同', when: granted(WaybillRights.carriageContract, rules.allowsWaybillContracts) },
  freightContract: { text: '查看托运合同', when: granted(WaybillRights.freightContract, rules.allowsWaybillContracts) },
  supplementInsurance: { text: '补充投保', when: rules.canSupplementInsurance },
} satisfies Record<string, { text: string | ((waybill: WaybillRecord) => string); when: Condition }>

/**
 * Taken from the keys of OFFERS, so a new entry there extends this type by itself. That works
 * because satisfies checks the table without widening its keys to string.
 */
export type WaybillActionType = keyof typeof OFFERS

/**
 * Nothing is remembered between calls: the answer holds for the waybill and viewer passed in, so
 * ask again after either has changed.
 */
export const isOffered = (type: WaybillActionType, waybill: WaybillRecord, viewer: Viewer): boolean =>
  OFFERS[type].when(waybill, viewer)

/** Those of the named actions that are offered, in the same order, each with its words. */
export const offeredAmong = (types: WaybillActionType[], waybill: WaybillRecord, viewer: Viewer) =>
  types
    .filter(type => isOffered(type, waybill, viewer))
    .map(type => {
      // The words are either fixed or made from the waybill. The filter has run by now, so the
      // text of a reversal is only asked for where there is one.
      const { text } = OFFERS[type]
      return { type, text: typeof text === 'string' ? text : text(waybill) }
    })
