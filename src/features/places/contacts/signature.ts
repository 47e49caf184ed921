import { useUserStore } from '@/store/user'

/** Who deletes a contact or a unit. */
export function changedBy() {
  const { companyModel, userModel, userName } = useUserStore()
  return {
    coId: companyModel?.companyId ?? '',
    modifyBy: userModel?.userBaseId ?? '',
    modifyByName: userName,
  }
}

/** Who saves one. The service wants the creator's fields with an edit, too. */
export function savedBy() {
  const change = changedBy()
  const orgId = useUserStore().currentOrgModel?.orgId
  return { ...change, orgId, createBy: change.modifyBy, creatorName: change.modifyByName }
}
