import { post, type ApiResponse } from '@/service'
import type { PageQuery } from '@/service/paging'
import type { AddressBookEntry } from '../places/addresses'

/** The name under which a company ships goods. */
export interface GoodsName {
  id?: string
  goodsNameId: string
  goodsName: string
  goodsType?: string
  goodsTypeName?: string
  goodsCatelogCode?: string
  packType?: string
  packTypeName?: string
  goodsNameAuditStatus?: string
  /** Of cold-chain goods: a value of the dictionary "temp_ctrl_range". */
  tempCtrlRangeType?: number
}

export const queryAvailableGoodsList = post<
  PageQuery<{ goodsName?: string; exactGoodsName?: string }> & {
    sort: 'ad'
    companyId: string
    companyName?: string
  },
  GoodsName[]
>('shipper', '/goods/goods-name/query-available-Goods-list')

const listPlannedGoods = post<PageQuery<{ goodsName: string }>, GoodsName[]>(
  'shipper',
  '/goods/goods-name/query-transport-plan-Goods-list',
  { urlPrefix: '/pvx-user' },
)

/** The goods of transport plans. The service has a name of its own for their count. */
export async function queryTransportPlanGoodsList(query: PageQuery<{ goodsName: string }>) {
  const answer: ApiResponse<GoodsName[]> & { totalCount?: number } = await listPlannedGoods(query)
  return { ...answer, total: answer.totalCount ?? answer.total }
}

interface GoodsNameForm {
  goodsName: string
  packType: string
  orgId: string
  platformType: '40'
  /** "40" for a name that was missed while publishing, else "30"; null with an edit. */
  sourceEntryType: '30' | '40' | null
  companyId?: string
  companyName?: string
}

export const addGoodsName = post<GoodsNameForm, { goodsNameId?: string }>('shipper', '/goods/goods-name/add')

/** Takes the stored record with the form's fields over it. */
export const editGoodsName = post<GoodsName & GoodsNameForm, { goodsNameId?: string }>(
  'shipper',
  '/goods/goods-name/edit',
)

export const removeGoodsNameRelation = post<{ goodsNameId: string; goodsNameRelationId: string }, unknown>(
  'shipper',
  '/goods/goods-name/remove-relation',
)

/** A name that the company has taken over. */
export interface CommonGoodsName extends GoodsName {
  goodsNameRelationId: string
  /** "0" in review, "1" refused, "2" in use, "3" out of use. */
  status?: string
  orgId?: string
  orgName?: string
  orgShortName?: string
  manageOrgName?: string
}

/** The goods that the company ships often. */
export const queryMyGoodsNames = post<
  { page: number; pageSize: number; companyId: string; companyName?: string; goodsName: string },
  CommonGoodsName[]
>('shipper', '/goods/goods-name/query-my-goods-name')

export interface GoodsCategory {
  goodsCatelogCode: string
  goodsCatelogName: string
  children?: GoodsCategory[]
}

export const queryEnabledGoodsCategories = post<{ platformCode: '40'; level: 2 }, GoodsCategory[]>(
  'shipper',
  '/goods-category/query-enabled-by-platform',
)

/** A name of the company's own for a shipment. */
export interface GoodsAlias {
  id: string
  alias: string
}

export const queryGoodsAliasList = post<PageQuery<{ alias: string }>, GoodsAlias[]>(
  'shipper',
  '/goods/goods-alias/query',
)

/** A line of the address book, whose name serves as an alias. */
export type AliasLine = AddressBookEntry & { recvLocInstId?: string; recvLocInstName?: string }

export const queryGoodsAliasAndLineList = post<
  { keyword: string },
  { aliasList?: GoodsAlias[]; lineList?: AliasLine[] }
>('shipper', '/goods-alias/query-alias-and-line', { urlPrefix: '/pvx-user' })

export const createGoodsAlias = post<{ alias: string }, unknown>('shipper', '/goods/goods-alias/create')
export const deleteGoodsAlias = post<{ id: string }, unknown>('shipper', '/goods/goods-alias/delete')
