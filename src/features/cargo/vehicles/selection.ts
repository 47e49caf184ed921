// Which lengths and types are asked for, and what a tap makes of that.
import { isSameLength } from './lengths'
import type { VehicleOffer, VehicleType } from './offer'

/** Stands for any length, or any type. It is always chosen alone. */
export const UNLIMITED = '__unlimited__'
export const ANY_LENGTH = '不限车长'
export const ANY_TYPE = '不限车型'
const MOST = 3

/** Lengths and type codes, in the order in which they were chosen. */
export interface VehicleSelection {
  lengths: string[]
  types: string[]
}

export const lengthsOfType = (type: VehicleType, lengths: string[]) =>
  lengths.filter(length => type.lengths.some(built => isSameLength(built, length)))

export const lengthOptions = ({ lengths, allowsUnlimited }: VehicleOffer) => [
  { value: UNLIMITED, label: ANY_LENGTH, disabled: !allowsUnlimited },
  ...lengths.map(({ value, isTooShort }) => ({ value, label: value, disabled: isTooShort })),
]

/** A type has to be built in one of the chosen lengths or, before any is chosen, in one that could be. */
export function typeOptions(offer: VehicleOffer, chosenLengths: string[]) {
  const possible = offer.lengths.filter(({ isTooShort }) => !isTooShort).map(({ value }) => value)
  const fits = (type: VehicleType) =>
    chosenLengths.includes(UNLIMITED) ||
    lengthsOfType(type, chosenLengths.length ? chosenLengths : possible).length > 0
  return [
    { value: UNLIMITED, label: ANY_TYPE, disabled: !offer.allowsUnlimited },
    ...offer.types.map(type => ({
      value: type.code,
      label: type.name,
      disabled: type.suitability === 'forbidden' || !fits(type),
    })),
  ]
}

const keepEnabled = (values: string[], options: { value: string; disabled: boolean }[]) =>
  values.filter(value => options.some(option => option.value === value && !option.disabled)).slice(0, MOST)

/** As much of a wish as the offer allows. */
export function constrain(offer: VehicleOffer, wish: VehicleSelection): VehicleSelection {
  const lengths = keepEnabled(wish.lengths, lengthOptions(offer))
  return { lengths, types: keepEnabled(wish.types, typeOptions(offer, lengths)) }
}

/** What the user hasn't said anything about is unlimited, where that is allowed. */
export const withDefaults = (offer: VehicleOffer, { lengths, types }: VehicleSelection) =>
  constrain(offer, {
    lengths: lengths.length ? lengths : [UNLIMITED],
    types: types.length ? types : [UNLIMITED],
  })

function toggle(chosen: string[], value: string) {
  if (chosen.includes(value)) return chosen.filter(other => other !== value)
  return value === UNLIMITED ? [value] : [...chosen.filter(other => other !== UNLIMITED), value]
}

/** The selection after a tap, or why it stays as it is. */
export function tapLength(offer: VehicleOffer, selection: VehicleSelection, length: string) {
  const lengths = toggle(selection.lengths, length)
  return lengths.length > MOST ? '最多只能选择3个车长' : constrain(offer, { ...selection, lengths })
}

/** The selection after a tap, or why it stays as it is. */
export function tapType(selection: VehicleSelection, code: string) {
  const types = toggle(selection.types, code)
  if (types.includes(code) && !selection.lengths.length) return '请选择车长'
  return types.length > MOST ? '最多只能选择3个车型' : { ...selection, types }
}
