/*
 * Turns a guarantee order into what the detail shows of it: charge, buyer, insurer's phone, and
 * whether it was terminated or has a policy. Orders that should not show give undefined, which
 * also hides their rows among the payment rows.
 */
import type { GuaranteeOrder } from '@/api/guarantee/guarantee-registrations'
import { asText } from '@/utils/text'

const SCENES: Partial<Record<string, string>> = {
  10: '货主购买',
  20: '货主指定',
  30: '司机主动',
  40: '货主购买',
}
const BY_DRIVER = '30'
const VOID_STATUSES = ['90', '91']
const TERMINATING_TRIGGERS = ['1', '2', '3']

/** Undefined for a guarantee that is the driver's own, or never came into force. */
export function guaranteeView(order?: GuaranteeOrder) {
  if (!order || asText(order.registrationScene) === BY_DRIVER) return undefined
  // The trigger decides what rules an order out: with "0" it is the guarantee's status, "90" or
  // "91"; with another trigger it is the late flag being "0".
  const trigger = asText(order.orderTriggerType)
  const isLate = asText(order.isMoreThanHour)
  if (trigger === '0' ? VOID_STATUSES.includes(asText(order.guaranteeStatus)) : isLate === '0')
    return undefined

  // With the late flag at "1", triggers "1" to "3" mean terminated, hence no policy. Trigger "4"
  // is not terminated, yet has no policy either.
  const isTerminated = isLate === '1' && TERMINATING_TRIGGERS.includes(trigger)
  const scene = SCENES[asText(order.regScene || order.registrationScene)]
  return {
    serviceCharge: order.guaranteeServiceCharge,
    buyer: order.buyerName && order.buyerName + (scene ? `(${scene})` : ''),
    insurerPhone: order.insurerPhone,
    isTerminated,
    hasPolicy: !isTerminated && !(isLate === '1' && trigger === '4'),
  }
}
export type GuaranteeView = ReturnType<typeof guaranteeView>
