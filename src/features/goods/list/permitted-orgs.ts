import { loadAuthorizedOrgIds } from '@/features/account/organisations/permitted'
import { ShipmentRights } from '@/features/shipment/rights'

/** The organisations whose goods sources the user may see. */
export const fetchGoodsPermissionOrgIds = () => loadAuthorizedOrgIds(ShipmentRights.goodsSources.id)
