// A track can be had only for the time that the goods were on the road, and a position only while they are.
import { WaybillStatus } from '@/configs/trade-codes'
import { HistoryStatus } from '@/features/waybills/model/codes'
import { hasReached } from '@/features/waybills/model/progress'
import { hasStatus } from '@/features/waybills/model/readers'
import { formatDate, toTimestamp } from '@/utils/dates'
import { asText } from '@/utils/text'

export type TrackSource = 'device' | 'vehicle' | 'driver'

export interface TrackContext {
  waybillStatus?: string | number
  loadTime?: string
  unloadTime?: string
  cancelTime?: string
  /** False while the steps of a cancelled waybill can't be read. */
  cancelNodesReady?: boolean
}

const { ACCEPTED, LOADING, UNLOADING, UNLOADED, CANCELLING, CANCELLED } = WaybillStatus
const { SET_OUT, AT_LOADING } = HistoryStatus

/** The refusals have words of their own for these. */
const WAYBILL_STATUS_LABELS: Partial<Record<string, string>> = {
  [SET_OUT]: '已出车',
  [AT_LOADING]: '装货签到',
  [LOADING]: '部分装货',
  [UNLOADING]: '部分卸货',
}

export const isDelivered = (context: TrackContext) => hasReached(context, UNLOADED)

/** Only loaded goods wait for the driver's consent to a cancellation. */
const isInTransit = (context: TrackContext) =>
  hasStatus(context, CANCELLING) || (hasReached(context, LOADING) && !isDelivered(context))

/** Here the driver's own steps count, too. Their codes rise like all others. */
const isOnTheWayToLoad = ({ waybillStatus }: TrackContext) =>
  Number(waybillStatus) >= Number(ACCEPTED) && Number(waybillStatus) < Number(LOADING)

/** Its track is complete: there is nothing newer to buy. */
export const isTransportOver = (context: TrackContext) =>
  isDelivered(context) || hasStatus(context, CANCELLED)

const PLATFORM_TIME = /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/

/** NaN for what is unreadable, which lies in no window. The usual form takes a short cut: a track has thousands. */
const parseTrackTime = (text: string) =>
  PLATFORM_TIME.test(text) ? Date.parse(text.replace(' ', 'T')) : toTimestamp(text) || NaN

function refusal({ waybillStatus }: TrackContext, what: string) {
  const label = WAYBILL_STATUS_LABELS[asText(waybillStatus)] ?? WaybillStatus.wordOf(waybillStatus)
  return `${label ? `当前运单状态为${label}` : '运单状态未就绪'}，暂不支持查询${what}`
}

function trackRefusal(context: TrackContext) {
  if (isInTransit(context) || isDelivered(context)) return ''
  if (!hasStatus(context, CANCELLED)) return refusal(context, '所有轨迹')
  if (context.cancelNodesReady === false) return '获取运单装货及取消节点失败，请稍后重试查询轨迹'
  return context.loadTime ? '' : '当前运单装货前已取消，暂不支持查询所有轨迹'
}

/** Each message is '' where the query is allowed. The window of a running transport ends `now`: don't keep it. */
export function buildTrackQueryPolicy(context: TrackContext, now = new Date()) {
  const { loadTime = '', unloadTime = '', cancelTime = '' } = context
  const trackBlockedMessage = trackRefusal(context)
  const mayLocateVehicle = isInTransit(context) || hasStatus(context, UNLOADED)
  const mayLocateDriver = mayLocateVehicle || isOnTheWayToLoad(context)
  const end = hasStatus(context, CANCELLED) ? cancelTime : unloadTime
  return {
    trackBlockedMessage,
    vehicleLocationBlockedMessage: mayLocateVehicle ? '' : refusal(context, '车辆定位'),
    driverLocationBlockedMessage: mayLocateDriver ? '' : refusal(context, '司机定位'),
    minTime: parseTrackTime(loadTime),
    maxTime: isInTransit(context) ? now.getTime() : parseTrackTime(end),
    startDate: trackBlockedMessage ? '' : loadTime,
    endDate: isTransportOver(context) ? end : formatDate(now),
  }
}

type TrackQueryPolicy = ReturnType<typeof buildTrackQueryPolicy>

/** Why this window can't be asked for; '' when it can. */
export function validateTrackQueryWindow(
  policy: TrackQueryPolicy,
  start = policy.startDate,
  end = policy.endDate,
) {
  if (policy.trackBlockedMessage) return policy.trackBlockedMessage
  const [from, until] = [start, end].map(parseTrackTime)
  if (![from, until, policy.minTime, policy.maxTime].every(Number.isFinite))
    return '装卸货或取消时间不完整，暂不支持查询轨迹'
  if (from > until) return '开始时间不能晚于结束时间'
  return from < policy.minTime || until > policy.maxTime ? '查询时间超出当前运单允许的轨迹范围' : ''
}

/** Why this source can't be asked; '' when it can. A device tells its position whatever the status. */
export function queryBlockedMessage(context: TrackContext, source: TrackSource, isRealtime: boolean) {
  const policy = buildTrackQueryPolicy(context)
  if (!isRealtime) return validateTrackQueryWindow(policy)
  return source === 'device' ? '' : policy[`${source}LocationBlockedMessage`]
}

export function filterByTimeWindow<Point extends { utc: string }>(
  points: Point[],
  start: string,
  end: string,
) {
  const [from, until] = [start, end].map(parseTrackTime)
  return points.filter(point => {
    const time = parseTrackTime(point.utc)
    return from <= time && time <= until
  })
}
