import { computed } from 'vue'
import type { PermissionItem } from '@/api/account/permissions'
import { useGlobalMessageStore } from '@/store/global-message'
import { usePermissionStore } from '@/store/permission'
import { useUserStore } from '@/store/user'
import { isMinimalEdition } from './editions'
import { asText } from '@/utils/text'

export const PERMISSION_DENIED = '暂无权限，请联系所在企业管理员配置'
const DENIED_MINIMAL = '当前企业认证为极简版，暂无权限'

type FunctionIds = string | readonly string[]

/** Whether the list grants one of the functions. Callers differ in which of an item's two numbers counts. */
export function grants(list: PermissionItem[], ids: FunctionIds, by: 'id' | 'funcId' | 'either' = 'id') {
  const wanted = [ids].flat().map(asText)
  return list.some(item =>
    by === 'either'
      ? wanted.includes(asText(item.id)) || wanted.includes(asText(item.funcId))
      : wanted.includes(asText(item[by])),
  )
}

export const getPermissionList = (force = false) => usePermissionStore().fetchPermissionList(force)

/** Rejects when the permissions can't be had: not knowing is no denial. */
async function check(ids: FunctionIds): Promise<'granted' | 'denied' | 'nothing asked'> {
  const wanted = [ids].flat()
  if (!wanted.length || wanted.some(id => !asText(id))) {
    console.warn('funcId 不能为空')
    return 'nothing asked'
  }
  return grants(await getPermissionList(), wanted) ? 'granted' : 'denied'
}

/**
 * Resolves with true when one of the functions is allowed. Otherwise it tells the user and rejects, or just resolves
 * with false without `throwOnDeny`.
 */
export async function requirePermission(ids: FunctionIds, throwOnDeny = true): Promise<boolean> {
  if (!throwOnDeny) return (await check(ids).catch(() => 'unknown')) === 'granted'
  const outcome = await check(ids)
  if (outcome !== 'denied') return outcome === 'granted'

  const text = isMinimalEdition(useUserStore().userCarryType) ? DENIED_MINIMAL : PERMISSION_DENIED
  useGlobalMessageStore().notify(text)
  throw new Error(text)
}

/** The action behind the check: it runs when one of the functions is allowed. */
export function withPermission<Args extends unknown[], Result>(
  ids: FunctionIds,
  action: (...args: Args) => Result | Promise<Result>,
  showAlert = true,
) {
  return async (...args: Args): Promise<Result | undefined> => {
    const outcome = await check(ids).catch(() => 'unknown')
    if (outcome === 'granted') return action(...args)
    if (outcome === 'denied' && showAlert) useGlobalMessageStore().notify(PERMISSION_DENIED)
    return undefined
  }
}

export function usePermission() {
  const store = usePermissionStore()
  return {
    permissionList: computed(() => store.permissionList),
    isLoading: computed(() => store.isLoading),
    isSynced: computed(() => store.isSynced),
    getPermissionList,
    requirePermission,
    withPermission,
    clearPermissionCache: store.clearPermissionCache,
  }
}
