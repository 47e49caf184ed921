import { post } from '@/service'

export interface DepositOverview {
  totalBalance?: number
  frozen?: number
  balance?: number
  /** "73": frozen. */
  status?: string
}

export const getDepositOverview = post<undefined, DepositOverview | null>(
  'shipper',
  '/earnest/earnest-overview',
)

/** What each role has to deposit, and a picture of the rights that come with it. */
export const listDepositConfigs = post<
  { roleType: '10'; enableStatus: '10' },
  { roleType: number; depositAmount?: number; mobileRightsUrl?: string }[] | null
>('shipper', '/fund-fee-config/fund-deposit-config/list')

/** True when the user needn't be shown the deposit's agreement again. */
export const checkDepositAgreement = post<undefined, boolean>('shipper', '/cust-popup-rec/check-or-create')

/** How much more of the deposit a shipment freezes; with `goodsId`, beyond what that goods source has frozen. */
export const calcFreezeAmount = post<
  { companyId: string; entpType: string; goodsId?: string; pricingTotalQuantity: string; unitPrice: string },
  /** The ratio is in per cent of the freight. */
  { needFreeze?: boolean | string; needFreezeAmount?: number | string; freezeRatio?: number } | null
>('shipper', '/goods/goods-source/calc-freeze-amount')

/** `depositSwitch` 1: once the free publishes are used up, each freezes some of the deposit. */
export const queryRemainingPublishCount = post<
  { companyId: string; entpType: string },
  { depositSwitch?: number | string; remainPublishCount?: number | string } | null
>('shipper', '/goods/goods-source/query-remaining-publish-count')
