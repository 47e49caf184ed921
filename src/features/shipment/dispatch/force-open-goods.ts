import { listCompanyConfigByKeys } from '@/api/account/company-settings'
import type { CodeOf } from '@/configs/codes'
import { InvoiceType, Switch } from '@/configs/trade-codes'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'

export const FORCED_OPEN_TEXT = '您的企业仅支持全平台及委托找车，暂不可修改'

type Invoice = CodeOf<typeof InvoiceType>

/** In this setting '10' and '20' mean the opposite of `InvoiceType`. */
const INVOICE_TYPE_OF_RANGE: Record<string, Invoice> = { '10': InvoiceType.SPECIAL, '20': InvoiceType.NONE }

/** The invoice types with which the company may only entrust its goods, open to the whole platform. */
export async function loadForceOpenGoodsConfig(): Promise<Invoice[]> {
  const { companyModel, tokenInfoModel } = useUserStore()
  const companyId = asText(companyModel?.companyId || tokenInfoModel?.companyId)
  if (!useTokenStore().isLogin || !companyId) return []

  const { model } = await listCompanyConfigByKeys({
    companyId,
    configKeys: ['isForceOpenGoods', 'goodsEffRange'],
  })
  if (!isSameCode(model?.isForceOpenGoods, Switch.ON)) return []
  return asText(model?.goodsEffRange)
    .split(',')
    .flatMap(code => INVOICE_TYPE_OF_RANGE[code.trim()] ?? [])
}
