// The positioning service that is paid for. A look-up that was bought can be repeated until the day ends.
import dayjs from 'dayjs'
import type {
  queryLocation,
  queryLocationHistory,
  queryTrack,
  queryTrackHistory,
} from '../../../src/api/tracks/locations'
import type { LookupOrder, saveTrackQueryOrder } from '../../../src/api/tracks/lookup-orders'
import { ok, refuse } from '../../answer'
import { area, type Call } from '../../area'
import { ownRows } from '../../people/own-rows'
import { visibleWaybill } from '../../trade/book'
import { timeText } from '../../trade/entries'
import type { Waybill, WaybillStatus } from '../../trade/records'
import { requireStatus } from '../../trade/waybills/waybills'
import { openPayment } from '../payments/payments'
import { LOOKUP_PRICE, spendTrackCounts } from '../payments/track-counts'
import { earlierLookup, endOf, positionOf } from './journey'
import { degreesOf, LOCATING, reportedTrack } from './reports'

/**
 * Both kinds of look-up are named by the type of the orders, so one row shape serves tracks and
 * positions.
 */
type QueryType = LookupOrder['queryType']

interface Lookup {
  queryNo: string
  waybillId: string
  queryType: QueryType
  paidAt: Date
  /** The last time. */
  madeAt: Date
}

const [TRACK, POSITION] = [10, 20] as const
const BY_COUNT = 20
const DONE = 20
/**
 * A track can be bought in these statuses alone; for a position the order below adds unloaded.
 */
const ON_THE_ROAD: WaybillStatus[] = ['loading', 'loaded', 'unloading', 'cancelling']

/** Of each company, the newest first: carrier and consignor pay each for their own. */
const lookups = area({ seed: () => new Map<string, Lookup[]>() })

type Asking = Pick<Call<Map<string, Lookup[]>>, 'state' | 'of' | 'user'>

const lookupsOf = ({ state, user }: Asking) => ownRows(state, user)

/**
 * What counts is the calendar day of payment, not 24 hours: a look-up paid for at 23:50 ends ten
 * minutes later. Repeating it doesn't prolong it, as madeAt plays no part here.
 */
const isValid = (lookup: Lookup | undefined) => lookup !== undefined && dayjs().isSame(lookup.paidAt, 'day')

/**
 * Takes the first match, which is the newest because enter puts new rows in front. It may be from
 * an earlier day, so callers check isValid as well.
 */
const lastLookup = (call: Asking, { id }: Waybill, type: QueryType) =>
  lookupsOf(call).find(({ waybillId, queryType }) => waybillId === id && queryType === type)

/** Seeded lorries of the market count as looked up a while ago. */
const lastMadeAt = (waybill: Waybill, lookup: Lookup | undefined) =>
  lookup?.madeAt ?? (waybill.seededAt && waybill.kind !== 'tms' ? earlierLookup(waybill.seededAt) : undefined)

/**
 * The period comes with each query, while the time of the look-up decides up to when the lorry is
 * followed.
 */
function trackResult(
  call: Asking,
  waybill: Waybill,
  period: Record<`query${'Start' | 'End'}Time`, string>,
  at: Date,
) {
  const fixes = reportedTrack(call, waybill, { from: period.queryStartTime, until: period.queryEndTime, at })
  const trackInfoList = fixes.map(fix => {
    const { longitude: lng, latitude: lat } = degreesOf(fix)
    return { lng, lat, spd: fix.speed, drc: fix.heading, utc: timeText(fix.at) }
  })
  return { queryStatus: DONE, multiTrack: { trackInfoList } }
}

function positionResult(waybill: Waybill, at: Date) {
  // Without a position the fallback is an empty array, which flat turns into an empty list; a
  // single fix becomes a list of one.
  const pointLocationList = [positionOf(waybill, at) ?? []].flat().map(fix => ({
    ...degreesOf(fix),
    licensePlateNumber: waybill.driver.vehicle.plate,
    speed: fix.speed,
    direction: fix.heading,
    gpsDate: timeText(fix.at),
  }))
  return { queryStatus: DONE, pointLocationList }
}

/**
 * An expired look-up still gives its madeAt, so the old result can be shown again, but no queryNo,
 * so it can't be repeated without paying.
 */
function historyOf(call: Asking, waybillId: string, type: QueryType) {
  const waybill = visibleWaybill(call, waybillId)
  const lookup = lastLookup(call, waybill, type)
  return {
    waybill,
    madeAt: lastMadeAt(waybill, lookup),
    queryNo: isValid(lookup) ? lookup?.queryNo : undefined,
  }
}

