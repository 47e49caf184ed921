import type { ShippingInfo } from '@/api/shipment/shipment-types'
import { checkShippingTimeConflicts, settleNotices } from '@/features/shipment/times/conflicts'
import { toast } from '@/kit/toast'

/** Whether the times may stay. If not, the user has been told why, or wants to change them. */
export async function checkShippingTimes(info: ShippingInfo) {
  const notices = checkShippingTimeConflicts(info)
  const obstacle = await settleNotices(notices)
  if (notices.some(({ level }) => level === 'error')) toast.show(obstacle)
  return !obstacle
}
