// With an invoice the money goes to the platform's main body, which pays the driver.
import { Big } from 'big.js'
import { payMoney } from '@/api/payments/payments'
import { queryRiskCalculate } from '@/api/waybills/waybill-risks'
import { whileLoading } from '@/async/while-loading'
import { openCashier } from '@/features/h5/cashier'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { asText, isSameCode } from '@/utils/text'
import type { ActedWaybill, Step } from '../step'

const RISK_PASSED = '100'

/** In yuan; the rate in per cent. */
export interface PayFreightOnlineData {
  payDriverFreight: number
  networkMainBodyName: string
  retainFreight: number
  taxRate: number
  freightAmount: number
  platformSubsidy: number
  actualPayment: number
}

/** Nothing where the platform hasn't said what is to be paid. */
export function readOnlineData(waybill: ActedWaybill): PayFreightOnlineData | undefined {
  const { freightAmount: forDriver, freightActualAmount: actualPayment } = waybill
  if (!asText(forDriver) || !asText(actualPayment)) return undefined
  const freightAmount = Number(waybill.inctaxFreightAmount ?? forDriver)
  return {
    payDriverFreight: Number(forDriver),
    networkMainBodyName: asText(waybill.networkMainBodyName || waybill.accountInfoDTO?.networkMainBodyName),
    retainFreight: Big(freightAmount).minus(Number(forDriver)).toNumber(),
    taxRate: waybill.taxRate ?? 0,
    freightAmount,
    platformSubsidy: waybill.freightDiscountAmount ?? 0,
    actualPayment: Number(actualPayment),
  }
}

export async function payNetworkFreight(
  { waybill, isOnPage }: Step,
  confirm: (amounts: PayFreightOnlineData) => Promise<true | undefined>,
) {
  const amounts = readOnlineData(waybill)
  if (!amounts) return toast.show('获取运单信息失败')
  if (!(await confirm(amounts))) return

  const { waybillId } = waybill
  const risk = await whileLoading(
    '加载中...',
    queryRiskCalculate({ bizId: waybillId, bussSceneType: 'B7000' }),
  )
  if (!isOnPage()) return
  if (!risk.succeed) return toast.error(risk.message || '操作失败，请重试')
  if (!isSameCode(risk.model?.allowPass, RISK_PASSED))
    return useGlobalMessageStore().notify({
      title: '',
      msg: '当前已选运单已触发风控，不可继续提交，请调整选择范围后重试',
      confirmButtonText: '我知道了',
    })

  const order = payMoney({
    bizCode: waybillId,
    bizType: 40,
    uCode: 100,
    payMode: 10,
    payableAmount: amounts.freightAmount,
    payAmount: amounts.actualPayment,
  })
  const { succeed, model } = await whileLoading('加载中...', order)
  if (!succeed) toast.show('支付失败')
  else if (isOnPage()) await openCashier(model, { webView: '/subs/online-waybill/web-view/index' })
}
