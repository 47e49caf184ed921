// With an invoice the money goes to the platform's main body, which pays the driver.
import { Big } from 'big.js'
import { payMoney } from '@/api/payments/payments'
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { queryRiskCalculate, RISK_BUSS_SCENE } from '@/api/waybills/waybill-risks'
import { openCashier } from '@/features/h5/cashier'
import { useGlobalMessageStore } from '@/store/global-message'
import { decimalOf, numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { LOADING, type ActedWaybill, type WaybillStep } from '../step'

const RISK_PASSED = '100'

/** In yuan; the rate in per cent. The driver's and the retained freight make `freightAmount`. */
export interface PayFreightOnlineData {
  payDriverFreight: number
  networkMainBodyName: string
  retainFreight: number
  taxRate?: number
  freightAmount: number
  platformSubsidy: number
  /** What is paid along with the freight: the guarantee of the cargo. */
  otherFees: number
  actualPayment: number
}

type Sums = Pick<
  PreReviewWaybill,
  'freightAmount' | 'retainFreight' | 'actualPayment' | 'taxRate' | 'networkMainBodyName'
>

/** Nothing where the platform hasn't said what is to be paid. The lines add up to that. */
export function amountsOfRow(row: Sums): PayFreightOnlineData | undefined {
  const [forDriver, paid] = [row.freightAmount, row.actualPayment].map(decimalOf)
  if (!forDriver || !paid) return undefined
  const retained = decimalOf(row.retainFreight) ?? Big(Math.max(0, paid.minus(forDriver).toNumber()))
  const freight = forDriver.plus(retained)
  return {
    payDriverFreight: forDriver.toNumber(),
    networkMainBodyName: asText(row.networkMainBodyName),
    retainFreight: retained.toNumber(),
    taxRate: numberOf(row.taxRate),
    freightAmount: freight.toNumber(),
    platformSubsidy: Math.max(0, freight.minus(paid).toNumber()),
    otherFees: Math.max(0, paid.minus(freight).toNumber()),
    actualPayment: paid.toNumber(),
  }
}

/** The same from a detail. Its `freightActualAmount` is no help: that lacks the price difference. */
export const amountsOfDetail = (waybill: ActedWaybill) =>
  amountsOfRow({
    freightAmount: waybill.freightAmount,
    actualPayment: waybill.inctaxFreightAmount,
    taxRate: waybill.taxRate,
    networkMainBodyName: waybill.networkMainBodyName || waybill.accountInfoDTO?.networkMainBodyName,
  })

/** The platform is sent the driver's freight. It adds what else is to be paid. */
export async function payNetworkFreight(step: WaybillStep, { payDriverFreight }: PayFreightOnlineData) {
  const { waybillId } = step.waybill
  const asked = { bizId: waybillId, bussSceneType: RISK_BUSS_SCENE.DEFAULT }
  const risk = await step.wait(queryRiskCalculate(asked), LOADING)
  if (!isSameCode(risk.model?.allowPass, RISK_PASSED))
    return useGlobalMessageStore().notify({
      title: '',
      msg: '当前已选运单已触发风控，不可继续提交，请调整选择范围后重试',
      confirmButtonText: '我知道了',
    })

  const order = { bizCode: waybillId, bizType: 40, uCode: 100, payMode: 10 } as const
  const amounts = { payableAmount: payDriverFreight, payAmount: payDriverFreight }
  const { model } = await step.send(
    () => payMoney({ ...order, ...amounts }, { refusalText: '支付失败' }),
    LOADING,
  )
  if (step.isOnPage()) await openCashier(model, { webView: '/subs/online-waybill/web-view/index' })
}
