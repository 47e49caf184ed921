import { getOrgDisplayName } from '@/features/account/organisations/permitted'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import type { FormPatch } from '../form/new-form'

/** The organisation that the user stands in. */
export async function defaultOrganisation(): Promise<FormPatch> {
  const { currentOrgModel, defaultOrgModel } = useUserStore()
  const org = [currentOrgModel, defaultOrgModel].find(model => asText(model?.orgId))
  if (!org) return {}
  const orgId = asText(org.orgId)
  const name = (await getOrgDisplayName(orgId)) || org.orgShortName || org.orgName
  return { orgId, orgShortName: name || '已选择组织' }
}

/** The user himself. */
export function defaultHandler(): FormPatch {
  const { userModel, memberModel } = useUserStore()
  return {
    handlerId: asText(userModel?.userBaseId),
    handlerName: memberModel?.realName || userModel?.userName || userModel?.phoneNum || '',
  }
}
