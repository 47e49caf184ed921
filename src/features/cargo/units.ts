export const WEIGHT_DECIMALS = 4
export const VOLUME_DECIMALS = 3

const COUNTED_UNITS = ['柜', '车', '根', '件', '箱']

/** By the unit's name: the platform is free to give units other codes. */
export function quantityDecimals(unitName: string) {
  if (!unitName || COUNTED_UNITS.includes(unitName)) return 0
  return unitName === '方' ? VOLUME_DECIMALS : WEIGHT_DECIMALS
}
