// Whom a goods source reaches: all drivers or designated ones, the goods hall, the platform's dispatchers.
import type { PermissionItem } from '@/api/account/permissions'
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { Rule } from '@/utils/rules'
import { asText } from '@/utils/text'
import { isEntrusted, isFindCarrier } from '../form/kinds'
import type { FormPatch } from '../form/new-form'

export type Scope = '10' | '20'

export interface FindCarChoice {
  hall: boolean
  entrust: boolean
}

const BY_ROAD = '3'

export const isOpenToAll = (form: PublishFormData) => form.settlementInfo.enquiryRange === '10'
export const isDesignated = (form: PublishFormData) => form.settlementInfo.enquiryRange === '20'

/** Goods for the company's regular drivers reach them by the code only. */
export const needsGoodsCode = ({ settlementInfo }: PublishFormData) =>
  settlementInfo.enquiryRange === '30' && settlementInfo.invoiceType !== 10

export const hidesSpecifiedDriverEnquiry = (permissions: PermissionItem[]) =>
  permissions.some(({ styleName }) => asText(styleName) === 'btnZdsjDelete')

export const CARRIERS_NOT_ENTRUSTED = '移动端暂不支持发布找承运商的委托货源，如需发布请到PC端操作！'

export const ENTRUST_RULES: Rule<PublishFormData>[] = [
  [form => (form.settlementInfo.transportType || BY_ROAD) !== BY_ROAD, '非公路运输暂不支持委托发货'],
  [isFindCarrier, CARRIERS_NOT_ENTRUSTED],
]

export const NOT_ENTRUSTED = {
  settlementInfo: { entrustType: 10, entrustAmount: 0, plfDriverReceiveFlag: 20 },
} satisfies FormPatch

/** What else follows from it stands among the form's consequences. */
export const ENTRUSTED = {
  settlementInfo: { entrustType: 20, entrustAmount: 0, plfDriverReceiveFlag: 10 },
} satisfies FormPatch

export function scopePatch(form: PublishFormData, enquiryRange: Scope): FormPatch {
  if (enquiryRange === '20') return { settlementInfo: { ...NOT_ENTRUSTED.settlementInfo, enquiryRange } }
  return {
    assignSupplierList: [],
    settlementInfo: { enquiryRange, plfDriverReceiveFlag: isEntrusted(form) ? 10 : 20 },
  }
}

export const findCarChoiceOf = (form: PublishFormData): FindCarChoice => ({
  hall: form.settlementInfo.plfDriverReceiveFlag === 10 && isOpenToAll(form),
  entrust: isEntrusted(form),
})

export const describeFindCar = ({ hall, entrust }: FindCarChoice) =>
  [hall && '发布到货源大厅找车', entrust && '委托平台调度找车'].filter(Boolean).join('、')

export function formatDesignatedDriverLabel(drivers: PublishFormData['assignSupplierList']) {
  if (!drivers.length) return ''
  return (drivers.length === 1 && asText(drivers[0].driverName)) || `${drivers.length}个`
}
