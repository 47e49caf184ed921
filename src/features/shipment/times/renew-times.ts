import { readDate } from '@/utils/dates'
import type { PublishPageContext } from '../context/context'
import { isFindDriver } from '../form/kinds'
import { defaultPublishShippingTimes } from './default-times'

/**
 * The publish page doesn't show its default times, and they pass while it lies open: then they are made anew. Times
 * that the user has chosen, or saved with the goods, stay for the rules to ask about, unless he can't get at them.
 */
export function renewPassedTimes({ form, visible, origin, suggest, reset }: PublishPageContext) {
  if (!isFindDriver(form) || !readDate(form.shippingInfo.loadEtime).isBefore()) return
  const renewed = { shippingInfo: defaultPublishShippingTimes() }
  if (!visible('loadingTime')) reset(renewed)
  else if (origin.value !== 'submit' && origin.value !== 'draft') suggest(renewed)
}
