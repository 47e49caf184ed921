// What is asked before a shipment is sent, beside its rules. A check that says false has told the user why.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import {
  PUBLISH_FIND_CARRIER_FUNC_ID,
  PUBLISH_INVOICE_FUNC_ID,
  PUBLISH_NO_INVOICE_FUNC_ID,
} from '@/configs/function-ids'
import { requirePermission } from '@/features/account/usePermission'
import { checkEntrustFeeBeforePublish } from '@/features/payments/entrust-fee-check'
import {
  fillReceiptRegionFromCoordinates,
  fillShippingRegionFromCoordinates,
} from '@/features/places/lookup/fill-region'
import { checkShortHaulByMileage } from '@/features/pricing/short-haul/short-haul'
import { toast } from '@/kit/toast'
import { isEntrusted, isFindCarrier, isSpecialInvoice, needsMainBody } from '../form/kinds'

/** Who hasn't named his places yet can't be asked for their mileage: the rules lead him to the addresses. */
export function checkShortHaul(form: PublishFormData) {
  const { sendAddrShortName, receiveAddrShortName, transportMileage } = form.shippingInfo
  const hasPlaces = Boolean(sendAddrShortName && receiveAddrShortName)
  return checkShortHaulByMileage(needsMainBody(form) && hasPlaces, transportMileage)
}

export async function checkPublishPermissions(form: PublishFormData) {
  try {
    if (isFindCarrier(form)) await requirePermission(PUBLISH_FIND_CARRIER_FUNC_ID)
    return await requirePermission(
      isSpecialInvoice(form) ? PUBLISH_INVOICE_FUNC_ID : PUBLISH_NO_INVOICE_FUNC_ID,
    )
  } catch {
    return false
  }
}

export const checkPublishEntrustFee = async (form: PublishFormData) =>
  !isEntrusted(form) || checkEntrustFeeBeforePublish('shipment')

/** Writes the regions that the addresses lack into the form. */
export async function completeRegions({ shippingInfo, settlementInfo }: PublishFormData) {
  const found = await Promise.all([
    fillShippingRegionFromCoordinates(shippingInfo, 'send'),
    fillShippingRegionFromCoordinates(shippingInfo, 'receive'),
    settlementInfo.receiptPaymentSwitch !== '1' || fillReceiptRegionFromCoordinates(shippingInfo),
  ])
  if (found.every(Boolean)) return true
  toast.show('无法识别详细地址对应的省市区，请重新选择详细地址')
  return false
}
