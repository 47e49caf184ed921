// A canvas can't read the tokens of the style sheet.
import type { Role } from './rows'

export const chartPalette = {
  primary: '#165DFF',
  soft: '#A6C1FF',
  second: '#E8780C',
  decrease: '#0E9F94',
  peak: '#E8780C',
  anomaly: '#D9363E',
  partial: '#A9AEB8',
  other: '#C9CDD4',
  axis: '#656E7B',
  grid: '#F2F3F5',
  text: '#1D2129',
  ground: '#FFFFFF',
}

export const donutPalette = ['#165DFF', '#7BA7FF', '#E8780C', '#0E9F94', '#B37FEB', '#A9AEB8']

/**
 * The first series takes the primary colour, and any later one the second.
 */
export const seriesColor = (index: number) => (index ? chartPalette.second : chartPalette.primary)

/**
 * A top row shares the peak's colour, while a valley or a row without a role keeps the caller's.
 * The other roles are looked up by name, so each needs an entry in the palette.
 */
export const roleColor = (role: Role, otherwise: string) =>
  !role || role === 'valley' ? otherwise : chartPalette[role === 'top' ? 'peak' : role]
