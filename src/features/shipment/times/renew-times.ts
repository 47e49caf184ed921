import dayjs from 'dayjs'
import type { ShippingTimes } from '@/api/shipment/shipment-types'
import { readDate } from '@/utils/dates'
import type { PublishPageContext } from '../context/context'
import { isFindDriver } from '../model/kinds'
import { defaultPublishShippingTimes } from './default-times'
import { HALF_HOUR } from './half-hours'
import { END_OF_DAY, toDaySlot, windowOf } from './time-text'

/** Whether loading ends with the day, as by default. A draft doesn't tell who has set its times. */
const lastsTheDay = (times: ShippingTimes) => toDaySlot(windowOf(times, 'load'))?.end === END_OF_DAY

/**
 * The publish page doesn't show its default times, and they pass while it lies open: then they are made anew. Times
 * that the user has chosen, or saved with the goods, stay for the rules to ask about, unless they can't get at them.
 */
export function renewPassedTimes({ form, visible, origin, suggest, reset }: PublishPageContext) {
  // Times that end within half an hour count as passed, too: nobody would come to load.
  const soon = dayjs().add(HALF_HOUR, 'minute')
  if (!isFindDriver(form) || !readDate(form.shippingInfo.loadEtime).isBefore(soon)) return
  const renewed = { shippingInfo: defaultPublishShippingTimes() }
  const isSaved = origin.value === 'submit' || (origin.value === 'draft' && !lastsTheDay(form.shippingInfo))
  if (!visible('loadingTime')) reset(renewed)
  else if (!isSaved) suggest(renewed)
}
