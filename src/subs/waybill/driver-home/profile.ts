// A driver's public profile, in words.
import {
  getDriverBehaveInfo,
  getDriverHomepage,
  queryDriverHomePageData,
  type BehaviourSegment,
  type DriverProfile,
} from '@/api/waybills/driver-home'
import { labelOf, loadDictionary } from '@/features/platform/dictionaries'
import { formatFigure, kgToTonnes, mmToMetres } from '@/utils/figures'
import { asText } from '@/utils/text'

/**
 * A code without an entry gives undefined, so such a driver has no certificate text.
 */
const CERTIFICATES: Partial<Record<string, string>> = { 3: '三证认证', 5: '五证认证' }

const isTold = (value?: number | null): value is number => asText(value) !== ''

/**
 * A missing bound is replaced by the score itself, so that side holds: with no lower bound and an
 * upper one of 60, a score of 45 passes as 45 <= 45 and 45 <= 60. Both bounds are inclusive, and
 * where two segments share one, the first in the list wins.
 */
const behaviorSegmentLabel = (score: number | undefined, segments: BehaviourSegment[]) =>
  isTold(score)
    ? segments.find(
        ({ scoreLowlmt: low, scoreUplmt: high }) => (low ?? score) <= score && score <= (high ?? score),
      )?.behavSegTitle
    : undefined

/**
 * Bounds of 60 and 80 give '60-80分', a lower bound of 80 alone gives '≥80分', and no bounds give an
 * empty text.
 */
export function behaviorSegmentRangeText({ scoreLowlmt: low, scoreUplmt: high }: BehaviourSegment) {
  if (isTold(low)) return isTold(high) ? `${low}-${high}分` : `≥${low}分`
  return isTold(high) ? `≤${high}分` : ''
}

/**
 * One known size is enough for a text; the others show as '-' so that length, width and height
 * keep their places.
 */
function dimensionsText({ carLength, carWidth, carHeight }: DriverProfile) {
  const sizes = [carLength, carWidth, carHeight]
  if (!sizes.some(isTold)) return ''
  return sizes.map(size => formatFigure(mmToMetres(size), { unit: '米', missing: '-' })).join('x')
}

/** Names the codes of a dictionary; one that it lacks stands for itself. */
async function namesIn(code: string) {
  // The dictionary is awaited once, and the function returned can then name codes without waiting.
  const items = await loadDictionary(code)
  return (value?: string) => labelOf(items, value) || asText(value)
}

export async function loadDriverHome(driverId: string) {
  // These requests don't depend on each other and run together; if one fails, the whole load
  // fails.
  const [{ model: segments }, { model }, carType, carLength, axleCount, emissionLv] = await Promise.all([
    getDriverBehaveInfo(),
    queryDriverHomePageData({ driverCode: driverId }),
    namesIn('own_car_type'),
    namesIn('car_length_enum'),
    namesIn('car_axleCount'),
    namesIn('car_emissionStandard'),
  ])
  const profile = model ?? {}
  // This waits for the profile because it needs its userId, with driverId standing in when there
  // is none.
  const behaviour = (await getDriverHomepage({ userId: profile.userId || driverId })).model ?? {}
  const { carPlateNo, verifyLoadWeight: payload } = profile
  const length = carLength(profile.carLengthTag)

  // The name is the first character of the driver's name, split by code point so that a rare
  // character isn't cut in half. Segments are copied before sorting, highest first, with a missing
  // lower bound counted as 0. The length ends in one unit either way: '13' and '13米' both become
  // '13米'.
  return {
    name: `${[...asText(profile.driverName)][0] ?? '司机'}师傅`,
    certificate: CERTIFICATES[asText(profile.driverThreeFiveCertTag)],
    years: profile.drivingLicenseYear,
    behaviour,
    grade: behaviorSegmentLabel(behaviour.behavScore, segments ?? []),
    segments: [...(segments ?? [])].sort((one, other) => (other.scoreLowlmt ?? 0) - (one.scoreLowlmt ?? 0)),
    vehicle: carPlateNo
      ? {
          plateNo: carPlateNo,
          plateColor: profile.carColor || '2',
          type: asText(profile.carTypeTag),
          figures: {
            车型: carType(profile.carTypeTag),
            车长: length && length.replace(/米?$/, '米'),
            核定载重: formatFigure(kgToTonnes(payload), { unit: '吨' }),
            轴数: axleCount(profile.axleCountTag),
          },
          tags: [dimensionsText(profile), emissionLv(profile.emissionLvTag)].filter(Boolean),
        }
      : undefined,
  }
}

export type DriverHome = Awaited<ReturnType<typeof loadDriverHome>>
