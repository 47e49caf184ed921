// A window that has just been chosen, against itself and against that of the other side.
import type { ShippingTimes } from '@/api/shipment/shipment-types'
import { SIDE_WORDS, type Side } from '@/features/places/address/address'
import { readDate } from '@/utils/dates'
import { firstComplaint, type Rule } from '@/utils/rules'
import { windowOf } from './time-text'

/** In ms: null for a time that is missing, NaN for one that can't be read. */
type Instant = number | null
/**
 * Both sides are held at once, so a rule for one side can compare it with the other.
 */
type Windows = Record<Side, { from: Instant; to: Instant }>

/**
 * Also the key by which `validateShippingTimeSelection` finds the rule to leave out with
 * `inAnyOrder`; another rule with this same text would be left out too.
 */
const LOADING_FIRST = '请先选择装货时间'
const UNREADABLE = '时间格式不正确，请重新选择'

/**
 * False for null, so a missing time isn't taken for an unreadable one.
 */
const isUnreadable = (time: Instant) => Number.isNaN(time)
/**
 * The null checks matter because `>` would turn null into 0. NaN compares as false, so a missing
 * or unreadable time raises no complaint here.
 */
const isAfter = (one: Instant, other: Instant) => one !== null && other !== null && one > other
const isAtOrAfter = (one: Instant, other: Instant) => one !== null && other !== null && one >= other
const isIncomplete = ({ from, to }: Windows[Side]) => from === null || to === null

/**
 * These need `isIncomplete` ahead of them: two missing times are equal as null and would be called
 * identical.
 */
const ownRules = (side: Side): Rule<Windows>[] => [
  [({ [side]: own }) => isUnreadable(own.from) || isUnreadable(own.to), UNREADABLE],
  [({ [side]: own }) => own.from === own.to, `${SIDE_WORDS[side]}最早时间和最晚时间不能相同`],
]

/**
 * The order of each list decides which complaint is shown: the side's own window comes before the
 * comparison with the other. Loading "08-12" without an unloading window passes, since comparisons
 * with null are false; unloading asks for the loading window first. Loading 08-18 against
 * unloading 13-18 gets past the start times (8 < 13) and fails at the ends (18 >= 18).
 */
const RULES: Record<Side, Rule<Windows>[]> = {
  load: [
    [({ load }) => isIncomplete(load), '请选择装货时间'],
    ...ownRules('load'),
    [({ load }) => isAfter(load.from, load.to), '最晚装货时间不能早于最早装货时间'],
    [({ unload }) => isUnreadable(unload.from), UNREADABLE],
    [({ load, unload }) => isAtOrAfter(load.from, unload.from), '最早装货时间应该早于最早卸货时间'],
    [({ unload }) => isUnreadable(unload.to), '最晚卸货时间格式不正确，请重新选择'],
    [({ load, unload }) => isAfter(load.from, unload.to), '最早装货时间不能晚于最晚卸货时间'],
    [({ load, unload }) => isAtOrAfter(load.to, unload.to), '最晚装货时间应该早于最晚卸货时间'],
  ],
  unload: [
    [({ unload }) => isIncomplete(unload), '请选择卸货时间'],
    [({ load }) => isIncomplete(load), LOADING_FIRST],
    ...ownRules('unload'),
    [({ load }) => isUnreadable(load.from), '装货时间格式不正确，请重新选择'],
    [({ load, unload }) => isAtOrAfter(load.from, unload.from), '最早卸货时间应该大于最早装货时间'],
    [({ load, unload }) => isAfter(load.from, unload.to), '最晚卸货时间不能早于最早装货时间'],
    [({ load }) => isUnreadable(load.to), UNREADABLE],
    [({ load, unload }) => isAtOrAfter(load.to, unload.to), '最晚卸货时间应该大于最晚装货时间'],
  ],
}

/**
 * The empty text is kept apart from an unreadable one, as null and not NaN.
 */
const instantOf = (text: string) => (text ? readDate(text).valueOf() : null)

function instantsOf(times: ShippingTimes, side: Side) {
  const { stime, etime } = windowOf(times, side)
  return { from: instantOf(stime), to: instantOf(etime) }
}

/** What is wrong with this side's window; undefined when nothing is. With `inAnyOrder`, unloading may be chosen first. */
export const validateShippingTimeSelection = (
  side: Side,
  times: ShippingTimes,
  { inAnyOrder = false } = {},
) =>
  firstComplaint(
    RULES[side].filter(([, text]) => !inAnyOrder || text !== LOADING_FIRST),
    { load: instantsOf(times, 'load'), unload: instantsOf(times, 'unload') },
  )
