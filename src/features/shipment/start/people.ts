/*
 * Finds the organisation and the report phone that a form starts with, and answers them as patches
 * without writing to the form.
 */
import { queryDefaultTelDict } from '@/api/places/contacts'
import { getOrgDisplayName } from '@/features/account/organisations/permitted'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import type { FormPatch } from '../form/new-form'

/** The organisation that the user stands in. */
export async function defaultOrganisation(): Promise<FormPatch> {
  const { currentOrgModel, defaultOrgModel } = useUserStore()
  // The current organisation wins; the default one counts only when the current has no id.
  const org = [currentOrgModel, defaultOrgModel].find(model => asText(model?.orgId))
  if (!org) return {}
  const orgId = asText(org.orgId)
  const name = (await getOrgDisplayName(orgId)) || org.orgShortName || org.orgName
  return { orgId, orgShortName: name || '已选择组织' }
}

export async function defaultReportContact(): Promise<FormPatch> {
  // Without a company id nothing is asked, and the empty patch leaves the phone alone.
  const coId = useUserStore().companyModel?.companyId
  return coId ? { rptnoPhone: asText((await queryDefaultTelDict({ coId })).model?.tel) } : {}
}
