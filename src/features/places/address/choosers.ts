import { chooser } from '@/hooks/chooser'
import type { Address } from './address'

/** From the phone's own contacts. */
export const phoneContactChooser = chooser<{ name: string; phone: string }>('ON_CHOOSED_CONTACT')

/** From the company's contacts: somebody at a loading place, or whom drivers report to. */
export const contactChooser = chooser<{ name: string; tel: string }>('ON_CHOOSED_TEL_DICT')
export const reportContactChooser = chooser<{ name: string; tel: string }>('ON_CHOOSED_REPORT_CONTACT')

export const unitChooser = chooser<{ id: string; name: string }>('ON_CHOOSED_LOC_INST')

/** From an address editor that stores nothing, or from a list of the address book. */
export const addressChooser = chooser<Address>('ON_SELECT_ADDRESS')

/** From the address book, for a stop of a line with many. */
export const stopChooser = chooser<Address>('ON_MULTI_STOP_ADDRESS_SELECTED')

/** From the address book, for where receipts are sent. */
export const receiptAddressChooser = chooser<Address>('ON_PUBLISH_RECEIPT_ADDRESS_SELECTED')
