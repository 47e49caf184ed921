import dayjs from 'dayjs'
import type { ShippingTimes } from '@/api/shipment/shipment-types'
import { DATE_TIME } from '@/utils/dates'
import { earliestReservableSlot } from './half-hours'

const HOURS_TO_LOAD = 90
const DAYS_TO_UNLOAD = 90

/** Loading from the first full or half hour that is half an hour away, to the end of that day. */
export function defaultPublishShippingTimes(now = dayjs()): ShippingTimes {
  const load = earliestReservableSlot(now)
  const unload = now.add(DAYS_TO_UNLOAD, 'day')
  return {
    loadStime: load.format(DATE_TIME),
    loadEtime: load.endOf('day').format(DATE_TIME),
    unloadStime: unload.startOf('day').format(DATE_TIME),
    unloadEtime: unload.endOf('day').format(DATE_TIME),
  }
}

/** For the forms whose windows may last for days. */
export function defaultShippingTimes(now = dayjs()): ShippingTimes {
  const minute = now.startOf('minute')
  return {
    loadStime: earliestReservableSlot(now).format(DATE_TIME),
    loadEtime: minute.add(HOURS_TO_LOAD, 'hour').format(DATE_TIME),
    unloadStime: minute.add(DAYS_TO_UNLOAD, 'day').format(DATE_TIME),
    unloadEtime: minute.add(DAYS_TO_UNLOAD + 1, 'day').format(DATE_TIME),
  }
}

export const isShippingTimeEmpty = ({ loadStime, loadEtime, unloadStime, unloadEtime }: ShippingTimes) =>
  ![loadStime, loadEtime, unloadStime, unloadEtime].some(time => time.trim())
