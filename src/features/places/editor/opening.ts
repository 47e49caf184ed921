import type { AddressBookEntry } from '@/api/places/addresses'
import { parseRecord } from '@/utils/json'
import type { Side } from '../address/address'
import { EntryKind } from '../book/entries'
import type { PlaceEditorQuery } from '../pages'

/** A place to load or unload, a place where receipts go, or either on the older page. */
export type EditorKind = 'address' | 'receipt' | 'classic'

type Entry = Partial<AddressBookEntry>

/** What a place editor is opened for. */
export function readOpening(kind: EditorKind, query: Partial<Record<keyof PlaceEditorQuery, string>>) {
  const row = parseRecord<{ address: Entry }>(query.query)?.address
  const side: Side | undefined = query.type ? (query.type === 'load' ? 'load' : 'unload') : undefined
  const data = side && parseRecord<Entry>(query.data)
  const [addTitle, editTitle] =
    kind === 'receipt' || query.from === 'receiptAddress'
      ? ['添加回单地址', '编辑回单地址']
      : ['添加地址', '编辑地址']

  return {
    kind,
    /** Of the address book, to be changed. */
    row,
    /** Nothing is stored: the opener gets the address. */
    side,
    given: row ?? (data?.sendAddrProvinceName ? data : undefined),
    keepsId: query.editWay === '1',
    /** Of a line with many: it needs no contact. */
    isStop: kind === 'address' && query.multiStop === '1',
    hideAddUnit: query.hideAddUnit === '1',
    hasOrg: kind !== 'receipt' && !side,
    lineAddressType:
      kind === 'receipt'
        ? EntryKind.RECEIPT
        : (row?.lineAddressType ?? query.lineAddressType ?? EntryKind.ADDRESS),
    title: side ? { load: '装货地址', unload: '卸货地址' }[side] : row ? editTitle : addTitle,
  }
}

export type Opening = ReturnType<typeof readOpening>
