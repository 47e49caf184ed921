import { queryLatestStatus } from '@/api/account/account-status'
import { closeUnifiedOrder } from '@/api/payments/payments'
import type { PreReviewWaybill } from '@/api/waybills/settlement-checks'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { InvoiceType } from '@/configs/trade-codes'
import { toast } from '@/kit/toast'
import { isRefusal, ServiceFailure } from '@/service'
import { useUserStore } from '@/store/user'
import { numberOf } from '@/utils/figures'
import { pick } from '@/utils/records'
import { asText, isSameCode } from '@/utils/text'
import { PaymentMethod } from '../model/codes'
import { isHiddenFromDriver, isSpecialInvoiceWaybill } from '../model/kinds'
import { getInvoiceType } from '../model/readers'
import { isFreightDue } from '../model/rules'
import { LOADING, type ActedWaybill, type WaybillStep } from '../step'
import {
  amountsOfDetail,
  amountsOfRow,
  payNetworkFreight,
  type PayFreightOnlineData,
} from './network-freight'
import { methodName, payOffline, payOnline, type Method, type PaymentChoice } from './pay-driver'

const NO_AMOUNT = '获取运单信息失败'

/** What the sheet shows and offers. */
export interface Bill {
  waybillId: string
  amount: number
  methods: Method[]
  /** The one that it opens on. */
  method: Method
  takesVouchers: boolean
  onSwitch: () => void
}

interface Questions {
  payment: { ask: (bill: Bill) => Promise<PaymentChoice | undefined> }
  networkPayment: { ask: (amounts: PayFreightOnlineData) => Promise<true | undefined> }
}

/** Such a small shipper has no wallet. When the platform can't be asked, they are taken for one who has. */
async function isOfflineOnlyAccount() {
  const { userModel, companyModel } = useUserStore()
  const userBaseId = asText(userModel?.userBaseId)
  const companyId = asText(companyModel?.companyId)
  if (!userBaseId || !companyId) return false
  const status = (await queryLatestStatus({ userBaseId, companyId }).catch(() => undefined))?.model
  return (
    isSameCode(status?.companyType, CompanyType.SMALL_SHIPPER) &&
    isSameCode(status?.carryCooperatorType, CarryCooperatorType.SMALL_SHIPPER)
  )
}

export function offeredMethods(
  waybill: ActedWaybill,
  isOfflineAccount: boolean,
): Pick<Bill, 'methods' | 'method'> {
  const { ONLINE, OFFLINE } = PaymentMethod
  if (isOfflineAccount || isHiddenFromDriver(waybill)) return { methods: [OFFLINE], method: OFFLINE }
  return {
    methods: [ONLINE, OFFLINE],
    method: isSameCode(waybill.freightPaymentMethod, OFFLINE) ? OFFLINE : ONLINE,
  }
}

/** Closes an earlier cashier order, or it could be paid as well. The platform refuses if there is none. */
const closeEarlierCashiers = ({ waybill }: WaybillStep) =>
  closeUnifiedOrder({ bizOrderNo: waybill.waybillId, bizType: 40 }, { timeout: 10_000 }).catch(failure => {
    // Without an answer it may still be closed later, together with the new payment: so paying stops here.
    if (!isRefusal(failure)) throw new ServiceFailure('unknown', '暂时无法支付运费，请重试')
  })

async function payMainBody(step: WaybillStep, { networkPayment }: Questions, amounts?: PayFreightOnlineData) {
  if (!amounts) return toast.show(NO_AMOUNT)
  await step.wait(closeEarlierCashiers(step), LOADING)
  await step.ask(networkPayment.ask(amounts))
  await payNetworkFreight(step, amounts)
}

async function payDriver(step: WaybillStep, { payment }: Questions) {
  const { waybill, track } = step
  const amount = numberOf(waybill.freightAmount)
  if (amount === undefined) return toast.show(NO_AMOUNT)
  const [isOfflineAccount] = await step.wait(
    Promise.all([isOfflineOnlyAccount(), closeEarlierCashiers(step)]),
    LOADING,
  )

  const figures = (method: Method) => ({
    payment_method: methodName(method),
    payable_amount: asText(amount),
    paid_amount: asText(amount),
  })
  const offer = offeredMethods(waybill, isOfflineAccount)
  const takesVouchers = getInvoiceType(waybill) === InvoiceType.NONE
  if (takesVouchers) track('cargo_pv_pay_freight_popup', figures(offer.method))
  const onSwitch = () => track('cargo_btn_pay_freight_switch_paytype')
  const choice = await step.ask(
    payment.ask({ waybillId: waybill.waybillId, amount, ...offer, takesVouchers, onSwitch }),
  )

  track('cargo_btn_submit_pay_freight', {
    ...figures(choice.method),
    deduction_amount: '0',
    is_upload_payment_voucher: choice.vouchers.length ? '1' : '0',
  })
  await (choice.method === PaymentMethod.ONLINE ? payOnline : payOffline)(step, choice)
}

/** Pays what the platform asks now, which may not be what the page still shows. Without a waybill nothing is due. */
async function payDue(
  tapped: WaybillStep,
  questions: Questions,
  waybill: ActedWaybill | false | undefined,
  amounts?: PayFreightOnlineData,
) {
  if (!waybill) {
    toast.show('运单状态已变更，当前不可支付')
    return tapped.done()
  }
  if (waybill.freightAmount !== tapped.waybill.freightAmount) void tapped.done()
  const step = { ...tapped, waybill }
  await (isSpecialInvoiceWaybill(waybill)
    ? payMainBody(step, questions, amounts)
    : payDriver(step, questions))
}

export async function payFreight(tapped: WaybillStep, questions: Questions) {
  tapped.track('cargo_btn_pay_freight')
  const { model } = await tapped.wait(
    queryShipperWaybillDetail({ waybillId: tapped.waybill.waybillId }),
    LOADING,
  )
  // Amounts that the platform no longer names must not be taken from the page.
  const waybill = { ...tapped.waybill, ...model, ...pick(model, 'freightAmount', 'inctaxFreightAmount') }
  await payDue(tapped, questions, isFreightDue(waybill) && waybill, amountsOfDetail(waybill))
}

/** What a payment needs to know of a row of the review's list. */
export const asPaidWaybill = (row: PreReviewWaybill): ActedWaybill => ({
  waybillId: row.waybillId,
  waybillStatus: row.waybillStatus,
  invoiceType: row.invoiceableFlag,
  freightAmount: row.freightAmount,
  freightPaymentMethod: row.freightPaymentMethod,
})

export async function payReviewedFreight(
  tapped: WaybillStep,
  questions: Questions,
  asked: Promise<PreReviewWaybill | undefined>,
) {
  const row = await tapped.wait(asked, LOADING)
  await payDue(tapped, questions, row && asPaidWaybill(row), row && amountsOfRow(row))
}
