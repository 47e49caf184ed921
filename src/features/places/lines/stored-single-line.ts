/*
 * Turns a row of the address book into a single line to edit, and the edited line into a request
 * that creates or updates it. The row carries both ends, so reading fetches nothing. Mileage is in
 * kilometres in the form and in metres on the platform.
 */
import { createCommonLine, updateCommonLine, type AddressBookEntry } from '@/api/places/addresses'
import { PlatformCode } from '@/configs/business-enums'
import { ownerNameOf } from '@/features/account/organisations/tree'
import { kmToMetres } from '@/utils/figures'
import { parseRecord } from '@/utils/json'
import { asText } from '@/utils/text'
import { metresToKmText } from '../address/mileage'
import { spellAddress } from '../address/spellings'
import { endsOf, EntryKind } from '../book/entries'
import { createLineStop, type CommonLine } from './line'

function lineOf(route: AddressBookEntry): CommonLine {
  const { load, unload } = endsOf(route)
  // The load must come first, as saving numbers the ends by their position.
  return {
    id: asText(route.lineId),
    name: asText(route.lineShortName),
    orgId: asText(route.orgId),
    orgName: ownerNameOf(route),
    mode: 'single',
    mileageKm: metresToKmText(route.lineMileage),
    stops: [createLineStop('load', load), createLineStop('unload', unload)],
  }
}

/** The line whose row of the address book a page was opened with: `{ route }`, as JSON. */
export function readSingleLine(query: string | undefined) {
  const route = parseRecord<{ route: AddressBookEntry }>(query)?.route
  return route && lineOf(route)
}

export async function saveSingleLine(line: CommonLine, { hasUnits }: { hasUnits: boolean }) {
  // The load gets orderBy 1 and the unload 2. What follows the spread replaces what spellAddress
  // wrote: the lineId in a command is that of the end, or null for a new one, and the unit's id is
  // sent only with hasUnits.
  const fields = {
    lineShortName: line.name,
    lineAddressType: EntryKind.LINE,
    platformCode: PlatformCode.ORCH,
    lineMileage: kmToMetres(line.mileageKm),
    addressCommands: line.stops.map((stop, index) => ({
      orgId: line.orgId,
      orderBy: index + 1,
      platformCode: PlatformCode.ORCH,
      ...spellAddress('entry', stop),
      lineId: stop.id || null,
      sendLocInstId: hasUnits ? stop.unitId : undefined,
      // The ends of a single line don't have these.
      sendLocInstName: undefined,
      sendAddrStreet: undefined,
      sendAddrStreetName: undefined,
    })),
    orgId: line.orgId,
  }
  await (line.id ? updateCommonLine({ ...fields, lineId: line.id }) : createCommonLine(fields))
}
