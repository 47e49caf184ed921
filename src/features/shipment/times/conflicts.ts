// Whether the windows suit the places' business hours and the way between them.
import type { ShippingInfo } from '@/api/shipment/shipment-types'
import type { Side } from '@/features/places/address/address'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { CLOCK, formatDate, readDate } from '@/utils/dates'
import { metresToKm } from '@/utils/figures'
import { windowOf } from './time-text'

export interface ShippingTimeNotice {
  level: 'error' | 'warning'
  message: string
}

type Info = Partial<ShippingInfo>

const AVERAGE_KMH = 80
const HOURS_CONFLICT = { load: '时间选择和营业时间有冲突！', unload: '时间选择和卸货点营业时间有冲突！' }

/** NaN when either is missing, so that every comparison fails. */
const hoursBetween = (from?: string, to?: string) => readDate(to).diff(readDate(from), 'hour', true)

/** The time of day, from a full date or from business hours such as "08:00". */
const clockOf = (time = '') => /^\d\d:\d\d/.exec(time.trim())?.[0] ?? formatDate(time, CLOCK)

/**
 * Clock texts are compared as strings, which works because they are zero-padded: "08:30" <
 * "18:00". Without opening hours nothing is reported; without a closing time only an early choice
 * is.
 */
function hoursConflict(info: Info, side: Side) {
  const opens = clockOf(info[`${side}StartTime`])
  const closes = clockOf(info[`${side}EndTime`])
  // A missing end of the window gives '' and is dropped here, since '' would sort before any
  // opening time.
  const chosen = Object.values(windowOf(info, side)).map(clockOf).filter(Boolean)
  const isClosedAt = (clock: string) => {
    const isEarly = clock < opens
    const isLate = closes !== '' && clock > closes
    const isOpenOvernight = closes !== '' && closes < opens
    // Open 22:00 to 06:00, 12:00 is both before opening and after closing, so closed; 23:00 is
    // only after closing, so open.
    return isOpenOvernight ? isEarly && isLate : isEarly || isLate
  }
  return opens && chosen.some(isClosedAt) ? `${HOURS_CONFLICT[side]}营业时间：${opens} - ${closes}` : ''
}

function speedConflict({ loadEtime, unloadStime, transportMileage }: Info) {
  const hours = hoursBetween(loadEtime, unloadStime)
  const km = metresToKm(transportMileage)
  // From the latest loading to the earliest unloading: 240 km in 2 hours is 120 km/h and warns,
  // 160 km is exactly 80 and doesn't. Zero, negative or unknown hours are left alone here.
  const isRushed = hours > 0 && km !== undefined && km / hours > AVERAGE_KMH
  return isRushed ? '按照车辆平均时速80km,您填写的装卸货时间间隔较短' : ''
}

/**
 * Compares the outermost ends, so overlapping windows pass, and so do equal or missing times.
 */
const orderConflict = ({ loadStime, unloadEtime }: Info) =>
  hoursBetween(loadStime, unloadEtime) < 0 ? '最晚卸货时间不能小于最早装货时间' : ''

export function checkShippingTimeConflicts(info: Info) {
  const notices: ShippingTimeNotice[] = [
    { level: 'error', message: orderConflict(info) },
    { level: 'warning', message: hoursConflict(info, 'load') },
    { level: 'warning', message: hoursConflict(info, 'unload') },
    { level: 'warning', message: speedConflict(info) },
  ]
  return notices.filter(notice => notice.message)
}

/** What stands in the way, or ''. Warnings do so unless the user says to go on. */
export async function settleNotices(notices: ShippingTimeNotice[]) {
  // An error is returned alone and without asking, even when there are warnings beside it.
  const error = notices.find(notice => notice.level === 'error')
  if (error || !notices.length) return error?.message ?? ''

  const warnings = notices.map(notice => notice.message)
  // The buttons are swapped in meaning: confirming goes back to edit and resolves to false, while
  // cancelling rejects with the action 'cancel' and means to go on. A rejection with another
  // action still blocks.
  const goesOn = await useGlobalMessageStore()
    .confirm({
      title: '提醒',
      msg: warnings.join('\n'),
      confirmButtonText: '返回修改',
      cancelButtonText: '继续操作',
    })
    .then(
      () => false,
      ({ result }: UserCancelled) => result.action === 'cancel',
    )
  return goesOn ? '' : warnings.join('；')
}
