import { listCompanyConfigByKeys } from '@/api/account/company-settings'
import type { SettlementInfo } from '@/api/shipment/shipment-types'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'

export const FORCED_OPEN_TEXT = '您的企业仅支持全平台及委托找车，暂不可修改'

type InvoiceType = SettlementInfo['invoiceType']

/** The setting counts the other way round. */
const INVOICE_TYPE_OF_RANGE: Record<string, InvoiceType> = { '10': 20, '20': 10 }

/** The invoice types with which the company may only entrust its goods, open to the whole platform. */
export async function loadForceOpenGoodsConfig(): Promise<InvoiceType[]> {
  const { companyModel, tokenInfoModel } = useUserStore()
  const companyId = asText(companyModel?.companyId || tokenInfoModel?.companyId)
  if (!useTokenStore().isLogin || !companyId) return []

  const { model } = await listCompanyConfigByKeys({
    companyId,
    configKeys: ['isForceOpenGoods', 'goodsEffRange'],
  })
  if (!isSameCode(model?.isForceOpenGoods, '1')) return []
  return asText(model?.goodsEffRange)
    .split(',')
    .flatMap(code => INVOICE_TYPE_OF_RANGE[code.trim()] ?? [])
}
