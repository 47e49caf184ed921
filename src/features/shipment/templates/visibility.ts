import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { QUICK } from '@/configs/publish-templates'
import { CapacityType } from '@/configs/trade-codes'
import {
  hasFixedDeduction,
  hasLossDeduction,
  hasRounding,
  isBargaining,
  isClassic,
  isSpecialInvoice,
} from '../model/kinds'
import { FIELD_KEYS, FIELDS, type FieldKey } from './fields'
import { templateConfigFieldKeys } from './template-config'

/** Fields that cost somebody money or time. While they do, the preferences can't take them out of sight. */
const IN_EFFECT: Partial<Record<FieldKey, (form: PublishFormData) => boolean>> = {
  lossDeductible: form => hasLossDeduction(form.settlementInfo),
  goodsFixDetCommand: form => hasFixedDeduction(form.settlementInfo),
  zeroRoundingMethod: form => hasRounding(form.settlementInfo),
  enquiryType: isBargaining,
  resvPublishTime: ({ shippingInfo: s }) => Boolean(s.resvPublishTime),
}

/** The rows that a form shows, and that are therefore checked. */
export function computeVisibleFieldKeys(form: PublishFormData, config: TemplateConfigEntry[]): FieldKey[] {
  if (form.publishMainBodyType === CapacityType.CARRIER) return FIELD_KEYS.filter(key => FIELDS[key].carriers)

  const switchedOn = templateConfigFieldKeys(form.tmplType === QUICK ? [] : config, form.tmplType)
  const { invoiceType } = form.settlementInfo
  return FIELD_KEYS.filter(key => {
    const { always, optional, classic, carriers, invoice = invoiceType } = FIELDS[key]
    if (carriers === 'only' || invoice !== invoiceType) return false
    if (isClassic(form)) return classic === 'always' || (classic === 'invoiced' && isSpecialInvoice(form))
    const isInEffect = optional?.in.includes(form.tmplType) && IN_EFFECT[key]?.(form)
    return always?.includes(form.tmplType) || switchedOn.has(key) || isInEffect
  })
}
