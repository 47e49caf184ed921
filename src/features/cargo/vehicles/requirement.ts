// A selection as the platform keeps it, and back.
import type { VehicleChoice, VehicleRequirement } from '@/api/cargo/vehicles'
import { isSameCode } from '@/utils/text'
import { isSameLength } from './lengths'
import type { VehicleOffer } from './offer'
import { ANY_LENGTH, ANY_TYPE, constrain, lengthsOfType, UNLIMITED, type VehicleSelection } from './selection'

/** Such as "长4.2/6.8 厢式/高栏 ": the platform's texts end with a blank. */
const describeVehicles = (lengths: string[], typeNames: string[]) =>
  `${lengths.includes(UNLIMITED) ? ANY_LENGTH : `长${lengths.join('/')}`} ${typeNames.join('/')} `

export function toRequirement(offer: VehicleOffer, { lengths, types }: VehicleSelection): VehicleRequirement {
  // `UNLIMITED` isn't stored as a length: any length becomes an empty list.
  const metres = lengths.filter(length => length !== UNLIMITED)
  const choices = types.map((code): VehicleChoice => {
    // `UNLIMITED` is no type on offer, so it is stored with an empty name, a null code and all
    // chosen lengths. A real type gets just those in which it is built.
    const type = offer.types.find(one => one.code === code)
    return {
      vehicleTypeName: type?.name ?? '',
      vehicleTypeCode: type?.code ?? null,
      vehicleLength: type ? lengthsOfType(type, metres) : metres,
      refVolume: '',
      refWeight: '',
    }
  })
  const names = choices.map(({ vehicleTypeName }) => vehicleTypeName || ANY_TYPE)
  // Any length with any type is no restriction, so no choices are stored; the text alone tells it.
  const isAnyVehicle = !metres.length && types.includes(UNLIMITED)
  return {
    vehicleTypeLength: describeVehicles(lengths, names),
    goodsVehicleRelList: isAnyVehicle ? [] : choices,
  }
}

/** What the offer allows of an earlier choice, made perhaps for other goods. Discouraged types go last. */
export function restoreSelection(offer: VehicleOffer, stored: VehicleRequirement): VehicleSelection {
  // '长4.2/6.8 厢式 ' gives '4.2' and '6.8'; a length that isn't on offer becomes '' below, which
  // `constrain` drops.
  const told = stored.vehicleTypeLength.split(' ')[0].replace(/^长/, '').split('/')
  const lengths = told.map(text =>
    text === ANY_LENGTH
      ? UNLIMITED
      : (offer.lengths.find(({ value }) => isSameLength(value, text))?.value ?? ''),
  )
  // As 0 or 1, so that the sort moves discouraged types back and otherwise keeps the order.
  const isDiscouraged = (code: string) =>
    Number(offer.types.some(type => type.code === code && type.suitability === 'discouraged'))
  const types = stored.goodsVehicleRelList
    .map(choice => codeOf(offer, choice))
    .sort((one, other) => isDiscouraged(one) - isDiscouraged(other))

  const left = constrain(offer, { lengths, types })
  // Types aren't kept without a length, just as `tapType` asks for a length first.
  return left.lengths.length ? left : { lengths: [], types: [] }
}

/** '' for a type that is no longer on offer. */
function codeOf({ types }: VehicleOffer, { vehicleTypeCode, vehicleTypeName }: VehicleChoice) {
  // The null code is what `toRequirement` stores for any type.
  if (!vehicleTypeCode || vehicleTypeName === ANY_TYPE) return UNLIMITED
  return (
    types.find(({ code, name }) => name === vehicleTypeName && isSameCode(code, vehicleTypeCode))?.code ?? ''
  )
}
