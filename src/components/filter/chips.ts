/*
 * Turns a record or dictionary items into label and value pairs; a record's whole-number labels
 * would come first.
 */
import type { DictItem } from '@/api/platform/dictionaries'

/** `{ 是: '10', 否: '20' }` */
export const chips = (byLabel: Record<string, string>) =>
  Object.entries(byLabel).map(([label, value]) => ({ label, value }))

export const chipsOf = (items: DictItem[]) =>
  items.map(item => ({ label: item.valueName, value: item.dictValue }))
