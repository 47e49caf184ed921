/*
 * Holds for each side of the waybills its titles, tracking names, the key of its organisation
 * filter and its two loaders. A caller picks the entry by side and needs no further distinction,
 * as the consignor's answers first pass through the readers of `model/consigned`. `satisfies`
 * demands an entry for each side, while `as const` keeps the texts as literal types.
 */
import {
  pageQueryDownstreamWaybills,
  pageQueryShipperWaybills,
  queryShipperWaybillDetail,
  queryShipperWaybillDetailSync,
  type WaybillDetail,
  type WaybillFilter,
} from '@/api/waybills/waybills'
import { TRACK_PAGE_NAMES } from '@/features/goods/tracking'
import { listPageOf, type PageQuery } from '@/service/paging'
import { readConsignedDetail, readConsignedRow } from './model/consigned'
import type { WaybillSide } from './model/readers'

/** What the company's own waybills differ in from those that others carry for it. Both answer in the same shape. */
export const WAYBILL_SIDES = {
  own: {
    titles: { list: '运单', detail: '运单详情' },
    pageNames: { list: TRACK_PAGE_NAMES.WAYBILL_LIST, detail: TRACK_PAGE_NAMES.WAYBILL_DETAIL },
    orgIdsKey: 'carrierBelongOrgIdList',
    loadPage: async (query: PageQuery<WaybillFilter>) => listPageOf(await pageQueryShipperWaybills(query)),
    loadDetail: async (waybillId: string): Promise<WaybillDetail | null | undefined> =>
      (await queryShipperWaybillDetail({ waybillId })).model,
  },
  consignor: {
    titles: { list: '托运人运单', detail: '托运人运单详情' },
    pageNames: {
      list: TRACK_PAGE_NAMES.SHIPPER_WAYBILL_LIST,
      detail: TRACK_PAGE_NAMES.SHIPPER_WAYBILL_DETAIL,
    },
    orgIdsKey: 'shipperBelongOrgIdList',
    async loadPage(query: PageQuery<WaybillFilter>) {
      const { list, total } = listPageOf(await pageQueryDownstreamWaybills(query))
      // Rows are converted one for one, so the service's total still holds.
      return { list: list.map(readConsignedRow), total }
    },
    // The order's id goes along on this side only.
    async loadDetail(waybillId: string, orderId?: string): Promise<WaybillDetail | null | undefined> {
      const { model } = await queryShipperWaybillDetailSync({ waybillId, orderId })
      // A null or undefined model is passed on without being read.
      return model && readConsignedDetail(model)
    },
  },
} as const satisfies Record<WaybillSide, object>
