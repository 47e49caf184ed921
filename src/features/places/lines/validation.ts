/*
 * Checks lines and their stops before they are stored, and words what is wrong. A rule pairs a
 * test that is truthy when broken with its text, and `firstComplaint` picks the text to show from
 * a list of them. Checks are chained with `??`, so a later one runs when the earlier ones have
 * returned nothing.
 */
import { formatLocation } from '@/utils/coordinates'
import { firstComplaint, type Rule } from '@/utils/rules'
import { lengthOf } from '@/utils/text'
import { VALIDATION_PATTERNS } from '@/utils/validation'
import { pointOf, regionText } from '../address/address'
import { validateLineMileage } from '../address/mileage'
import { outerStops, isStopFilled, MAX_LINE_NAME_LENGTH, MAX_STOPS, stopLabel } from './line'
import type { CommonLine, LineStop } from './line'

export const TOO_MANY_STOPS = `最多仅支持${MAX_STOPS}条地址，无法添加更多`

/**
 * The order counts: a blank name is also shorter than two characters, so the rule for blank names
 * must come first to give the fitting text. Two empty phones don't count as equal.
 */
const SINGLE_LINE_RULES: Rule<CommonLine>[] = [
  [({ name }) => !name.trim(), '请输入地址简称'],
  [({ name }) => lengthOf(name.trim()) < 2, '地址简称至少需要2个字符'],
  [({ name }) => lengthOf(name.trim()) > MAX_LINE_NAME_LENGTH, '地址简称不能超过20个字符'],
  [({ stops: [load] }) => !load.shortName, '请选择装货地址'],
  [({ stops: [, unload] }) => !unload.shortName, '请选择卸货地址'],
  [({ orgId }) => !orgId, '请选择组织'],
  [
    ({ stops: [load, unload] }) => load.phone.trim() && load.phone.trim() === unload.phone.trim(),
    '装卸货联系人电话相同，请重新修改',
  ],
]

/** All but the mileage, which has its say under its own field. */
export const validateSingleLine = (line: CommonLine) => firstComplaint(SINGLE_LINE_RULES, line)

const MULTI_LINE_RULES: Rule<CommonLine>[] = [
  [({ name }) => !name.trim(), '请输入线路简称'],
  [({ orgId }) => !orgId, '请选择所属组织'],
  [({ stops }) => stops.length > MAX_STOPS, TOO_MANY_STOPS],
  [({ stops }) => !outerStops(stops).every(Boolean), '请至少填写一个装货点、一个卸货点'],
]

/**
 * Takes 00:00 to 23:59 with two-digit hours: "09:30" passes, "9:30" and "24:00" don't.
 */
const isTimeOfDay = (text: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)

/**
 * A phone may be left out, but one that is given must match. Opening hours are both blank or both
 * valid, so "08:00" without a closing time is refused.
 */
const stopRules = (label: string): Rule<LineStop>[] => [
  [
    stop => ![regionText(stop), stop.detail, stop.shortName, stop.longitude, stop.latitude].every(Boolean),
    `请完善${label}的省市区、详细地址及地址简称，并选择有效位置`,
  ],
  [stop => !pointOf(stop), `${label}的位置无效，请重新选择`],
  [({ phone }) => phone && !VALIDATION_PATTERNS.phone.test(phone), `${label}的联系电话格式不正确`],
  [
    ({ opensAt, closesAt }) => (opensAt || closesAt) && ![opensAt, closesAt].every(isTimeOfDay),
    `请完善${label}的营业时间`,
  ],
]

/** What the first filled stop that breaks a rule is told. */
export const stopComplaint = (stops: LineStop[], rulesFor: (stop: LineStop) => Rule<LineStop>[]) =>
  stops
    .filter(isStopFilled)
    .map(stop => firstComplaint(rulesFor(stop), stop))
    .find(Boolean)

/** Two stops are one place when their coordinates are equal, whatever their texts say. */
export function findDuplicateStops(stops: LineStop[]) {
  // Keeps the index of each stop. For places A, B, A the first and third have 0 as first index and
  // 2 as last, so both are named, while B has 1 for both. A stop without a valid point has no
  // place and is left out.
  const places = stops.map(pointOf).map(point => point && formatLocation(point))
  const labels = stops
    .filter((_, at) => places[at] && places.indexOf(places[at]) !== places.lastIndexOf(places[at]))
    .map(stop => stopLabel(stops, stop))
  return labels.length ? `${labels.join('、')}详细地址相同，请修改` : undefined
}

/** The first complaint about a line with many stops. */
export const validateCommonLine = (line: CommonLine) =>
  firstComplaint(MULTI_LINE_RULES, line) ??
  stopComplaint(line.stops, stop => stopRules(stopLabel(line.stops, stop))) ??
  findDuplicateStops(line.stops) ??
  validateLineMileage(line.mileageKm)

/**
 * A fence that is off passes whatever its radius. Otherwise "0.5" is fine, while "0", ".5" and
 * "1.2345" are bad.
 */
export const hasBadFence = ({ fenceEnabled, radiusKm }: LineStop) =>
  fenceEnabled && !(/^\d+(\.\d{1,3})?$/.test(radiusKm) && Number(radiusKm) > 0)

export const validateFenceRadii = (stops: LineStop[]) =>
  stopComplaint(stops, stop => [[hasBadFence, `请填写${stopLabel(stops, stop)}有效的围栏半径`]])
