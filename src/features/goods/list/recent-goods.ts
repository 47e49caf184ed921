import { pageQueryGoods, type GoodsFilter } from '@/api/goods/goods-sources'
import { earlyLoad } from '@/async/early-load'
import { queryPermittedData } from '@/features/account/organisations/permitted'
import { ShipmentRights } from '@/features/shipment/rights'
import { rowsOf } from '@/service/paging'
import { accountKey } from '@/store/account-key'

export async function newestGoods(pageLength: number, filter: GoodsFilter = {}) {
  const query = (orgIds: string[]) =>
    pageQueryGoods({ currentPage: 1, pageLength, filterModel: { ...filter, orgIds } })
  return rowsOf((await queryPermittedData(ShipmentRights.goodsSources.id, query)).model)
}

/** The company's three newest goods sources. A home asks before the code of its cards is here. */
export const recentGoods = earlyLoad(() => newestGoods(3), accountKey)
