import type { AddressBookEntry } from '@/api/places/addresses'
import { accountRecord } from '@/store/account-record'

/** How a list hands its row to the page that sets the fence. */
export const fencedEntry = accountRecord<AddressBookEntry>(() => 'address')
