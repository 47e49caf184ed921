/*
 * Tells the kinds of address book entries apart and turns a raw entry into the app's own
 * addresses: one for a single place, a loading and an unloading one for a line.
 */
import type { AddressBookEntry } from '@/api/places/addresses'
import { asText, isSameCode } from '@/utils/text'
import { readAddress } from '../address/spellings'

/** What the address book holds, by the platform's `lineAddressType`. */
export const EntryKind = { LINE: '1', ADDRESS: '2', RECEIPT: '4' } as const
export type EntryKind = (typeof EntryKind)[keyof typeof EntryKind]

export const LineMode = { SINGLE: '10', MULTIPLE: '20' } as const

export const isLine = (entry: AddressBookEntry) => isSameCode(entry.lineAddressType, EntryKind.LINE)
export const isReceiptAddress = (entry: AddressBookEntry) =>
  isSameCode(entry.lineAddressType, EntryKind.RECEIPT)
export const isMultiStopLine = (entry: AddressBookEntry) => isSameCode(entry.lineMode, LineMode.MULTIPLE)

/**
 * The 'entry' spelling takes the id from lineId alone, so it is set again here to fall back on the
 * entry's own id when lineId is null or undefined.
 */
export const addressOf = (entry: Partial<AddressBookEntry>) => ({
  ...readAddress('entry', entry),
  id: asText(entry.lineId ?? entry.id),
})

/** Of a line with many stops, the first and the last. */
export function endsOf(line: Partial<AddressBookEntry>) {
  const unload = readAddress('lineEnd', line)
  // The lineEnd spelling knows only receiveLocInstId and receiveLocInstName. A missing field is
  // read as '', hence || and not ?? to reach the other names the unit may come under.
  return {
    load: readAddress('lineStart', line),
    unload: {
      ...unload,
      unitId: unload.unitId || asText(line.recvLocInstId ?? line.receiveSendLocInstId),
      unitName: unload.unitName || asText(line.recvLocInstName),
    },
  }
}
