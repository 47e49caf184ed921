// The publish form, and the pages that edit a part of its draft.
import type { CapacityType, PublishTemplateType } from '@/api/shipment/shipment-types'
import type { Side } from '@/features/places/address/address'
import type { BookQuery } from '@/features/places/pages'
import { pageLink } from '@/hooks/page-link'
import type { EntryType } from './form/entry'

/** Which form a page serves: the publish page, the simple home, or the classic home with its full form. */
export type PublishScene = 'professional' | 'simple' | 'classic'

export interface SceneQuery {
  publishScene?: PublishScene
}

export interface PublishQuery {
  type?: EntryType
  goodsId?: string
  tmplType?: PublishTemplateType
  /** The template of the goods source is hidden, and the user goes on with `tmplType`. */
  ignoreTmpl?: 1
}

export const publishPage = pageLink<PublishQuery>('/subs/shipment/publish-v2/index')
export const oldPublishPage = pageLink<Pick<PublishQuery, 'type' | 'goodsId'>>('/subs/home/shipment/index')
export const preferencePage = pageLink<{ lockBulkTmpl?: 1 }>('/subs/shipment/preference/index')

export interface PlaceQuery extends SceneQuery {
  type: Side
  from?: 'tmsWaybill'
  isNeedContact?: true
  /** Of a waybill: the JSON of `AskedPlace`. */
  asked?: string
}

/** One place, with its contact and its times. */
export const placePage = pageLink<PlaceQuery>('/subs/shipment/address/index')
export const classicPlacePage = pageLink<PlaceQuery>('/subs/home/upload-address/index')
export const classicBookPage = pageLink<BookQuery & { addressType?: string }>('/subs/home/address-list/index')

// The road from a form to its goods: their name, their figures, their vehicles.
export const goodsNamesPage = pageLink<SceneQuery & { from?: string }>('/subs/home/goods-list/index')
/** `goods` is the JSON of `HandedGoods`. */
export const goodsInfoPage = pageLink<SceneQuery & { goods?: string }>('/subs/shipment/goods-info/index')
export const classicGoodsPage = pageLink<SceneQuery & { goods?: string }>('/subs/home/goods-info/index')
/** `query` is the JSON of `{ from, pageFrom }`. */
export const vehicleModelPage = pageLink<SceneQuery & { query?: string }>(
  '/subs/shipment/select-vehicle-model/index',
)
export const classicVehiclePage = pageLink<SceneQuery & { query?: string }>(
  '/subs/home/select-vehicle-model/index',
)

export const goodsCodePage = pageLink<SceneQuery & { goodsQrCode?: string }>('/subs/home/good-code/index')

interface RemarkQuery extends SceneQuery {
  /** The remark as JSON. */
  remarkData: string
  publishMainBodyType: CapacityType
}

export const remarkPage = pageLink<RemarkQuery>('/subs/home/remark-page/index')

interface BindDriverQuery extends SceneQuery {
  /** "create" chooses for the draft. */
  mode?: string
  goodsId?: string
  subOrderId?: string
  invoiceType?: number | string
}

export const bindDriverPage = pageLink<BindDriverQuery>('/subs/home/bind-driver/index')
export const splitPaymentPage = pageLink<SceneQuery>('/subs/home/payment-config/index')
export const assignCarrierPage = pageLink<SceneQuery>('/subs/home/assign-carrier/index')
export const carrierRequirementPage = pageLink<SceneQuery>('/subs/home/carrier-other-info/index')
