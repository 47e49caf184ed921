// What is changed as a whole in a stored line, by the words of its form. Fences have pages of their own.
import { fieldPart, partsOfForm } from '@/hooks/command/shared-form'
import { numberOf } from '@/utils/figures'
import { joined } from '@/utils/text'
import { SIDE_WORDS, SIDES } from '../address/address'
import { addressRows } from '../address/parts'
import type { CommonLine } from './line'

const partsOf = partsOfForm<CommonLine>(
  'key',
  'id',
  'street',
  'streetName',
  'fenceEnabled',
  'radiusKm',
  'transportMileageKm',
)

const OWN_PARTS = [
  fieldPart<CommonLine>('线路简称', 'name', { isLasting: true }),
  fieldPart<CommonLine>('线路里程', 'mileageKm', {
    unit: 'KM',
    read: line => numberOf(line.mileageKm),
    isLasting: true,
  }),
]

export const LINE_PARTS = {
  single: [
    ...SIDES.flatMap((side, at) => partsOf(({ stops }) => stops[at], addressRows(SIDE_WORDS[side]))),
    ...OWN_PARTS,
    // An answer may lack a contact that is stored. One that others have removed comes back, which does less harm.
  ].map(part => ({ ...part, isLasting: true })),
  multiple: [
    ...partsOf(line => line, {
      stops: ['装卸地址', ({ stops }) => joined(' → ', ...stops.map(stop => stop.shortName))],
      transportMileageKm: 'stops',
    }),
    ...OWN_PARTS,
  ],
}
