// The platform's positioning service. It keeps the last look-up of each waybill; a fresh one needs a voucher.
import { queryLocation, queryLocationHistory, queryTrack, queryTrackHistory } from '@/api/tracks/locations'
import { buyLookup } from '@/features/tracks/purchase/buy-lookup'
import { resolveRenderData } from '@/features/tracks/reading/points'
import { clearTrackPaymentPending, doubtTrackPayment } from '@/features/tracks/trajectory-payment'
import { isTransportOver } from '@/features/tracks/window/policy'
import { TrajectoryView } from '@/features/waybills/open-trajectory'
import type { Step } from '@/hooks/command/step'
import { isRefusal } from '@/service'
import { isSameCode } from '@/utils/text'
import { failedFinding, pointsToShow, windowOf, type Finding, type Subject } from './finding'

const STILL_LOOKING = 10
const FAILED = 30
const REFUSED = '轨迹查询失败'

export const queryTypeOf = ({ isRealtime }: Subject) =>
  isRealtime ? TrajectoryView.LOCATION : TrajectoryView.TRACK

/** The whole track of a transport that is over is on record, and is never sold. */
export const isTrackHistoryOnly = ({ isRealtime, context }: Subject) =>
  !isRealtime && isTransportOver(context)

const stopAwaitingPayment = (subject: Subject) =>
  clearTrackPaymentPending(subject.waybillId, queryTypeOf(subject))

/** The next tap asks the history whether the look-up is still paid for, and the user before another is bought. */
const doubtPayment = (subject: Subject) => doubtTrackPayment(subject.waybillId, queryTypeOf(subject))

function periodOf(subject: Subject) {
  const { startDate, endDate } = windowOf(subject)
  return { queryStartTime: startDate, queryEndTime: endDate }
}

async function fetchHistoryApi(subject: Subject) {
  const queryBizNo = subject.waybillId
  const { model } = await (subject.isRealtime
    ? queryLocationHistory({ queryBizNo, queryType: 20 })
    : queryTrackHistory({ queryBizNo, queryType: 10, ...periodOf(subject) }))
  // Reached only once the history has answered; a failed request leaves the mark of a pending
  // payment in place.
  if (isTrackHistoryOnly(subject)) stopAwaitingPayment(subject)
  return model
}

export async function findInHistory(subject: Subject): Promise<Finding> {
  try {
    const model = await fetchHistoryApi(subject)
    // With every field left out, useFindings keeps what the vehicle source had already found.
    if (!model) return {}
    const { queryNo = '' } = model
    const points = pointsToShow(subject, resolveRenderData(model, subject.isRealtime).reported)
    // A look-up with a queryNo can still be refreshed, so it doesn't count as earlier. Without one
    // the points do, except for a transport that is over: its track on record is final.
    return { queryNo, points, isEarlier: !queryNo && !isTrackHistoryOnly(subject) }
  } catch (failure) {
    console.error('历史查询失败:', failure)
    return { hasFailed: true }
  }
}

/**
 * Uses a voucher already paid for. The queryNo in the result decides what follows: handed back,
 * the voucher can be tried again without paying; '' means that it is spent or in doubt. Where
 * points are left out, those found before stay on the map.
 */
export async function findWithVoucher(subject: Subject, queryNo: string): Promise<Finding> {
  const { isRealtime } = subject
  try {
    const { model, message } = await (isRealtime
      ? queryLocation({ queryNo })
      : queryTrack({ queryNo, ...periodOf(subject) }))
    if (!model) return { queryNo, notice: message || REFUSED }
    const { reported, queryStatus } = resolveRenderData(model, isRealtime)
    // Points that came while the look-up is still running are not held back: they fall through and
    // are shown.
    if (isSameCode(queryStatus, STILL_LOOKING) && !reported.length)
      return { queryNo, notice: '查询中，请稍后重试' }

    if (isSameCode(queryStatus, FAILED)) {
      doubtPayment(subject)
      return { queryNo: '', notice: model.paymentResultDesc || message || '查询失败' }
    }
    // The payment stops being awaited only here, after an answer that is neither missing, still
    // empty while running, nor failed. The earlier returns leave the mark as it was.
    stopAwaitingPayment(subject)
    if (isRealtime && !reported.length) return { queryNo, notice: message || '暂无定位数据' }
    return { queryNo, points: pointsToShow(subject, reported), isEarlier: false }
  } catch (failure) {
    // The voucher may have expired.
    if (isRefusal(failure)) doubtPayment(subject)
    // A refusal drops the voucher. When no answer came it is kept, since it may still be good.
    // queryNo stands after the spread, so the result states it in either case.
    return { ...failedFinding(failure, { refused: REFUSED }), queryNo: isRefusal(failure) ? '' : queryNo }
  }
}

/** After a payment, whose voucher the history names as soon as the platform has heard of it. */
export async function refreshPaidQuery(subject: Subject): Promise<Finding> {
  const earlier = await findInHistory(subject)
  if (isTrackHistoryOnly(subject)) return earlier
  // The voucher's answer is spread last and wins, while fields that it leaves out keep the
  // history's. If it is still looking, the history's points stay beside the new notice.
  if (earlier.queryNo) return { ...earlier, ...(await findWithVoucher(subject, earlier.queryNo)) }
  return { ...earlier, queryNo: '', notice: '支付结果同步中，请稍后重试查询' }
}

export function buyVoucher(step: Step, subject: Subject) {
  const { waybillId, plateNumber, plateColor, isRealtime } = subject
  const lookup = { waybillId, queryType: queryTypeOf(subject), plateNumber, plateColor }
  // Handed over as a function, so that the history can be asked when the purchase needs it. Unlike
  // findInHistory it lets a failure reject instead of passing it off as no voucher.
  const findVoucher = async () => (await fetchHistoryApi(subject))?.queryNo
  return buyLookup(step, isRealtime ? lookup : { ...lookup, ...windowOf(subject) }, findVoucher)
}
