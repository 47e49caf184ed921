// What a user's company allows them. Each subject names its rights in its `rights.ts`.
import type { PermissionItem } from '@/api/account/permissions'
import { within } from '@/async/within'
import { CarryCooperatorType } from '@/configs/business-enums'
import { Stopped } from '@/utils/stopped'
import { asText, isSameCode } from '@/utils/text'
import { useGlobalMessageStore } from './global-message'
import { usePermissionStore } from './permission'
import { useUserStore } from './user'

export const PERMISSION_DENIED = '暂无权限，请联系所在企业管理员配置'
const DENIED_MINIMAL = '当前企业认证为极简版，暂无权限'
const FIELD = 3
/** In ms. */
const PATIENCE = 5000

export interface Right {
  isIn: (permissions: readonly PermissionItem[]) => boolean
}

/** A function of the platform. Some operations take its number. */
export interface FunctionRight extends Right {
  id: string
}

const matching = (matches: (item: PermissionItem) => boolean): Right => ({ isIn: list => list.some(matches) })

/** An item of the platform's list has two numbers; `by` says which of them names this function. */
export const right = (id: string, by: 'id' | 'funcId' | 'either' = 'id'): FunctionRight => ({
  id,
  ...matching(
    item => (by !== 'funcId' && isSameCode(item.id, id)) || (by !== 'id' && isSameCode(item.funcId, id)),
  ),
})

/** One that is known by the code of its button. */
export const buttonRight = (styleName: string) => matching(item => asText(item.styleName) === styleName)

/** One that is known only by a word in its name. */
export const namedRight = (word: string) =>
  matching(item => asText(item.funcName ?? item.styleName ?? item.name).includes(word))

/** To see one field of a function's screens. */
export const fieldRight = (parent: FunctionRight, id: string) =>
  matching(
    item =>
      isSameCode(item.funcType, FIELD) &&
      isSameCode(item.parentId, parent.id) &&
      isSameCode(asText(item.id) || item.funcId, id),
  )

export const anyOf = (...rights: Right[]): Right => ({ isIn: list => rights.some(one => one.isIn(list)) })
export const allOf = (...rights: Right[]): Right => ({ isIn: list => rights.every(one => one.isIn(list)) })

/**
 * Rights that are known serve at once, while newer ones are on their way; `force` waits for those. Rejects when they
 * can't be had: not knowing is no denial.
 */
export async function loadRights({ force = false } = {}) {
  const store = usePermissionStore()
  const newest = store.fetchPermissionList(force)
  if (force || !store.permissionList.length) return newest
  newest.catch(() => {})
  return store.permissionList
}

/** Asks. It follows the rights as they arrive, and is false until `loadRights` has them. */
export const may = (
  wanted: Right,
  permissions: readonly PermissionItem[] = usePermissionStore().permissionList,
) => wanted.isIn(permissions)

/** Demands: who lacks the right is told, and it rejects. A command does this for its `needs`. */
export async function demand(wanted: Right) {
  // Old rights grant, and only new ones refuse. Where none can be had, the platform itself decides.
  if (may(wanted)) return
  const newest = await within(PATIENCE, usePermissionStore().fetchPermissionList()).catch(() => undefined)
  if (!newest || may(wanted, newest)) return
  const isMinimal = useUserStore().userCarryType === CarryCooperatorType.MINIMAL
  useGlobalMessageStore().notify(isMinimal ? DENIED_MINIMAL : PERMISSION_DENIED)
  throw new Stopped()
}

/** `demand` for a caller who goes on either way: false when the user has been told why not. */
export const isGranted = (wanted: Right) =>
  demand(wanted).then(
    () => true,
    () => false,
  )
