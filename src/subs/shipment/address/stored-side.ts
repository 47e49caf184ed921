// Where the page's place comes from and goes to: the draft of a shipment, or the record of a TMS waybill.
import type { Address } from '@/features/places/address/address'
import { spellAddress } from '@/features/places/address/spellings'
import { NO_HOURS, NO_LINE } from '@/features/shipment/draft/picked-places'
import { getShipmentDraft, saveShipmentDraft } from '@/features/shipment/draft/shipment-draft'
import { getTmsStep1ShippingInfo, saveTmsShippingInfo } from '@/features/shipment/draft/tms-shipping-info'
import { readSide, SAVE_STATUS, spellSide } from '@/features/shipment/places/sides'
import type { Opening } from './opening'

export interface StoredSide {
  /** As it is stored now. */
  read(): { address: Address; savesToBook: boolean }
  write(address: Address, how: { savesToBook: boolean; isMoved: boolean }): void
  /** The address book has written its choice. */
  afterBookPick?(): void
}

function shipmentSide({ side, scene }: Opening): StoredSide {
  return {
    read() {
      const info = getShipmentDraft()?.shippingInfo ?? null
      const address = readSide(info, side)
      const isNew = !address.detail && !address.shortName
      return { address, savesToBook: isNew || info?.[SAVE_STATUS[side]] !== '10' }
    },
    write: (address, { savesToBook }) =>
      saveShipmentDraft('shippingInfo', {
        ...spellSide(side, scene === 'simple' ? { ...address, unitId: '', unitName: '' } : address),
        ...NO_HOURS,
        ...NO_LINE,
        [SAVE_STATUS[side]]: savesToBook ? '20' : '10',
      }),
  }
}

const CLEAR_ID = { load: 'clearSendAddrId', unload: 'clearReceiveAddrId' } as const

/** The waybill keeps the contact that it came with, whatever place it gets. */
function waybillSide({ side }: Opening): StoredSide {
  const stored = () => readSide(getTmsStep1ShippingInfo(), side)
  const { contact, phone } = stored()
  const withOwnContact = (address: Address) => spellAddress(side, { ...address, contact, phone })

  return {
    read: () => ({ address: stored(), savesToBook: false }),
    write(address, { isMoved }) {
      const { opensAt, closesAt } = stored()
      const fields = withOwnContact({ ...address, opensAt, closesAt })
      saveTmsShippingInfo({ ...fields, ...NO_LINE, [CLEAR_ID[side]]: isMoved && !address.id })
    },
    afterBookPick: () => saveTmsShippingInfo(withOwnContact(stored())),
  }
}

export const storedSide = (opening: Opening) => (opening.isForWaybill ? waybillSide : shipmentSide)(opening)
