import { pageLink } from '@/hooks/page-link'
import type { Side } from './address/address'

/** Without a `type` the book is looked after; with one, its opener waits for a choice. */
export interface BookQuery {
  type?: Side | 'receipt'
  /** The opener is the editor of a line. */
  page?: 'way'
  multiStop?: 1
  hideRoute?: 1
  from?: 'tmsWaybill'
  publishScene?: 'professional' | 'simple' | 'classic'
}

export const addressBookPage = pageLink<BookQuery>('/subs/user/address-book/index')
export const commonAddressPage = pageLink<BookQuery>('/subs/user/common-address/index')

/** Records travel as JSON: a stored entry in `query`, the end of a line in `data`. */
export interface PlaceEditorQuery {
  query?: string
  /** Nothing is stored: the opener gets the address. */
  type?: Side
  data?: string
  editWay?: 1
  multiStop?: 1
  hideAddUnit?: 1
  from?: 'receiptAddress'
  lineAddressType?: string
}

export const placeEditorPages = {
  address: pageLink<PlaceEditorQuery>('/subs/user/address-book/add-address/index'),
  receipt: pageLink<PlaceEditorQuery>('/subs/user/address-book/add-receipt-address/index'),
  classic: pageLink<PlaceEditorQuery>('/subs/user/add-address/index'),
}

interface LineEditorQuery {
  /** A stored line with two ends, as JSON. */
  query?: string
  multiLineId?: string
  orgId?: string
  orgName?: string
  shippingOnly?: 1
}

export const lineEditorPage = pageLink<LineEditorQuery>('/subs/user/address-book/add-way/index')
export const classicLineEditorPage = pageLink<Pick<LineEditorQuery, 'query'>>('/subs/user/add-way/index')

interface StopsQuery {
  lineId: string
  orgId?: string
}

export const lineFencePage = pageLink<StopsQuery>('/subs/user/address-book/line-fence/index')
export const linePreviewPage = pageLink<StopsQuery>('/subs/user/address-book/line-preview/index')

export const addressPreviewPage = pageLink<{ data: string }>('/subs/common/preview-address/index')
export const routePreviewPage = pageLink<{ data: string }>('/subs/common/preview-route/index')

interface MapQuery extends Partial<Record<`${'province' | 'city' | 'area'}${'Name' | 'Code'}`, string>> {
  pageType?: string
  name?: string
  location?: string
  addressKeyword?: string
  isNewPage?: 1
  isAllRegion?: 1
  nationwideSearch?: 1
}

export const mapSelectPage = pageLink<MapQuery>('/subs/user/map-select/index')

export const contactsPage = pageLink<{ mode?: 'select'; source?: 'reportContactPhone'; tag?: number }>(
  '/subs/user/tel-dict/index',
)
export const contactEditorPage = pageLink<{ query?: string }>('/subs/user/tel-dict/add/index')

export const unitsPage = pageLink<{ mode?: 'select'; hideAdd?: 1 }>('/subs/user/recv-send-loc-inst/index')
export const unitEditorPage = pageLink<{ query?: string }>('/subs/user/recv-send-loc-inst/add/index')
