import dayjs from 'dayjs'
import type { ShippingTimes } from '@/api/shipment/shipment-types'

const WRITTEN = 'YYYY-MM-DD HH:mm:ss'
const HALF_HOUR = 30
const DAYS_TO_UNLOAD = 90

/** Loading from the first full or half hour that is half an hour away, to the end of that day. */
export function defaultPublishShippingTimes(now = dayjs()): ShippingTimes {
  const soon = now.add(HALF_HOUR, 'minute')
  const load = soon.startOf('hour').add(Math.ceil(soon.minute() / HALF_HOUR) * HALF_HOUR, 'minute')
  const unload = now.add(DAYS_TO_UNLOAD, 'day')
  return {
    loadStime: load.format(WRITTEN),
    loadEtime: load.endOf('day').format(WRITTEN),
    unloadStime: unload.startOf('day').format(WRITTEN),
    unloadEtime: unload.endOf('day').format(WRITTEN),
  }
}

export const isShippingTimeEmpty = ({ loadStime, loadEtime, unloadStime, unloadEtime }: ShippingTimes) =>
  ![loadStime, loadEtime, unloadStime, unloadEtime].some(time => time.trim())
