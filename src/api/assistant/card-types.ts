// What the cards of a reply hold. A list's or a draft's is in `data.result`, the others' in `data` itself.

export type LinkKind = 'Detail' | 'GoodsList' | 'OrderList' | 'WaybillList' | 'Location'

/** A page of the app, or a web address. A record has other links for other clients, which mean nothing here. */
export type RecordLinks = Partial<Record<`app${LinkKind}Url`, string>>

// prettier-ignore
type RecordField =
  | 'goodsId' | 'goodsCode' | 'orderId' | 'waybillId'
  | 'status' | 'statusName' | 'statusCode' | 'lifecycleTab' | 'riskLevel' | 'riskLevelName'
  | 'origin' | 'destination' | 'loadAddress' | 'unloadAddress'
  | 'cargoName' | 'goodsName' | 'quantityDisplay' | 'dealQuantity' | 'weightDisplay'
  | 'unitPrice' | 'freightDisplay' | 'counterpartyName'
  | 'createdAt' | 'dealAt' | 'acceptedAt' | 'loadTime' | 'unloadTime'
  | 'plateNo' | 'vehicleSpec' | 'driverName' | 'driverPhone'

/** A goods source, an order or a waybill, in words that are ready to be shown. */
export type ListRecord = RecordLinks & Partial<Record<RecordField, string>>

export interface StatusCount {
  statusCode?: string
  status?: string
  label?: string
  count?: number
}

/** The query behind a list. It comes back with the result, and is sent again whole to get another page. */
export interface ListQuery {
  page?: number
  pageSize?: number
  range?: { startAt?: string; endAt?: string }
  lifecycleTab?: string
  goodsStatus?: string[]
  orderStatusList?: string[]
  waybillStatusList?: string[]
}

export interface ListResult extends ListQuery {
  items?: ListRecord[]
  totalCount?: number
  hasMore?: boolean
  truncated?: boolean
  statusSummary?: StatusCount[]
  dataSource?: string
}

export interface RecognizedEntities {
  displayText?: string
  editable?: boolean
  recognitionId?: string
}

export interface InvoiceDraft {
  waybillIds?: string[]
  handoff?: { pageCode?: string; label?: string }
}

export interface VehiclePreview {
  id?: string
  /** "not_departed", "loaded", "in_transit" or "completed". */
  status?: string
  plateNo?: string
  driverName?: string
  alertText?: string
}

export interface QuerySummary {
  summaryText?: string
  statusCounts?: StatusCount[]
  vehiclesPreview?: VehiclePreview[]
  hasMore?: boolean
}

export interface NavGroup {
  code?: string
  label?: string
  count?: number
  page?: string
}

export interface NavGroups {
  text?: string
  sceneCode?: string
  groups?: NavGroup[]
}
