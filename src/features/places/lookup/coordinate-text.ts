import { toValidCoordinate } from '@/utils/coordinates'
import { inAscii } from '@/utils/typed-text'

const canOnlyBeLongitude = (degrees: number) => Math.abs(degrees) > 90 && Math.abs(degrees) <= 180

/** Reads two pasted numbers in either order: their labels decide, else their size, else the longitude is first. */
export function parseCoordinateText(text: string) {
  const numbers = (inAscii(text).match(/[+-]?\d+(\.\d+)?/g) ?? []).map(Number)
  if (numbers.length !== 2) return undefined

  const [first, second] = numbers
  const firstLabel = /(?<latitude>纬度|lat)|经度|lng|lon/i.exec(text)
  const isLatitudeFirst = firstLabel
    ? firstLabel.groups?.latitude
    : !canOnlyBeLongitude(first) && canOnlyBeLongitude(second)
  return isLatitudeFirst ? toValidCoordinate(first, second) : toValidCoordinate(second, first)
}
