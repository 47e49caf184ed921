// Where a card's actions stand, the most important first.
import { offeredAmong } from '@/hooks/command/action'
import { WAYBILL_ACTIONS, type WaybillActionType } from '../actions/table'
import type { WaybillViewer } from '../actions/viewer'
import { isConsigned } from '../model/consigned'
import { isMatchOrTmsBizWaybill, isNetworkFreightWaybill } from '../model/kinds'
import { isBeforeLoading } from '../model/progress'
import type { WaybillRecord } from '../model/readers'
import { hasWaybillActionOverflow } from '../model/rules'

interface Layout {
  /** Buttons of which the first stands out. */
  main: WaybillActionType[]
  /** Buttons while there is room. */
  plain: WaybillActionType[]
  more: WaybillActionType[]
  /** How many buttons there is room for. */
  room: number
}

const CHANGES: WaybillActionType[] = ['edit', 'modifyFreight', 'resend']
const PAPERS: WaybillActionType[] = ['evaluate', 'carriageContract', 'freightContract']

function layoutOf(waybill: WaybillRecord): Layout | undefined {
  if (isConsigned(waybill)) {
    const locate = hasWaybillActionOverflow(waybill) ? [] : ['locate' as const]
    return { main: [], plain: [...locate, 'modifyFreightAsShipper', 'editAsShipper'], more: [], room: 3 }
  }
  if (isNetworkFreightWaybill(waybill))
    return {
      main: ['delete', 'payReconciled', 'settle'],
      plain: ['cancel', 'locate', 'viewContract', ...CHANGES],
      more: [...PAPERS, 'supplementInsurance'],
      room: 2,
    }
  if (!isMatchOrTmsBizWaybill(waybill)) return undefined
  // Once the goods are on the vehicle, cancelling is the exception.
  const cancel = (isHere: boolean) => (isHere ? ['cancel' as const] : [])
  const isEarly = isBeforeLoading(waybill)
  return {
    main: ['delete', 'confirmReceipt', 'payFreight', ...cancel(isEarly), 'locate'],
    plain: ['viewContract', 'signContract', ...CHANGES],
    more: [...cancel(!isEarly), 'reverse', ...PAPERS],
    room: 3,
  }
}

/** For the `ActionBar`; none for a waybill of no known kind. */
export function selectWaybillCardActions(waybill: WaybillRecord, viewer: WaybillViewer) {
  const layout = layoutOf(waybill)
  if (!layout) return []
  const { main, plain, more, room } = layout
  const buttons = offeredAmong(WAYBILL_ACTIONS, [...main, ...plain], waybill, viewer)
  return [...buttons, ...offeredAmong(WAYBILL_ACTIONS, more, waybill, viewer)].map((action, index) => ({
    ...action,
    isPlain: !main.includes(action.type),
    pinToMore: index >= Math.min(room, buttons.length),
  }))
}
