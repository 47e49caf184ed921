// The device on board, which reports free of charge.
import { queryDeviceLocation, queryDeviceServiceProvider, queryDeviceTrack } from '@/api/tracks/locations'
import { InvoiceType, WaybillStatus } from '@/configs/trade-codes'
import { TrackRights } from '@/features/tracks/rights'
import { queryBlockedMessage } from '@/features/tracks/window/policy'
import { loadRights, may } from '@/store/rights'
import { numberOf } from '@/utils/figures'
import { asText, isSameCode } from '@/utils/text'
import { failedFinding, optional, pointsToShow, windowOf, type Finding, type Subject } from './finding'

/** A device that has what the page wants: a position, or a track. */
export interface DeviceOffer {
  providerName: string
  /** One that no longer reports is asked only when the user taps. */
  isReporting: boolean
}

const NO_LONGER_REPORTING = 21
const NOTHING = '未获取到设备轨迹定位数据'

/**
 * A failure resolves to false instead of rejecting: the map then simply goes without the device.
 * fetchWaybillContext starts this early and awaits it only after other requests, so a rejection
 * could meanwhile go unhandled.
 */
export const mayQueryDevices = () =>
  loadRights().then(
    rights => may(TrackRights.device, rights),
    (failure: unknown) => (console.error('获取设备轨迹权限失败:', failure), false),
  )

const vehicleOf = ({ waybillId, plateNumber, plateColor }: Subject) => ({
  waybillId,
  plateNumber,
  plateColor: numberOf(plateColor),
})

const requestTrack = (subject: Subject) => queryDeviceTrack({ ...vehicleOf(subject), ...windowOf(subject) })

/** A device that has been taken off may still hold the track of a waybill that is signed. */
async function hasKeptTrack(subject: Subject) {
  const { context, isRealtime, plateNumber } = subject
  // The conditions that need no request come first. A current position can't be had from a device
  // that is gone, so a realtime subject ends here.
  if (isRealtime || !plateNumber || !isSameCode(context.waybillStatus, WaybillStatus.SIGNED)) return false
  if (queryBlockedMessage(context, 'device', false)) return false
  // The track itself is requested as the test; a failed request, no model and an empty list all
  // count as no track.
  return Boolean((await optional('查询设备轨迹定位失败:', requestTrack(subject)))?.length)
}

export async function loadDeviceOffer(subject: Subject): Promise<DeviceOffer | undefined> {
  if (!isSameCode(subject.invoiceType, InvoiceType.NONE)) return undefined
  const provider = await optional(
    '获取设备服务商失败:',
    queryDeviceServiceProvider({ waybillId: subject.waybillId }),
  )
  const providerName = asText(provider?.deviceSvcproverName)
  // A missing status counts as reporting. If the provider query failed, the name is empty as well,
  // so there is still no offer.
  const isReporting = !isSameCode(provider?.status, NO_LONGER_REPORTING)
  // A reporting device is offered without a track request. With a status of 21 the kept track
  // decides: found, the offer has isReporting false; not found, there is none.
  return providerName && (isReporting || (await hasKeptTrack(subject)))
    ? { providerName, isReporting }
    : undefined
}

export async function findByDevice(subject: Subject): Promise<Finding> {
  if (!subject.plateNumber) return { notice: '缺少车牌号，无法查询设备轨迹定位' }
  try {
    const { model, message } = await (subject.isRealtime
      ? queryDeviceLocation(vehicleOf(subject))
      : requestTrack(subject))
    // Brings both kinds of answer to a list: a single position p becomes [p], a track stays as it
    // is, and no model gives [].
    const reported = [model ?? []].flat()
    // The notice goes by what was reported, before pointsToShow applies the time window.
    return {
      points: pointsToShow(subject, reported),
      notice: reported.length ? undefined : message || NOTHING,
    }
  } catch (failure) {
    return failedFinding(failure, { refused: NOTHING, unanswered: '查询设备轨迹定位失败' })
  }
}
