import dayjs from 'dayjs'
import type { PublishFormData, ShippingTimes } from '@/api/shipment/shipment-types'
import { readDate } from '@/utils/dates'
import { isSame, pick } from '@/utils/records'
import type { PublishPageContext } from '../context/context'
import { isClassic, isFindDriver } from '../model/kinds'
import { defaultPublishShippingTimes } from './default-times'
import { HALF_HOUR } from './half-hours'
import { END_OF_DAY, toDaySlot, windowOf } from './time-text'

/** Whether loading ends with the day, as by default. A draft doesn't tell who has set its times. */
const lastsTheDay = (times: ShippingTimes) => toDaySlot(windowOf(times, 'load'))?.end === END_OF_DAY

const loadingOf = (times: ShippingTimes) => pick(times, 'loadStime', 'loadEtime')

/** Before that, nobody would come to load. */
function publishingTime({ shippingInfo }: PublishFormData) {
  const [now, reserved] = [dayjs(), readDate(shippingInfo.resvPublishTime)]
  return reserved.isAfter(now) ? reserved : now
}

/**
 * The publish page doesn't show its default times, and they pass while it lies open: then they are made anew. Times
 * that the user has chosen, or saved with the goods, stay for the rules to ask about, unless they can't get at them.
 */
export function renewPassedTimes({ form, visible, origin, edits, suggest, reset }: PublishPageContext) {
  const from = publishingTime(form)
  // Times that end within half an hour count as passed, too: nobody would come to load.
  const soon = from.add(HALF_HOUR, 'minute')
  if (!isFindDriver(form) || !readDate(form.shippingInfo.loadEtime).isBefore(soon)) return
  const renewed = { shippingInfo: defaultPublishShippingTimes(from) }
  const isSaved = origin.value === 'submit' || (origin.value === 'draft' && !lastsTheDay(form.shippingInfo))
  // Of a window that the user has chosen, one end may be as by default.
  const { loadStime, loadEtime } = edits.value.shippingInfo ?? {}
  if (!visible('loadingTime')) reset(renewed)
  else if (!isSaved && !loadStime && !loadEtime) suggest(renewed)
}

/** With '' the goods are published at once again. The default times go along, forth and back. */
export function reservePublishing(context: PublishPageContext, time: string) {
  const { form, suggest } = context
  const { shippingInfo } = form
  const before = readDate(shippingInfo.resvPublishTime)
  shippingInfo.resvPublishTime = time
  // The classic forms show their times beside this one.
  if (isClassic(form)) return
  const cameAlong =
    before.isValid() && isSame(loadingOf(shippingInfo), loadingOf(defaultPublishShippingTimes(before)))
  if (cameAlong) suggest({ shippingInfo: loadingOf(defaultPublishShippingTimes(publishingTime(form))) })
  else renewPassedTimes(context)
}
