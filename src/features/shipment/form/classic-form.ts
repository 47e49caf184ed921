import type { PublishFormData } from '@/api/shipment/shipment-types'
import { CLASSIC } from '@/configs/publish-templates'
import { GoodsHall } from '@/configs/trade-codes'
import { applyPatch, deepCopy } from '@/utils/records'
import { isClassic, isSpecialInvoice } from '../model/kinds'
import { TEMPLATES } from '../model/templates'

/** Any form as the classic home and its full form hold it. */
export function toClassicForm(given: PublishFormData) {
  const form = deepCopy(given)
  if (isClassic(form)) return form
  applyPatch(form, {
    tmplType: CLASSIC,
    // Its address page doesn't offer to keep a place.
    shippingInfo: { saveSendAddressStatus: undefined, saveReceiveAddressStatus: undefined },
  })
  // A price keeps the unit that it was typed for.
  if (!form.goodsItemInfo.goodsName && !Number(form.settlementInfo.unitPrice))
    form.goodsItemInfo.pricingUnit = TEMPLATES[CLASSIC].pricingUnit
  if (!form.goodsId && !form.isFromGoodsRepost && !isSpecialInvoice(form))
    form.settlementInfo.plfDriverReceiveFlag = GoodsHall.SHOWN
  return form
}
