import { ref } from 'vue'
import { getShipmentDraft, saveShipmentDraft } from '../draft/shipment-draft'
import { isFindDriver, isSpecialInvoice } from '../model/kinds'
import { NO_HOURS } from '../places/picked-places'
import { checkShippingTimeConflicts, settleNotices } from '../times/conflicts'
import { spellWindow, windowOf, type TimeWindow } from '../times/time-text'
import { validateShippingTimeSelection } from '../times/window-order'
import { onHide } from '@/kit/pages'
import { toast } from '@/kit/toast'
import type { Opening } from './opening'

const COMPLAINT_DURATION = 2500

/** When to load or unload. A valid window is saved in the draft at once, however the page is left. */
export function useTimeWindow({ side, sideWord, draft, hasTime, needsTime }: Opening) {
  const stored = () => (getShipmentDraft() ?? draft).shippingInfo
  const times = ref(windowOf(stored(), side))
  const isChoosing = ref(false)
  onHide(() => (isChoosing.value = false))

  /** Says in the sheet why a window won't do. The places' business hours play no part here. */
  async function checkShippingTimes(chosen: TimeWindow) {
    const info = { ...stored(), ...spellWindow(side, chosen), ...NO_HOURS }
    const msg =
      validateShippingTimeSelection(side, info) ?? (await settleNotices(checkShippingTimeConflicts(info)))
    isChoosing.value = Boolean(msg)
    if (msg) toast.show(msg, { duration: COMPLAINT_DURATION })
    return !msg
  }

  function save(chosen: TimeWindow) {
    const endsValidity = side === 'load' && isFindDriver(draft) && !isSpecialInvoice(draft)
    times.value = chosen
    saveShipmentDraft('shippingInfo', {
      ...spellWindow(side, chosen),
      ...(endsValidity && { goodsValidEtime: chosen.etime }),
    })
  }

  /** Before the page is left. */
  async function isAcceptable() {
    const { stime, etime } = times.value
    if (!hasTime || !(needsTime || stime || etime)) return true
    if (stime && etime) return checkShippingTimes(times.value)
    toast.show(`请选择${sideWord}时间`)
    return false
  }

  return {
    times,
    isChoosing,
    save,
    isAcceptable,
    offer: async (chosen: TimeWindow) => (await checkShippingTimes(chosen)) && save(chosen),
    reread: () => void (times.value = windowOf(stored(), side)),
  }
}
