import { sharedLoad } from '@/async/shared-load'
import { GOODS_SOURCES_FUNC_ID } from '@/configs/function-ids'
import { getAuthorizedOrgIds } from '@/features/account/organisations/permitted'
import { accountKey } from '@/store/account-key'

/** The organisations whose goods sources the user may see. Kept for a while, so that a page of rows is one request. */
export const fetchGoodsPermissionOrgIds = sharedLoad(
  'goods organisations',
  () => getAuthorizedOrgIds(GOODS_SOURCES_FUNC_ID),
  { owner: accountKey, freshFor: 60_000 },
)
