// Where a vehicle is and was, from three sources: the paid look-up, a device on board, and the driver's phone.
import { post } from '@/service'

const QUIET = { hideBusinessErrorToast: true }

export interface TrackPoint {
  latitude?: number | string
  longitude?: number | string
  deviceId?: string
  /** The heading, under one of three names. */
  angle?: number | string
  direction?: number | string
  drc?: number | string
}

export interface TrackResult {
  /** 10: still being looked up, 30: failed. */
  queryStatus?: number | string
  multiTrack?: { trackInfoList?: TrackPoint[] }
  pointLocationList?: TrackPoint[]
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

/** The last look-up that was bought for the waybill `queryBizNo`, like the next. */
export const queryLocationHistory = post<{ queryBizNo: string; queryType: 20 }, TrackLookup | null>(
  'gps',
  '/track-loc-order/query-location-his',
)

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
  plateColor?: string
}

interface Period {
  startDate: string
  endDate: string
}

/** Null for a vehicle without a device. */
export const queryDeviceServiceProvider = post<{ waybillId: string }, object | null>(
  'gps',
  '/device-track/query-device-svcprovider',
  QUIET,
)

export const queryDeviceLocation = post<Vehicle, TrackPoint | null>(
  'gps',
  '/device-track/query-device-location',
)

export const queryDeviceTrack = post<Vehicle & Period, TrackPoint[] | null>(
  'gps',
  '/device-track/query-device-track',
)

export const queryDriverLocation = post<{ waybillId: string }, TrackPoint | null>(
  'gps',
  '/driver-track/query-driver-location',
)

export const queryDriverHistoryTrack = post<
  { driverId: string; waybillId: string } & Period,
  TrackPoint[] | Partial<Record<'trackInfoList' | 'list' | 'points', TrackPoint[]>> | null
>('gps', '/driver-track/his-track')
