import { fundFeeConfigList, type FeeConfig } from '@/api/payments/payments'
import { ServiceTypeEnum } from '@/configs/app-constants'
import { FeeBizType } from '@/configs/goods-enums'
import { useTokenStore } from '@/store/token'

/** What the platform takes for finding drivers; null for a visitor, and when it can't be told. */
export async function fetchEntrustFeeConfig(): Promise<FeeConfig | null> {
  if (!useTokenStore().isLogin) return null
  const query = { feeType: ServiceTypeEnum.CONSIGNMENT_FEE, bizType: FeeBizType.DRIVER_GOODS }
  const answer = await fundFeeConfigList(query).catch(() => null)
  return answer?.model?.[0] ?? null
}
