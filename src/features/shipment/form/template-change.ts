import type { PublishFormData, PublishTemplateType, ShipmentIdentity } from '@/api/shipment/shipment-types'
import { pick } from '@/utils/records'
import { createDefaultPublishForm } from './new-form'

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

/** An empty form of another template. Only one that passes on the rest of an order still stands for that order. */
export function formForTemplate(old: PublishFormData, tmplType: PublishTemplateType): PublishFormData {
  return {
    ...createDefaultPublishForm(tmplType),
    publishMainBodyType: old.publishMainBodyType,
    ...(old.isFromCarrierOrder && { ...pick(old, ...ORDER_FIELDS), ...settledByOrder(old) }),
  }
}
