// A tab takes no query, so goods sources and orders leave theirs for the waybills' tab in the storage.
import { switchTab } from '@/kit/pages'
import { storage } from '@/kit/storage'
import { asText } from '@/utils/text'

const KEYS = {
  goodsId: 'waybill-goods-id',
  orderCascadeCode: 'waybill-order-cascade-code',
  waybillStatus: 'waybill-waybill-status',
}
type Field = keyof typeof KEYS
const FIELDS = Object.keys(KEYS) as Field[]

export async function openWaybillTab(wanted: Partial<Record<Field, string>>) {
  for (const field of FIELDS) storage.set(KEYS[field], wanted[field] ?? '')
  try {
    await switchTab('/pages/waybill/index')
  } catch (failure) {
    // Whoever comes to the tab later wants something else, perhaps in another company.
    FIELDS.forEach(takeHanded)
    throw failure
  }
}

/** The waybills of one goods source, perhaps those in one status only. */
export const openWaybillsOf = (goodsId: string, waybillStatus?: string) =>
  openWaybillTab({ goodsId, waybillStatus })

/** Reads and removes the value, so that it applies only once. */
export function takeHanded(field: Field) {
  const value = asText(storage.get(KEYS[field]))
  storage.remove(KEYS[field])
  return value
}
