// The rest of a carrier order as a form. Invoice, times, mileage and handler are filled in by the form's own start.
import { queryGoodsInfo, type RepostedGoods } from '@/api/goods/goods-repost'
import type { PublishFormData, PublishTemplateType } from '@/api/shipment/shipment-types'
import { CapacityType } from '@/configs/trade-codes'
import { getOrgDisplayName } from '@/features/account/organisations/permitted'
import {
  takeCarrierOrderParams,
  type CarrierOrderFindParams,
} from '@/features/shipment/carrier-order/hand-over'
import type { CarrierOrderScene } from '@/features/shipment/form/entry'
import { createDefaultPublishForm } from '@/features/shipment/form/new-form'
import { normalizePublishForm } from '@/features/shipment/form/normalize'
import { numberOf } from '@/utils/figures'
import { asText } from '@/utils/text'
import { findAvailableGoodsName, resetRepostIgnoredTemplate } from './still-valid'

/** Both places and the line. The receipt's address is the first shipper's own affair. */
const PLACE_FIELD = /^(send|recv|receive|lineId)/

/**
 * What the order carries comes first and the goods source fills what it leaves empty. The pricing
 * unit is taken from the order alone, customer and route from the stored record alone.
 */
function toOrderForm(order: CarrierOrderFindParams, stored: RepostedGoods, tmplType: PublishTemplateType) {
  const { goodsSource: source = {}, goodsSourceExt: more, mvqeGoodsAddress: route = {} } = stored
  // Only its keys are used: a route field passes when a blank form has it and PLACE_FIELD matches
  // its name. Names that begin with "receipt" fall out, as the pattern asks for "receive".
  const { shippingInfo: blank } = createDefaultPublishForm()
  const findsCarrier = order.type === 'findCarrier'
  // An empty or zero remainder gives way to the goods source's. The result is both total and
  // remainder of the new form: an order with 12 left starts with 12 of 12.
  const quantity = order.remainQuantity || numberOf(source.remainQuantity)
  return normalizePublishForm({
    tmplType,
    publishMainBodyType: findsCarrier ? CapacityType.CARRIER : CapacityType.DRIVER,
    isFromCarrierOrder: true,
    carrierOrderFindCarrier: findsCarrier,
    goodsParentId: order.goodsId,
    sourceNo: order.orderId,
    orderRepeatOrderId: order.orderId,
    orderRepeatOrderSplit: order.orderSplit,
    shipperCompanyId: order.shipperCompanyId || asText(source.shipperCompanyId),
    customerId: source.customerId,
    customerName: source.customerName || source.shipperCompanyName,
    shippingInfo: Object.fromEntries(
      Object.entries(route).filter(([key]) => key in blank && PLACE_FIELD.test(key)),
    ),
    goodsItemInfo: {
      goodsName: order.goodsName || source.goodsName,
      goodsNameId: more?.goodsNameId,
      goodsNameAuditStatus: more?.goodsNameAuditStatus,
      goodsType: order.goodsCatelogCode || source.goodsType,
      packType: order.packType || source.packType,
      tempCtrlRangeType: order.tempCtrlRangeType || source.tempCtrlRangeType,
      pricingUnit: order.pricingUnit,
      pricingTotalQuantity: quantity,
      remainQuantity: quantity,
    },
  })
}

/** Takes the order that was handed over, and answers with a way to load its form, which can be tried again. */
export function takeCarrierOrderEntry(
  scene: CarrierOrderScene,
  tmplType: PublishTemplateType,
  ignoresTemplate: boolean,
) {
  // Read outside the function returned below, so that each new try works on the same order.
  const order = takeCarrierOrderParams(scene)
  if (!order) return undefined

  return async function bootstrapCarrierOrderEntry(): Promise<PublishFormData> {
    const { goodsId, orderId, orderSplit } = order
    // A falsy orderSplit leaves the key out of the query altogether.
    const { model } = await queryGoodsInfo({ goodsId, orderId, ...(orderSplit && { orderSplit }) })
    // A model without goodsSource still passes, since toOrderForm puts an empty record in its
    // place.
    if (!model) throw new Error('获取货源详情失败')

    const form = toOrderForm(order, model, tmplType)
    const { goodsName, packType } = form.goodsItemInfo
    const orgId = asText(model.goodsSource?.orgId)
    // The goods are looked up only for the pack type that the reset below needs; Promise.all
    // passes the plain null through.
    const [orgShortName, usual] = await Promise.all([
      getOrgDisplayName(orgId),
      ignoresTemplate ? findAvailableGoodsName(goodsName) : null,
    ])
    // Id and name go in together or not at all, so the form never gets an id from here without a
    // name to show.
    if (orgShortName) Object.assign(form, { orgId, orgShortName })
    // Goods that aren't found, or have no usual pack type, keep the one from toOrderForm.
    if (ignoresTemplate) resetRepostIgnoredTemplate(form, tmplType, usual?.packType || packType)
    return form
  }
}
