// A freight that is paid in two parts: one after loading, the rest after unloading.
import { Big } from 'big.js'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Switch } from '@/configs/trade-codes'
import { GuaranteeBuyerType } from '@/features/guarantee/codes'
import { checkPayment } from '@/features/pricing/terms/payment-limits'
import { numberOf } from '@/utils/figures'
import { isClassic } from '../model/kinds'
import { freightOf } from './checks'
import { hasPrice } from './terms'

export const FREIGHT_TOO_LOW = '请调整运费金额，使运费大于保障服务金额'

/** What isn't typed yet takes nothing off. */
const amountOf = (text: string) => Math.max(numberOf(text) ?? 0, 0)

/** Of a price per vehicle; '' without one. */
export function restAfterUnloading(form: PublishFormData) {
  if (!hasPrice(form)) return ''
  const { unitPrice, advancePayment, receiptPaymentSwitch, receiptAmount } = form.settlementInfo
  const held = receiptPaymentSwitch === Switch.ON ? amountOf(receiptAmount) : 0
  const rest = Big(amountOf(unitPrice)).minus(amountOf(advancePayment)).minus(held)
  return rest.gt(0) ? rest.toFixed(2).replace(/\.00$/, '') : '0'
}

export const checkAdvance = (form: PublishFormData) =>
  checkPayment(
    'advance',
    form.settlementInfo.advancePayment,
    freightOf(form),
    isClassic(form) ? '预付金额' : undefined,
  )

/** A guarantee that the driver buys is paid out of their advance. */
function driversCharge({ insuranceEntity: guarantee }: PublishFormData) {
  const isDrivers = guarantee?.buyGuarantee === Switch.ON && guarantee.buyerType === GuaranteeBuyerType.DRIVER
  return isDrivers ? numberOf(guarantee.driverAnticipateServiceCharge) : undefined
}

/** What the user is told when they leave the amount. */
export async function adviseOnAdvance(form: PublishFormData) {
  const { complaint, max } = await checkAdvance(form)
  const charge = driversCharge(form)
  if (complaint || !charge || max === undefined) return complaint
  if (max <= charge) return FREIGHT_TOO_LOW
  return Number(form.settlementInfo.advancePayment) > charge
    ? undefined
    : '预付不可小于货物保障服务金额，请修改预付金额'
}
