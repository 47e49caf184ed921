export type Point = [lng: number, lat: number]

/** Reads "120.30,31.57". */
export function pointOf(text = ''): Point | undefined {
  const [, lng, lat] = text.match(/^(-?\d+(?:\.\d+)?),(-?\d+(?:\.\d+)?)$/) ?? []
  return lng && lat ? [Number(lng), Number(lat)] : undefined
}

const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Metres along the great circle. */
export function distance([lng, lat]: Point, [toLng, toLat]: Point) {
  const half = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2
  const chord = half(toLat - lat) + Math.cos(radians(lat)) * Math.cos(radians(toLat)) * half(toLng - lng)
  return 2 * 6_371_000 * Math.asin(Math.sqrt(chord))
}

const directions = ['北', '东北', '东', '东南', '南', '西南', '西', '西北']

export function direction([lng, lat]: Point, [toLng, toLat]: Point) {
  const turn = Math.atan2((toLng - lng) * Math.cos(radians(lat)), toLat - lat) / (2 * Math.PI)
  return directions[Math.round(turn * 8 + 8) % 8]
}

export const inWords = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}米` : `${(metres / 1000).toFixed(1)}公里`
