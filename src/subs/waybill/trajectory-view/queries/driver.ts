// The driver's phone, which reports free of charge.
import { getWaybillTraceDeviation, queryWaybillLoadUnload } from '@/api/tracks/check-ins'
import { queryDriverHistoryTrack, queryDriverLocation } from '@/api/tracks/locations'
import { buildDriverCheckpoints } from '@/features/tracks/reading/check-ins'
import { extractDriverTrackList } from '@/features/tracks/reading/points'
import { failedFinding, optional, pointsToShow, windowOf, type Finding, type Subject } from './finding'

const NOTHING = '未获取到司机轨迹定位数据'

async function findPosition(subject: Subject): Promise<Finding> {
  try {
    const { model, message } = await queryDriverLocation({ waybillId: subject.waybillId })
    return model ? { points: pointsToShow(subject, [model]) } : { notice: message || NOTHING }
  } catch (failure) {
    return failedFinding(failure, { refused: NOTHING })
  }
}

async function findCheckIns({ waybillId }: Subject) {
  // optional logs a failed request and gives undefined, so either answer can be missing without
  // losing the other.
  const [checkIns, deviation] = await Promise.all([
    optional('获取司机装卸打卡点失败:', queryWaybillLoadUnload({ waybillId })),
    optional('获取司机打卡点偏差失败:', getWaybillTraceDeviation({ waybillId })),
  ])
  return buildDriverCheckpoints(checkIns, deviation)
}

async function findTrack(subject: Subject): Promise<Finding> {
  const { waybillId, driverId } = subject
  if (!driverId) return { notice: '缺少司机信息，无法查询司机轨迹' }
  // Started before the track is requested, so that both run side by side. It can wait without a
  // handler because optional has already caught the failures of its requests.
  const checking = findCheckIns(subject)
  try {
    const { model } = await queryDriverHistoryTrack({ driverId, waybillId, ...windowOf(subject) })
    const reported = extractDriverTrackList(model)
    const checkIns = await checking
    // Check-ins alone are enough to show, so the notice appears only when both are empty.
    const notice = reported.length || checkIns.length ? undefined : NOTHING
    return { points: pointsToShow(subject, reported), checkIns, notice }
  } catch (failure) {
    const texts = { refused: '未获取到司机轨迹数据', unanswered: '查询司机轨迹失败' }
    // Check-ins are kept even when the track fails. failedFinding throws again for anything that
    // is not a ServiceFailure, and then nothing is returned.
    return { ...failedFinding(failure, texts), checkIns: await checking }
  }
}

export const findByDriver = (subject: Subject) => (subject.isRealtime ? findPosition : findTrack)(subject)
