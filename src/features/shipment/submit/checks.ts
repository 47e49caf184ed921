// What is asked before a shipment is sent, beside its rules. A check that says false has told the user why.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { Switch } from '@/configs/trade-codes'
import { fetchEntrustFeeConfig } from '@/features/payments/entrust-fee'
import { checkEntrustFeeBeforePublish } from '@/features/payments/entrust-fee-check'
import {
  fillReceiptRegionFromCoordinates,
  fillShippingRegionFromCoordinates,
} from '@/features/places/lookup/fill-region'
import { getShortHaulBlockMessage } from '@/features/pricing/short-haul/short-haul'
import type { Step } from '@/hooks/command/step'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { allOf } from '@/store/rights'
import { numberOf } from '@/utils/figures'
import { isEntrusted, isFindCarrier, isSpecialInvoice, needsMainBody } from '../model/kinds'
import { ShipmentRights } from '../rights'

/** Whoever hasn't named their places yet can't be asked for their mileage: the rules lead them to the addresses. */
export async function checkShortHaul(step: Step, form: PublishFormData) {
  const { sendAddrShortName, receiveAddrShortName, transportMileage } = form.shippingInfo
  const hasPlaces = Boolean(sendAddrShortName && receiveAddrShortName)
  const msg = await step.wait(getShortHaulBlockMessage(needsMainBody(form) && hasPlaces, transportMileage))
  if (msg) useGlobalMessageStore().notify({ msg, confirmButtonText: '我知道了' })
  return !msg
}

export function rightToPublish(form: PublishFormData) {
  const invoice = isSpecialInvoice(form) ? ShipmentRights.withInvoice : ShipmentRights.withoutInvoice
  return isFindCarrier(form) ? allOf(ShipmentRights.findCarrier, invoice) : invoice
}

export const checkPublishEntrustFee = async (step: Step, form: PublishFormData) =>
  !isEntrusted(form) || checkEntrustFeeBeforePublish(step, 'shipment')

/** The classic forms say what entrusting will cost. Without a known fee the form keeps what it has. */
export async function fillEntrustFee(step: Step, form: PublishFormData) {
  const fee = isEntrusted(form) ? numberOf((await step.wait(fetchEntrustFeeConfig()))?.unitPrice) : undefined
  if (fee !== undefined) form.settlementInfo.entrustUnitPrice = fee
  return true
}

/** Writes the regions that the addresses lack into the form. */
export async function completeRegions(step: Step, { shippingInfo, settlementInfo }: PublishFormData) {
  const found = await step.wait(
    Promise.all([
      fillShippingRegionFromCoordinates(shippingInfo, 'send'),
      fillShippingRegionFromCoordinates(shippingInfo, 'receive'),
      settlementInfo.receiptPaymentSwitch !== Switch.ON || fillReceiptRegionFromCoordinates(shippingInfo),
    ]),
  )
  if (found.every(Boolean)) return true
  toast.show('无法识别详细地址对应的省市区，请重新选择详细地址')
  return false
}
