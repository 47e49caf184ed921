/*
 * Fetches the valid values of a dictionary with their display names, for one code or for several
 * in a single call. The parameters are plain strings, so codes outside `DictCode` compile too.
 */
import { post } from '@/service'

export const DictCode = {
  CUSTOMER_SERVICE_PHONE: 'customer_service_phone',
  PVX_PACK_TYPE: 'pvx_pack_type',
  SHARE_ORICE_ENUM: 'share_price_enum',
  PRICING_UNIT: 'pvx_pricing_unit',
  PLATE_COLOR: 'plate_color',
} as const

export interface DictItem {
  dictValue: string
  valueName: string
  sortNum?: number
}

export const queryValidDictValue = post<{ dictCode: string }, DictItem[]>('public', '/dict/query-valid-value')

/** Several dictionaries at once, by their codes. */
export const queryValidDictValueList = post<{ dictCodeList: string[] }, Record<string, DictItem[]>>(
  'public',
  '/dict/query-valid-value-list',
)
