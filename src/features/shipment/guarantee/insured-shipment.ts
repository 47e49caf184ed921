/*
 * Flattens a publish form and the user's company into the record that guarantee offers are asked
 * for with. useShipmentGuarantee calls it inside a computed, so a change to any field read here
 * yields a new record and may lead to a new question.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { InsuredShipment } from '@/features/guarantee/offer'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'

export function toInsuredShipment(form: PublishFormData): InsuredShipment {
  const { shippingInfo: route, goodsItemInfo: goods, settlementInfo: terms } = form
  // Read on each call, so that a computed also follows a change of company.
  const company = useUserStore().companyModel
  return {
    companyId: asText(company?.companyId),
    companyName: asText(company?.companyName),
    mainBodyId: terms.networkMainBodyId,
    mainBodyName: terms.networkMainBodyName,
    sendAddrProvince: route.sendAddrProvince,
    sendAddrProvinceName: route.sendAddrProvinceName,
    receiveAddrProvince: route.receiveAddrProvince,
    receiveAddrProvinceName: route.receiveAddrProvinceName,
    transportMileage: route.transportMileage,
    goodsType: goods.goodsType,
    goodsNameId: goods.goodsNameId,
    goodsName: goods.goodsName,
    pricingUnit: goods.pricingUnit,
    totalQuantity: goods.pricingTotalQuantity,
  }
}
