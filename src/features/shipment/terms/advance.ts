// A freight that is paid in two parts: one after loading, the rest after unloading.
import { Big } from 'big.js'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { checkPayment } from '@/features/pricing/terms/payment-limits'
import { freightOf } from './checks'
import { hasPrice } from './terms'

const amountOf = (text: string) => Math.max(Number(text) || 0, 0)

/** Of a price per vehicle; '' without one. */
export function restAfterUnloading(form: PublishFormData) {
  if (!hasPrice(form)) return ''
  const { unitPrice, advancePayment, receiptPaymentSwitch, receiptAmount } = form.settlementInfo
  const held = receiptPaymentSwitch === '1' ? amountOf(receiptAmount) : 0
  const rest = Big(amountOf(unitPrice)).minus(amountOf(advancePayment)).minus(held)
  return rest.gt(0) ? rest.toFixed(2).replace(/\.00$/, '') : '0'
}

export const checkAdvance = (form: PublishFormData) =>
  checkPayment('advance', form.settlementInfo.advancePayment, freightOf(form))

/** A guarantee that the driver buys is paid out of his advance. */
function driversCharge({ insuranceEntity: guarantee }: PublishFormData) {
  const isDrivers = guarantee?.buyGuarantee === '1' && guarantee.buyerType === '20'
  return isDrivers ? Number(guarantee.driverAnticipateServiceCharge) || 0 : 0
}

/** What the user is told when he leaves the amount. */
export async function adviseOnAdvance(form: PublishFormData) {
  const { complaint, max } = await checkAdvance(form)
  const charge = driversCharge(form)
  if (complaint || !charge || max === undefined) return complaint
  if (max <= charge) return '请调整运费金额，使运费大于保障服务金额'
  return Number(form.settlementInfo.advancePayment) > charge
    ? undefined
    : '预付不可小于货物保障服务金额，请修改预付金额'
}
