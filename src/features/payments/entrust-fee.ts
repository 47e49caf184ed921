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

const UNIT_NAMES: Record<string, string> = { '10': '吨', '30': '车', '40': '方' }
const unitName = (unitType = '') => UNIT_NAMES[unitType] ?? '次'

/** The price of a single use, and those of the packages if there are any. */
export function entrustPriceLines({ unitPrice = 0, unitType, detailList }: FeeConfig) {
  const packages = detailList?.map(pack => `${pack.totalPrice}元/${pack.quantity}${unitName(pack.unitType)}`)
  return [
    `单次：${unitPrice}元/${unitName(unitType)}`,
    ...(packages?.length ? [`包模式：${packages.join('；')}`] : []),
  ]
}
