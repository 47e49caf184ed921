// Whom a goods source reaches: all drivers or designated ones, the goods hall, the platform's dispatchers.
import type { PublishFormData } from '@/api/shipment/shipment-types'
import { EnquiryRange, EntrustType, GoodsHall, InvoiceType, TransportType } from '@/configs/trade-codes'
import type { Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import type { FormPatch } from '../form/new-form'
import { isClassic, isEntrusted, isFindCarrier, isSpecialInvoice } from '../model/kinds'

/**
 * Leaves out the goods code range, which `scopePatch` therefore can't set.
 */
export type Scope = typeof EnquiryRange.PUBLIC | typeof EnquiryRange.DESIGNATED

export interface FindCarChoice {
  hall: boolean
  entrust: boolean
}

export const isOpenToAll = (form: PublishFormData) => form.settlementInfo.enquiryRange === EnquiryRange.PUBLIC
export const isDesignated = (form: PublishFormData) =>
  form.settlementInfo.enquiryRange === EnquiryRange.DESIGNATED

/** Goods for the company's regular drivers reach them by the code only. */
export const needsGoodsCode = ({ settlementInfo }: PublishFormData) =>
  settlementInfo.enquiryRange === EnquiryRange.GOODS_CODE && settlementInfo.invoiceType !== InvoiceType.NONE

export const CARRIERS_NOT_ENTRUSTED = '移动端暂不支持发布找承运商的委托货源，如需发布请到PC端操作！'

/**
 * A form without a transport type counts as road transport and passes the first rule.
 */
export const ENTRUST_RULES: Rule<PublishFormData>[] = [
  [
    form => (form.settlementInfo.transportType || TransportType.ROAD) !== TransportType.ROAD,
    '非公路运输暂不支持委托发货',
  ],
  [isFindCarrier, CARRIERS_NOT_ENTRUSTED],
]

/**
 * Also takes the goods out of the hall; `scopePatch` relies on this when drivers are designated.
 */
export const NOT_ENTRUSTED = {
  settlementInfo: { entrustType: EntrustType.OWN, entrustAmount: 0, plfDriverReceiveFlag: GoodsHall.HIDDEN },
} satisfies FormPatch

/** What else entrusting changes stands in `form/consequences.ts`. */
export const ENTRUSTED = {
  settlementInfo: {
    entrustType: EntrustType.ENTRUSTED,
    entrustAmount: 0,
    plfDriverReceiveFlag: GoodsHall.SHOWN,
  },
} satisfies FormPatch

/**
 * Reads the form as it is before the change, so the patch must be built before the new range is
 * written.
 */
export function scopePatch(form: PublishFormData, enquiryRange: Scope): FormPatch {
  if (enquiryRange === EnquiryRange.DESIGNATED)
    return {
      ...(isClassic(form) && { identifyCode: '', identifyCodeName: '' }),
      settlementInfo: { ...NOT_ENTRUSTED.settlementInfo, enquiryRange },
    }
  // The classic forms show the goods in the hall, except invoiced ones that were for designated drivers.
  const isInHall = isEntrusted(form) || (isClassic(form) && !(isSpecialInvoice(form) && isDesignated(form)))
  // The entrust type is left alone, so entrusted goods stay entrusted and in the hall. A classic
  // form with a special invoice that was for designated drivers becomes public but hidden; coming
  // from the goods code range, the same form is shown.
  return {
    assignSupplierList: [],
    settlementInfo: {
      enquiryRange,
      plfDriverReceiveFlag: isInHall ? GoodsHall.SHOWN : GoodsHall.HIDDEN,
    },
  }
}

/**
 * The hall flag alone isn't enough: goods limited to designated drivers or a code don't count as
 * published there.
 */
export const findCarChoiceOf = (form: PublishFormData): FindCarChoice => ({
  hall: form.settlementInfo.plfDriverReceiveFlag === GoodsHall.SHOWN && isOpenToAll(form),
  entrust: isEntrusted(form),
})

/**
 * Choices not made yield false and are filtered out, so with neither the text is empty.
 */
export const describeFindCar = ({ hall, entrust }: FindCarChoice) =>
  [hall && '发布到货源大厅找车', entrust && '委托平台调度找车'].filter(Boolean).join('、')

/**
 * A single driver is shown by name, or as "1个" if the name is blank; three give "3个", and an empty
 * list gives ''.
 */
export function formatDesignatedDriverLabel(drivers: PublishFormData['assignSupplierList']) {
  if (!drivers.length) return ''
  return (drivers.length === 1 && asText(drivers[0].driverName)) || `${drivers.length}个`
}
