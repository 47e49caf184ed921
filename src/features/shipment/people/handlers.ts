/*
 * Builds the list of people who can be put in charge of a shipment. Colleagues come from the
 * platform if the user has the right to choose; the user and the form's present handler are then
 * added from what is known locally, so a failed query still leaves a usable list.
 */
import { listAvailableEmployeesByCompanyId } from '@/api/account/companies'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { getAuthorizedOrgIds } from '@/features/account/organisations/permitted'
import { loadRights, may } from '@/store/rights'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { ShipmentRights } from '../rights'

/** Who looks after a shipment. */
export type Handler = Pick<PublishFormData, 'handlerId' | 'handlerName'>

const isNamed = ({ handlerId, handlerName }: Handler) => Boolean(handlerId && handlerName)

export function currentUserAsHandler(): Handler {
  const { userModel, memberModel } = useUserStore()
  return {
    handlerId: asText(userModel?.userBaseId),
    handlerName: memberModel?.realName || userModel?.userName || userModel?.phoneNum || '',
  }
}

async function loadColleagues(): Promise<Handler[]> {
  const companyId = useUserStore().companyModel?.companyId
  if (!companyId || !may(ShipmentRights.chooseHandler, await loadRights())) return []
  const orgIds = await getAuthorizedOrgIds(ShipmentRights.goodsSources.id).catch(() => [])
  // A failed lookup of organisations counts as none, and none is sent as null, not as an empty
  // list.
  const { model } = await listAvailableEmployeesByCompanyId({
    companyId,
    orgIds: orgIds.length ? orgIds : null,
  })
  return (model ?? []).map(row => ({
    handlerId: asText(row.userBaseId),
    handlerName: asText(row.employeeUserName),
  }))
}

/** The colleagues whom the user may name. They themselves and the form's handler are among them, whatever fails. */
export async function loadPublishHandlerOptions({ handlerId, handlerName }: Handler) {
  const colleagues = await loadColleagues().catch((error: unknown) =>
    console.error('[loadPublishHandlerOptions] 查询经办人失败:', error),
  )
  const options = (colleagues ?? []).filter(isNamed)
  // Each missing person goes to the front, so the form's handler ends up before the user: with
  // colleague 3, user 1 and handler 2 the order is 2, 1, 3. Someone already listed keeps their
  // place.
  for (const known of [currentUserAsHandler(), { handlerId, handlerName }].filter(isNamed))
    if (!options.some(option => option.handlerId === known.handlerId)) options.unshift(known)
  return options
}
