/*
 * Tells whether a field of a waybill may be shown, by looking for its permission under a given
 * parent function. The list is read from the store on each call, so permissions that arrive later
 * count; while it is empty, every field is hidden.
 */
import { usePermissionStore } from '@/store/permission'
import { asText, isSameCode } from '@/utils/text'

const FIELD = 3

/**
 * Kept as text because the comparison is strict; the id of an entry is turned into text first.
 */
const WAYBILL_FIELD_PERMISSION_IDS = {
  inctaxUnitPrice: '159994566403760',
  inctaxFreightAmount: '168233165183611',
  difFreightAmount: '220767165929946',
  handleTotalAmount: '220770646883500',
  taxRate: '220774564479665',
  fpFreightDiffAmt: '220778903562356',
  fpFreightDiffRate: '220782471105316',
  networkMainBodyName: '220786016407584',
  freightActualAmount: '220789431255031',
}
export type WaybillField = keyof typeof WAYBILL_FIELD_PERMISSION_IDS

/** Some fields of a function show only to those whom the company has granted them. */
export function useWaybillFieldPermission(parentFuncId: string) {
  const store = usePermissionStore()
  const isFieldVisible = (field: WaybillField) =>
    store.permissionList.some(
      ({ parentId, funcType, id, funcId }) =>
        isSameCode(parentId, parentFuncId) &&
        isSameCode(funcType, FIELD) &&
        (asText(id) || asText(funcId)) === WAYBILL_FIELD_PERMISSION_IDS[field],
    )
  return { isFieldVisible }
}
