/*
 * Decides which fields a publish form shows, from its body type, template, invoice type and
 * values, and from the template preferences. FIELDS holds the conditions for each key, and the
 * result keeps the order of FIELD_KEYS.
 */
import type { PublishFormData } from '@/api/shipment/shipment-types'
import type { TemplateConfigEntry } from '@/api/shipment/templates'
import { QUICK } from '@/configs/publish-templates'
import { CapacityType } from '@/configs/trade-codes'
import { isClassic, isSpecialInvoice } from '../model/kinds'
import { FIELD_KEYS, FIELDS, type FieldKey } from './fields'
import { templateConfigFieldKeys } from './template-config'

/** The rows that a form shows, and that are therefore checked. */
export function computeVisibleFieldKeys(form: PublishFormData, config: TemplateConfigEntry[]): FieldKey[] {
  if (form.publishMainBodyType === CapacityType.CARRIER) return FIELD_KEYS.filter(key => FIELDS[key].carriers)

  const switchedOn = templateConfigFieldKeys(form.tmplType === QUICK ? [] : config, form.tmplType)
  const { invoiceType } = form.settlementInfo
  return FIELD_KEYS.filter(key => {
    // A field without an invoice type of its own gets the form's as default, so the comparison
    // below can't reject it.
    const { always, optional, isInEffect, classic, carriers, invoice = invoiceType } = FIELDS[key]
    if (carriers === 'only' || invoice !== invoiceType) return false
    if (isClassic(form)) return classic === 'always' || (classic === 'invoiced' && isSpecialInvoice(form))
    if (always?.includes(form.tmplType) || switchedOn.has(key)) return true
    // A field that is switched off still shows while its value is in effect; otherwise the value
    // would apply unseen.
    return optional?.in.includes(form.tmplType) && isInEffect?.(form)
  })
}
