/*
 * Looks up the addresses of a company's earlier goods sources by its `companyId`; any field of an
 * address may be missing.
 */
import { post } from '@/service'

export interface EarlierAddress {
  addrShortName?: string
  addrDetail?: string
  sendLat?: string
  sendLnt?: string
  addrProvince?: string
  addrCity?: string
  addrArea?: string
  addrStreet?: string
  provinceName?: string
  cityName?: string
  addrAreaName?: string
  addrStreetName?: string
}

export const queryGoodsHistoryAddress = post<{ companyId: string }, EarlierAddress[]>(
  'shipper',
  '/goods/goods-source/query-goods-history-address',
)
