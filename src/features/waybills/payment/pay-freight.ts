import { queryLatestStatus } from '@/api/account/account-status'
import { closeUnifiedOrder } from '@/api/payments/payments'
import { queryShipperWaybillDetail } from '@/api/waybills/waybills'
import { whileLoading } from '@/async/while-loading'
import { CarryCooperatorType, CompanyType } from '@/configs/business-enums'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { asText, isSameCode } from '@/utils/text'
import { INVOICE_TYPE_NONE } from '../model/codes'
import { isSpecialInvoiceWaybill } from '../model/kinds'
import { getInvoiceType } from '../model/readers'
import { isFreightDue } from '../model/rules'
import type { ActedWaybill, Step } from '../step'
import { payNetworkFreight, type PayFreightOnlineData } from './network-freight'
import { METHOD_NAMES, PaymentMethod, payOffline, payOnline, type Voucher } from './pay-driver'

const HIDDEN_FROM_DRIVER = 20

/** What the sheet shows and offers. */
export interface Bill {
  waybillId: string
  amount?: number
  methods: PaymentMethod[]
  /** The one that it opens on. */
  method: PaymentMethod
  takesVouchers: boolean
  onSwitch: () => void
}

export interface PaymentChoice {
  method: PaymentMethod
  vouchers: Voucher[]
}

/** Such a small shipper has no wallet. When the platform can't be asked, he is taken for one who has. */
async function isOfflineOnlyAccount() {
  const { userModel, companyModel } = useUserStore()
  const [userBaseId, companyId] = [asText(userModel?.userBaseId), asText(companyModel?.companyId)]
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
  if (isOfflineAccount || isSameCode(waybill.visType, HIDDEN_FROM_DRIVER))
    return { methods: [OFFLINE], method: OFFLINE }
  return {
    methods: [ONLINE, OFFLINE],
    method: isSameCode(waybill.freightPaymentMethod, OFFLINE) ? OFFLINE : ONLINE,
  }
}

/** Pays what the platform asks now, which may not be what the page still shows. */
export async function payFreight(
  tapped: Step,
  askHow: (bill: Bill) => Promise<PaymentChoice | undefined>,
  confirmNetworkFreight: (amounts: PayFreightOnlineData) => Promise<true | undefined>,
) {
  const { track, changed, isOnPage } = tapped
  const { waybillId } = tapped.waybill
  track('cargo_btn_pay_freight')
  const [detail, isOfflineAccount] = await whileLoading(
    '加载中...',
    Promise.all([queryShipperWaybillDetail({ waybillId }), isOfflineOnlyAccount()]),
  )
  if (!isOnPage()) return
  const waybill = { ...tapped.waybill, ...detail.model }
  if (!isFreightDue(waybill)) {
    toast.show('运单状态已变更，当前不可支付')
    return changed()
  }
  const step = { ...tapped, waybill }
  if (waybill.freightAmount !== tapped.waybill.freightAmount) void changed()
  // An earlier visit to the cashier must not be paid as well.
  closeUnifiedOrder({ bizOrderNo: waybillId, bizType: 40 }).catch(() => {})
  if (isSpecialInvoiceWaybill(waybill)) return payNetworkFreight(step, confirmNetworkFreight)

  const amount = waybill.freightAmount
  const figures = (method: PaymentMethod) => ({
    payment_method: METHOD_NAMES[method],
    payable_amount: asText(amount),
    paid_amount: asText(amount),
  })
  const offer = offeredMethods(waybill, isOfflineAccount)
  const takesVouchers = getInvoiceType(waybill) === INVOICE_TYPE_NONE
  if (takesVouchers) track('cargo_pv_pay_freight_popup', figures(offer.method))
  const onSwitch = () => track('cargo_btn_pay_freight_switch_paytype')
  const choice = await askHow({ waybillId, amount, ...offer, takesVouchers, onSwitch })
  if (!choice) return

  const { method, vouchers } = choice
  track('cargo_btn_submit_pay_freight', {
    ...figures(method),
    deduction_amount: '0',
    is_upload_payment_voucher: vouchers.length ? '1' : '0',
  })
  await (method === PaymentMethod.ONLINE ? payOnline : payOffline)(step, vouchers)
}
