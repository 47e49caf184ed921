import type { PublishFormData, PublishTemplateType, ShipmentIdentity } from '@/api/shipment/shipment-types'
import { createDefaultPublishForm } from './new-form'

/** All but the goods source: saved goods stay as they were saved. */
const ORDER_FIELDS: (keyof ShipmentIdentity)[] = [
  'goodsParentId',
  'sourceNo',
  'isFromCarrierOrder',
  'carrierOrderFindCarrier',
  'orderRepeatOrderId',
  'orderRepeatOrderSplit',
  'shipperCompanyId',
]

/** The places and goods of a carrier order are locked: nobody could fill them in again. */
const settledByOrder = ({ shippingInfo, goodsItemInfo, customerId, customerName }: PublishFormData) => ({
  shippingInfo,
  goodsItemInfo: { ...goodsItemInfo, goodsAttachments: [], attachmentList: [] },
  customerId,
  customerName,
})

/** An empty form of another template, which still stands for the same order. */
export function formForTemplate(old: PublishFormData, tmplType: PublishTemplateType): PublishFormData {
  return {
    ...createDefaultPublishForm(tmplType),
    ...Object.fromEntries(ORDER_FIELDS.map(key => [key, old[key]])),
    publishMainBodyType: old.publishMainBodyType,
    ...(old.isFromCarrierOrder && settledByOrder(old)),
  }
}
