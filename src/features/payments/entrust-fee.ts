import { fundFeeConfigList, type FeeConfig } from '@/api/payments/payments'
import { ServiceTypeEnum } from '@/configs/app-constants'
import { FeeBizType } from '@/configs/goods-enums'
import { PricingUnit } from '@/configs/trade-codes'
import { useTokenStore } from '@/store/token'

/** What the platform takes for finding drivers; null for a visitor, and where it names nothing. */
export async function loadEntrustFeeConfig(): Promise<FeeConfig | null> {
  if (!useTokenStore().isLogin) return null
  const query = { feeType: ServiceTypeEnum.CONSIGNMENT_FEE, bizType: FeeBizType.DRIVER_GOODS }
  return (await fundFeeConfigList(query, { refusalText: '获取委托金配置失败' })).model?.[0] ?? null
}

/** For those who can do without it: null, too, when it can't be told. */
export const fetchEntrustFeeConfig = () => loadEntrustFeeConfig().catch(() => null)

const PRICED_UNITS: string[] = [PricingUnit.TONNE, PricingUnit.VEHICLE, PricingUnit.CUBIC_METRE]
const unitName = (unitType = '') =>
  PRICED_UNITS.includes(String(unitType)) ? PricingUnit.wordOf(unitType) : '次'

/** The price of a single use, and those of the packages if there are any. */
export function entrustPriceLines({ unitPrice = 0, unitType, detailList }: FeeConfig) {
  const packages = detailList?.map(pack => `${pack.totalPrice}元/${pack.quantity}${unitName(pack.unitType)}`)
  return [
    `单次：${unitPrice}元/${unitName(unitType)}`,
    ...(packages?.length ? [`包模式：${packages.join('；')}`] : []),
  ]
}
