import { GOODS_SOURCES_FUNC_ID } from '@/configs/function-ids'
import { loadAuthorizedOrgIds } from '@/features/account/organisations/permitted'

/** The organisations whose goods sources the user may see. */
export const fetchGoodsPermissionOrgIds = () => loadAuthorizedOrgIds(GOODS_SOURCES_FUNC_ID)