/** Looks again. */
function redeem(call: Asking, queryNo: string, type: QueryType) {
  // The type has to match too: the number of a track can't be used to ask for a position.
  const lookup = lookupsOf(call).find(one => one.queryNo === queryNo && one.queryType === type)
  if (!lookup || !isValid(lookup)) refuse('查询凭证不存在或已过期')
  const waybill = visibleWaybill(call, lookup.waybillId)
  // Only madeAt moves on, so the history shows the latest result while the right to repeat still
  // ends with the day of payment. It comes after the waybill is found, so a refusal there leaves
  // the old time.
  lookup.madeAt = new Date()
  return waybill
}

const GPS = '/gateway/rdk-gps'

/** The track of a transport that is over is on record, whether it was bought or not. */
lookups.on<typeof queryTrackHistory>(`${GPS}/track-loc-order/query-track-his`, LOCATING, call => {
  const { waybill, madeAt, queryNo } = historyOf(call, call.body.queryBizNo, TRACK)
  // The end of the transport goes before the last look-up. If there is neither, the answer carries
  // no result.
  const at = endOf(waybill) ?? madeAt
  return ok(at && { queryNo, trackLocOrderQueryResultDTO: trackResult(call, waybill, call.body, at) })
})

lookups.on<typeof queryLocationHistory>(`${GPS}/track-loc-order/query-location-his`, LOCATING, call => {
  // Unlike a track, a position needs an earlier look-up, real or seeded, even when the transport
  // is over.
  const { waybill, madeAt, queryNo } = historyOf(call, call.body.queryBizNo, POSITION)
  return ok(madeAt && { queryNo, trackLocOrderQueryResultDTO: positionResult(waybill, madeAt) })
})

lookups.on<typeof queryTrack>(`${GPS}/track-loc-order/query-track`, LOCATING, call => {
  const waybill = redeem(call, call.body.queryNo, TRACK)
  return ok({ trackLocOrderQueryResultDTO: trackResult(call, waybill, call.body, new Date()) })
})

lookups.on<typeof queryLocation>(`${GPS}/track-loc-order/query-location`, LOCATING, call =>
  ok({ trackLocOrderQueryResultDTO: positionResult(redeem(call, call.body.queryNo, POSITION), new Date()) }),
)

/** Each order costs its count, however many were bought before. */
lookups.on<typeof saveTrackQueryOrder>('S /track-loc-order/save-order', 'waybills.track', call => {
  const { waybillId, queryType, paymentMethod, payableAmount, startDate, endDate } = call.body
  const waybill = visibleWaybill(call, waybillId)
  // A function because it is needed twice: at the order and again when requireDue runs, as the
  // lorry may have moved on in between.
  const requireOnTheRoad = () =>
    requireStatus(waybill, queryType === TRACK ? ON_THE_ROAD : [...ON_THE_ROAD, 'unloaded'], '查询')
  requireOnTheRoad()
  if (queryType === TRACK && !(startDate && endDate)) refuse('请选择查询时间段')

  function enter() {
    // Counts the company's own rows before adding one: the first is CX9100001, the third
    // CX9100003. Rows must therefore never be removed, or a number would be given twice.
    const queryNo = `CX${9_100_001 + lookupsOf(call).length}`
    const now = new Date()
    // In front, because lastLookup relies on the newest being first.
    lookupsOf(call).unshift({ queryNo, waybillId, queryType, paidAt: now, madeAt: now })
    return queryNo
  }
  if (paymentMethod === BY_COUNT) {
    // Spent before the look-up is entered, so that a refusal here leaves no look-up behind.
    spendTrackCounts(call, 1)
    return ok({ queryNo: enter() })
  }

  if (payableAmount !== LOOKUP_PRICE) refuse('支付金额不正确')
  // Holds for cash only, but looks at every earlier purchase: a position bought by count today
  // stops a second one for cash, while a track of the same waybill can still be paid for.
  function requireDue() {
    requireOnTheRoad()
    if (isValid(lastLookup(call, waybill, queryType))) refuse('该查询今日已支付，请勿重复支付')
  }
  const bill = {
    付款项目: queryType === TRACK ? '查询轨迹' : '查询定位',
    收款方: '舟衡货运平台',
    车辆: waybill.driver.vehicle.plate,
  }
  // No queryNo is in this answer, since enter runs as onPaid and makes the number only then.
  return ok(openPayment(call, { uCode: '100', amount: LOOKUP_PRICE, bill, requireDue, onPaid: enter }))
})

export default lookups
