import { post } from '@/service'
import { answersInData } from '@/service/data-answers'

export interface WalletModel {
  balance: string
  bankNum: number | string
  couponNum: number | string
}

export const getWalletOverview = post<undefined, WalletModel>('shipper', '/wallet/account-overview')

/** The freight wallet; the first row counts. */
export const getAccountAmounts = answersInData(
  post<
    { companyCode: string; operatorId: string; operatorAccount?: string; operatorName?: string },
    { usableAmount?: number }[]
  >('logistics', '/account/v1/accountAmount/getAccountAmounts'),
)

/** Each field comes in camel case or in snake case. */
interface RelationTags {
  accountAuthTag?: number | string
  account_auth_tag?: number | string
  enterpriseAuthTag?: number | string
  enterprise_auth_tag?: number | string
  realNameTag?: number | string
  real_name_tag?: number | string
}

/** How far the wallet is open. */
export const checkAccountRelationStatus = answersInData(
  post<{ statusTag: '10' | '20' }, RelationTags | null>('shipper', '/account/relation-status-check'),
)

export const toAccountRelationTags = (tags: RelationTags | null | undefined) => ({
  accountAuthTag: String(tags?.accountAuthTag ?? tags?.account_auth_tag ?? ''),
  enterpriseAuthTag: String(tags?.enterpriseAuthTag ?? tags?.enterprise_auth_tag ?? ''),
  realNameTag: String(tags?.realNameTag ?? tags?.real_name_tag ?? ''),
})

/** The same as texts, for the login or for the campaign's personal account. */
export const queryWalletRelationTags = async (options: { useRecruitPersonalToken?: boolean } = {}) =>
  toAccountRelationTags((await checkAccountRelationStatus({ statusTag: '10' }, options)).model)
