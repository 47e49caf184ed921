// What an entry of the address book changes in a shipment.
import type { AddressBookEntry } from '@/api/places/addresses'
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import type { Address, Side } from '@/features/places/address/address'
import { fieldsOfSide } from '@/features/places/address/fields-of-side'
import { metresToKmText } from '@/features/places/address/mileage'
import { spellAddress } from '@/features/places/address/spellings'
import { endsOf } from '@/features/places/book/entries'
import { asText } from '@/utils/text'
import type { PublishScene } from '../pages'

type Fields = Partial<ShippingInfo>

export const NO_LINE = { lineId: '', lineMode: '', lineShortName: '', lineMileage: '' }
export const NO_HOURS = { loadStartTime: '', loadEndTime: '', unloadStartTime: '', unloadEndTime: '' }
const NO_UNIT = {
  load: { sendLocInstId: '', sendLocInstName: '' },
  unload: { recvLocInstId: '', recvLocInstName: '', unloadStime: '', unloadEtime: '' },
}

/** The quick form takes the place alone: no contact, no hours, no unit. */
const toSimplePublishAddress = (address: Address, side: Side): Fields => ({
  ...spellAddress(side, { ...address, contact: '', phone: '' }),
  ...NO_HOURS,
  ...NO_UNIT[side],
})

/** With another place at one end, a shipment no longer follows the line that was chosen before. */
export const fieldsOfAddress = (
  address: Address,
  side: Side,
  scene: PublishScene = 'professional',
): Fields => ({
  ...(scene === 'simple' ? toSimplePublishAddress(address, side) : fieldsOfSide(side, address)),
  ...NO_LINE,
})

export function fieldsOfLine(line: AddressBookEntry, scene?: PublishScene): Fields {
  const { load, unload } = endsOf(line)
  return {
    ...fieldsOfAddress({ ...load, shortName: load.shortName || line.lineShortName }, 'load', scene),
    ...fieldsOfAddress({ ...unload, opensAt: '', closesAt: '' }, 'unload', scene),
    lineId: asText(line.lineId),
    lineMode: asText(line.lineMode),
    lineShortName: asText(line.lineShortName),
    lineMileage: metresToKmText(line.lineMileage),
  }
}
