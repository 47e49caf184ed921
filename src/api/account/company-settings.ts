import { post, type Operation } from '@/service'
import { asText } from '@/utils/text'

/** Without a company nothing is sent, and the answer has no model. */
const forCompany =
  <Query extends { companyId?: string }, Model>(ask: Operation<Query, Model>) =>
  async (...args: Parameters<typeof ask>): Promise<{ model: Model | undefined }> =>
    asText(args[0]?.companyId) ? ask(...args) : { model: undefined }

/** Settings of a company, keyed by their names. */
export const listCompanyConfigByKeys = post<
  { companyId: string; configKeys: string[] },
  Record<string, string | undefined>
>('shipper', '/company/list-by-companyId-and-configKeys', { urlPrefix: '/pvx-user' })

export const getCompanyConfig = post<{ field: string }, { value?: string }>(
  'shipper',
  '/company/get-company-config',
)

/** A choice that the user has saved, for example "SETTLEMENT_PERIOD". */
export interface UserSetting {
  cfgItemCode: string
  cfgItemValue: string
  /** Missing until it has been saved once. */
  id?: string
}

export const queryLgcUserCfgList = post<{ cfgItemCodeList?: string[] } | undefined, UserSetting[]>(
  'shipper',
  '/goods/lgc-user-cfg/query-list',
)

export const batchSaveOrUpdateLgcUserCfg = post<{ cfgData: UserSetting[] }, unknown>(
  'shipper',
  '/goods/lgc-user-cfg/batch-save-or-update',
)

/** The values that the company allows for a setting. */
export const queryLgcUserCfg4plList = post<{ cfgItemCode: string }, { cfgItemValues?: string[] }>(
  'shipper',
  '/company-config/get-company-config-and-Dict',
)

/** `value` joins codes of the dictionary "pvx_auto_round_type" with ","; empty when all are allowed. */
export const getCompanyZeroRoundingMethodAPI = post<undefined, { value?: string }>(
  'shipper',
  '/company/get-company-zero-rounding-method',
)

/** Whether the company is on the white list of the new publishing form. */
export const getWlistStatus = post<{ companyId: string; clientType: string }, { inWlist?: boolean | 'true' }>(
  'shipper',
  '/consignor-optimize-special-wlist/check-in-wlist',
)

export interface CompanyProfile {
  socialCreditCode?: string
  businessContactPhone?: string
  /** "0" up, "1" down, any other half up. */
  roundingMode?: string
}

export const getEnterpriseData = forCompany(
  post<{ companyId?: string }, CompanyProfile>('shipper', '/company/get-company-info-by-id'),
)

export interface CompanyLabel {
  labelType?: string
  /** `CarryCooperatorType` */
  carryCooperatorType?: string
  carryCooperatoryTypeList?: string[]
}

export const queryCompanyLabelByType = forCompany(
  post<{ companyId?: string; labelType: '30' }, CompanyLabel>(
    'shipper',
    '/company-label-info/query-company-label-by-type',
  ),
)
