/*
 * Answers whether a figure is hidden from the user in a given list, by looking for the field's
 * entry in the permission store. Setting it up starts a fetch if the user is logged in and the
 * store isn't synced. Both returned functions read the store and the kind when called, so a
 * computed value that uses them follows later changes.
 */
import { toValue, type MaybeRefOrGetter } from 'vue'
import type { DiffPricePermission } from '@/api/receiving/confirmation-types'
import { usePermissionStore } from '@/store/permission'
import { useTokenStore } from '@/store/token'
import { isSameCode } from '@/utils/text'
import { RECEIVE_KINDS, type ReceiveFieldKey, type ReceiveListKind } from './kinds'

const FIELD = 3

/** Which figures the user may see. They stay hidden until the permissions are known. */
export function useReceiveFieldPermission(kind: MaybeRefOrGetter<ReceiveListKind>) {
  const store = usePermissionStore()
  // The request client has told of a failure.
  if (!store.isSynced && useTokenStore().isLogin) store.fetchPermissionList().catch(() => {})

  // A field that the kind doesn't list under `fields` is never hidden. A listed one needs an entry
  // that matches its id, its parent and the field type together.
  function isFieldKeyHidden(field: ReceiveFieldKey) {
    const { funcId, fields } = RECEIVE_KINDS[toValue(kind)]
    return (
      field in fields &&
      !store.permissionList.some(
        item =>
          isSameCode(item.id ?? item.funcId, fields[field]) &&
          isSameCode(item.parentId, funcId) &&
          isSameCode(item.funcType, FIELD),
      )
    )
  }

  const getDiffPricePerm = (): DiffPricePermission => ({
    collectDiff: !isFieldKeyHidden('COLLECT_DIFF'),
    loadDiff: !isFieldKeyHidden('LOAD_DIFF'),
    unloadDiff: !isFieldKeyHidden('UNLOAD_DIFF'),
    receiptDiff: !isFieldKeyHidden('RECEIPT_DIFF'),
  })

  return { isFieldKeyHidden, getDiffPricePerm }
}
