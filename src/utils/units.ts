// The platform keeps millimetres, metres and kilograms; people read metres, kilometres and tonnes.
import { Big } from 'big.js'

const scaled = (factor: string, decimals: number) => (value: number) =>
  Number.isFinite(value) ? Big(value).times(factor).round(decimals).toNumber() : NaN

export const UnitConverter = {
  lengthForDisplay: scaled('0.001', 2),
  lengthForBackend: scaled('1000', 0),
  distanceForDisplay: scaled('0.001', 2),
  distanceForBackend: scaled('1000', 0),
  weightForDisplay: scaled('0.001', 6),
  weightForBackend: scaled('1000', 3),
  /** The size of a difference in tonnes, cut after four decimals; '' for none. */
  truncateTon4(tonnes: number) {
    if (!Number.isFinite(tonnes)) return ''
    // A difference of binary fractions may fall just short of what it stands for.
    const size = Big(tonnes).abs().round(12).round(4, Big.roundDown)
    return size.eq(0) ? '' : size.toFixed()
  },
}
