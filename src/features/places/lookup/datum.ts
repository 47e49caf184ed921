import type { Coordinate } from '@/kit/map'

const { PI, abs, cos, sin, sqrt } = Math
const EARTH_RADIUS = 6_378_245
const ECCENTRICITY_SQUARED = 0.006_693_421_622_965_943

const wave = (degrees: number, ...terms: [metres: number, period: number][]) =>
  (terms.reduce((sum, [metres, period]) => sum + metres * sin((degrees * PI) / period), 0) * 2) / 3

/**
 * A browser tells positions in WGS-84; China's maps and the platform use GCJ-02, which lies some hundred metres
 * off. The numbers are those of the common approximation of that shift.
 */
export function toMapDatum({ latitude, longitude }: Coordinate): Coordinate {
  const isAbroad = longitude < 72 || longitude > 138 || latitude < 1 || latitude > 56
  if (isAbroad) return { latitude, longitude }

  const x = longitude - 105
  const y = latitude - 35
  const both = 0.1 * x * y + wave(x, [20, 1 / 6], [20, 1 / 2])
  const north = both - 100 + 2 * x + 3 * y + 0.2 * y * y + 0.2 * sqrt(abs(x))
  const east = both + 300 + x + 2 * y + 0.1 * x * x + 0.1 * sqrt(abs(x))
  const northWaves = wave(y, [20, 1], [40, 3], [160, 12], [320, 30])
  const eastWaves = wave(x, [20, 1], [40, 3], [150, 12], [300, 30])

  const radians = (latitude * PI) / 180
  const flattening = 1 - ECCENTRICITY_SQUARED * sin(radians) ** 2
  const metresPerDegree = (EARTH_RADIUS * PI) / 180 / sqrt(flattening)
  return {
    latitude: latitude + (north + northWaves) / ((metresPerDegree * (1 - ECCENTRICITY_SQUARED)) / flattening),
    longitude: longitude + (east + eastWaves) / (metresPerDegree * cos(radians)),
  }
}
