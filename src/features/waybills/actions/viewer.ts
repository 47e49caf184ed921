/*
 * Gathers from the permission and user stores what decides which actions a user is offered, and
 * settles who may see a waybill's track.
 */
import { computed } from 'vue'
import type { PermissionItem } from '@/api/account/permissions'
import type { Viewer } from '@/hooks/command/action'
import { usePermissionStore } from '@/store/permission'
import { may } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { isSameCode } from '@/utils/text'
import { isConsigned } from '../model/consigned'
import type { WaybillRecord } from '../model/readers'
import { WaybillRights } from '../rights'

/** Who looks at a waybill. */
export interface WaybillViewer extends Viewer {
  /**
   * Undefined as long as the user store holds no company.
   */
  companyId?: string
}

/**
 * Computed, so actions that read its value follow a change of permissions or company without being
 * told.
 */
export function useViewer() {
  const permissions = usePermissionStore()
  const user = useUserStore()
  return computed<WaybillViewer>(() => ({
    permissions: permissions.permissionList,
    companyId: user.companyModel?.companyId,
  }))
}

/** To the consignor the carrier grants it, not the user's own company. */
export const mayViewTrack = (waybill: WaybillRecord, permissions?: readonly PermissionItem[]) =>
  isConsigned(waybill) ? isSameCode(waybill.viewTrajectoryFlag, 1) : may(WaybillRights.track, permissions)
