import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'

/** A record is changed from within its organisation, or by an administrator who stands in none. Tells who may not. */
export function canOperateOrgData(orgId: string | number | null | undefined) {
  const { currentOrgModel, isAdmin } = useUserStore()
  const current = asText(currentOrgModel?.orgId)
  const may = !asText(orgId) || (current ? isSameCode(orgId, current) : isAdmin)
  if (!may) toast.show('只能操作当前组织数据')
  return may
}
