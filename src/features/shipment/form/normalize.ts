import type { PublishFormData } from '@/api/shipment/shipment-types'
import { isRecord, omit } from '@/utils/records'
import { createDefaultPublishForm } from './new-form'

/** The value in the type of the blank one, which also stands in for what is missing. */
function conform(blank: unknown, value: unknown): unknown {
  if (Array.isArray(blank)) return Array.isArray(value) ? value : blank
  if (isRecord(blank)) {
    const given = isRecord(value) ? value : {}
    const known = Object.entries(blank).map(([key, inner]) => [key, conform(inner, given[key])])
    return { ...given, ...Object.fromEntries(known) }
  }
  if (value === undefined || value === null) return blank
  if (typeof blank === 'string') return String(value)
  return value === '' || Number.isNaN(Number(value)) ? blank : Number(value)
}

/** A whole form from whatever was stored or sent: no field is missing, and every code has its one type. */
export function normalizePublishForm(stored: unknown) {
  const blank = createDefaultPublishForm()
  // A copy of a goods source goes without these.
  const shippingInfo = omit(blank.shippingInfo, 'saveSendAddressStatus', 'saveReceiveAddressStatus')
  return conform({ ...blank, shippingInfo }, stored) as PublishFormData
}
