import { post } from '@/service'

export interface DescribedDictItem {
  dictValue: string
  valueName: string
  dictDesc?: string
  /** "1", or missing: it may be chosen. */
  enableFlag?: string | number
  sortNum?: number | string
}

/** Several dictionaries by their codes, with what is switched off in them. */
export const queryDictValueList = post<
  { dictCodeList: string[] },
  Record<string, DescribedDictItem[] | undefined> | null
>('public', '/dict/query-value-list')

interface CustomConfigKey {
  companyId: string
  type: 'business_identity'
}

/** `content` is JSON. */
export const getCompanyCustomConfig = post<CustomConfigKey, { id?: string; content?: string } | null>(
  'shipper',
  '/company/get-custom-cfg-by-company-id',
)

/** Without an id a new one is stored, whose id is the answer. */
export const saveCompanyCustomConfig = post<
  CustomConfigKey & { id?: string; content: string },
  string | null
>('shipper', '/company/save-company-custom-cfg', { refusalText: '保存失败，请稍后重试' })
