// The address pages for who has no draft: a waybill asks, and gets its answer.
import type { AddressBookEntry } from '@/api/places/addresses'
import {
  MAX_DETAIL_LENGTH,
  MAX_SHORT_NAME_LENGTH,
  type Address,
  type Side,
} from '@/features/places/address/address'
import { addressOf } from '@/features/places/book/entries'
import { chooser } from '@/hooks/chooser'
import { cutText } from '@/utils/text'
import { SCENES } from '../publish-scene'
import type { StopTimes } from './stop-times'

export interface AskedPlace {
  address: Address
  /** For one of many stops: the times of all, in the order of the route, and which of them it is. */
  stop?: { all: StopTimes[]; index: number }
}

export interface ChosenPlace {
  address: Address
  /** Of a stop. */
  times?: StopTimes
}

export const placeChooser = chooser<ChosenPlace>('ON_PLACE_CHOSEN')
/** A shipment's choice is in its draft, too. */
export const bookPickChooser = chooser<AddressBookEntry>('ON_ADDRESS_BOOK_PICKED')

/** The classic pages have rows for the contact and for a stop's times. */
type Pages = 'professional' | 'classic'

/** No longer than the platform takes it. */
export const cutAddress = (address: Address): Address => ({
  ...address,
  shortName: cutText(address.shortName, MAX_SHORT_NAME_LENGTH),
  detail: cutText(address.detail, MAX_DETAIL_LENGTH),
})

/** Undefined when the user comes back without one. */
export const choosePlace = (side: Side, asked: AskedPlace, pages: Pages = 'professional') =>
  placeChooser.ask(
    SCENES[pages].address.address({ type: side, from: 'tmsWaybill', asked: JSON.stringify(asked) }),
  )

/** An address, or with `withLines` also a whole line. It has coordinates. */
export const chooseBookEntry = (side: Side, { pages = 'professional' as Pages, withLines = false } = {}) =>
  bookPickChooser.ask(
    SCENES[pages].book.address({ type: side, from: 'tmsWaybill', hideRoute: withLines ? undefined : 1 }),
  )

export async function chooseBookAddress(side: Side, pages?: Pages) {
  const entry = await chooseBookEntry(side, { pages })
  return entry && cutAddress(addressOf(entry))
}
