/*
 * Turns a list's filter into the request for one page of carrier orders. The side in orderType
 * picks the company and decides whether createSource is sent. The organisations are those in the
 * filter or, failing that, the ones looked up for the function and that company. Fields are copied
 * by name, so a new one has to be added to FIELDS or set by hand before it reaches the service.
 */
import { queryB2BOrders } from '@/api/orders/carrier-orders'
import type { PageQuery } from '@/service/paging'
import { asText } from '@/utils/text'
import { getAuthorizedOrgIds } from '@/features/account/organisations/permitted'

/** The fields of the lists' filter that the service knows. */
const FIELDS = [
  'orderStatus',
  'orderId',
  'goodsId',
  'shipperCompanyName',
  'customerName',
  'entrustType',
  'carrierCompanyId',
  'shipperCompanyId',
  'sendAddrProvince',
  'sendAddrCity',
  'sendAddrArea',
  'receiveAddrProvince',
  'receiveAddrCity',
  'receiveAddrArea',
  'startSiteShortName',
  'endSiteShortName',
  'transportType',
  'fullProcessFlag',
  'actuCarryFlag',
] as const

export const OrderType = { SHIPMENT: '1', CARRIER: '2' } as const

type Value = string | number | null

export type CarrierOrderFilter = Partial<Record<(typeof FIELDS)[number], Value>> & {
  /** On whose side the company stands; "2", the carrier's, by default. */
  orderType?: string
  /** What the user chose, before `orgIdList`. */
  orgIds?: string | string[]
  orgIdList?: string[]
  createSource?: Value
  startCreatedTime?: string
  endCreatedTime?: string
  quoteDealTimeStart?: string
  quoteDealTimeEnd?: string
}

/**
 * Takes one id, many or none, and drops the blank ones: ['', '5'] gives ['5'], and ' ' gives an
 * empty list.
 */
const textsOf = (ids: string | string[] = []) => [ids].flat().flatMap(id => asText(id) || [])

/** Carrier orders of the chosen organisations, or of all whose orders the user may see for the function. */
export async function pageQueryB2BOrders({
  filterModel: filter,
  funcId,
  countTotal = true,
  ...page
}: PageQuery<CarrierOrderFilter> & { funcId?: string }) {
  const orderType = filter.orderType || OrderType.CARRIER
  const isCarrier = orderType === OrderType.CARRIER
  const company = orderType === OrderType.SHIPMENT ? filter.shipperCompanyId : filter.carrierCompanyId
  // The first list with an id left in it wins whole; the two are not merged. If both are empty,
  // chosen stays undefined, and only then does the ?? below run the lookup.
  const chosen = [textsOf(filter.orgIds), textsOf(filter.orgIdList)].find(ids => ids.length)

  return queryB2BOrders({
    ...page,
    countTotal,
    filterModel: {
      ...Object.fromEntries(FIELDS.map(field => [field, filter[field]])),
      ...(isCarrier && { createSource: filter.createSource }),
      pageNo: page.currentPage,
      pageSize: page.pageLength,
      orderType,
      orgIdList: chosen ?? (await getAuthorizedOrgIds(funcId, { companyId: String(company ?? '') })),
      quoteDealTimeStart: filter.startCreatedTime || filter.quoteDealTimeStart,
      quoteDealTimeEnd: filter.endCreatedTime || filter.quoteDealTimeEnd,
    },
  })
}
