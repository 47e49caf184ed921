// Where a vehicle is and was, from three sources: the paid look-up, a device on board, and the driver's phone.
import { post, type ApiResponse } from '@/service'

// Callers tell the user of failures: each source has its own words, and some failures need none.

type Figure = number | string

/** Each service has its own names for the same few things. */
export interface ReportedPoint
  extends
    Partial<Record<'latitude' | 'lat' | 'longitude' | 'lng', Figure>>,
    Partial<Record<'angle' | 'direction' | 'drc', Figure>>,
    Partial<Record<'speed' | 'spd' | 'velocity', Figure>>,
    Partial<Record<'gpsDate' | 'reportTime' | 'utc' | 'gpsTime' | 'createTime' | 'time', string>>,
    Partial<Record<'licensePlateNumber' | 'plateNo' | 'plateNumber', string>>,
    Partial<Record<'address' | 'adr', string>> {}

interface TrackResult {
  /** 10: still being looked up, 30: failed. */
  queryStatus?: number | string
  multiTrack?: { trackInfoList?: ReportedPoint[] }
  pointLocationList?: ReportedPoint[]
}

/** The result stands in the answer itself, or one level down. */
export interface TrackLookup extends TrackResult {
  queryNo?: string
  paymentResultDesc?: string
  trackLocOrderQueryResultDTO?: TrackResult
}

interface LookupPeriod {
  queryStartTime: string
  queryEndTime: string
}

/** The last look-up that was bought for the waybill `queryBizNo`. */
export const queryLocationHistory = post<{ queryBizNo: string; queryType: 20 }, TrackLookup | null>(
  'gps',
  '/track-loc-order/query-location-his',
)

/** The last look-up that was bought for the waybill `queryBizNo`. */
export const queryTrackHistory = post<
  { queryBizNo: string; queryType: 10 } & LookupPeriod,
  TrackLookup | null
>('gps', '/track-loc-order/query-track-his')

export const queryLocation = post<{ queryNo: string }, TrackLookup | null>(
  'gps',
  '/track-loc-order/query-location',
)

export const queryTrack = post<{ queryNo: string } & LookupPeriod, TrackLookup | null>(
  'gps',
  '/track-loc-order/query-track',
)

interface Vehicle {
  waybillId: string
  plateNumber: string
  plateColor?: number
}

interface Period {
  startDate: string
  endDate: string
}

export interface DeviceProvider {
  deviceSvcproverName?: string
  /** 21: the device no longer reports. */
  status?: number | string
}

/** These may answer without `succeed`. */
const FREE = {
  isSuccess: ({ succeed, model }: Partial<ApiResponse>) => succeed !== false && Boolean(model),
}

/** Null for a vehicle without a device. */
export const queryDeviceServiceProvider = post<{ waybillId: string }, DeviceProvider | null>(
  'gps',
  '/device-track/query-device-svcprovider',
  FREE,
)

export const queryDeviceLocation = post<Vehicle, ReportedPoint | null>(
  'gps',
  '/device-track/query-device-location',
  FREE,
)

export const queryDeviceTrack = post<Vehicle & Period, ReportedPoint[] | null>(
  'gps',
  '/device-track/query-device-track',
  FREE,
)

export const queryDriverLocation = post<{ waybillId: string }, ReportedPoint | null>(
  'gps',
  '/driver-track/query-driver-location',
  FREE,
)

export type DriverTrack =
  ReportedPoint[] | Partial<Record<'trackInfoList' | 'list' | 'points', ReportedPoint[]>> | null

export const queryDriverHistoryTrack = post<{ driverId: string; waybillId: string } & Period, DriverTrack>(
  'gps',
  '/driver-track/his-track',
  FREE,
)
