// Where a waybill's actions stand in its detail.
import { InvoiceType } from '@/configs/trade-codes'
import { offeredAmong } from '@/hooks/command/action'
import { WAYBILL_ACTIONS, type WaybillActionType } from '../../actions/table'
import type { WaybillViewer } from '../../actions/viewer'
import { isConsigned } from '../../model/consigned'
import { isMatchOrTmsBizWaybill, isNetworkFreightWaybill, isSpecialInvoiceWaybill } from '../../model/kinds'
import { isBeforeLoading } from '../../model/progress'
import { getInvoiceType, type WaybillRecord } from '../../model/readers'
import { hasWaybillActionOverflow } from '../../model/rules'

interface Bar {
  /** From the right to the left; the first of `main` stands out. */
  main: WaybillActionType[]
  /**
   * A button that `menu` does not list cannot move there: it stays in the bar even when the bar
   * holds more than `maxVisible`.
   */
  plain: WaybillActionType[]
  /** Behind "更多". Those that are buttons, too, move there in this order while the bar is too full. */
  menu: WaybillActionType[]
  maxVisible: number
}

/**
 * The order counts: it is the order in which these leave a bar that is too full.
 */
const CHANGES: WaybillActionType[] = ['resend', 'modifyFreight', 'edit']
const CONTRACTS: WaybillActionType[] = ['carriageContract', 'freightContract']

/**
 * "locate" leads the menu, so it is the first button to give way. The actions in `main` are
 * missing from the menu and therefore keep their place.
 */
const NETWORK_BAR: Bar = {
  main: ['delete', 'payReconciled', 'settle'],
  plain: ['cancel', 'withdrawCancel', 'resend', 'locate', 'modifyFreight', 'edit'],
  menu: ['locate', 'evaluate', ...CHANGES, ...CONTRACTS],
  maxVisible: 2,
}

/** Once the goods are on board, cancelling is kept out of the thumb's way. */
function matchBar(waybill: WaybillRecord): Bar {
  // Cancelling lands either among the buttons or in the menu, not in both. Before loading it is
  // thus a button that cannot be moved away.
  const cancelIf = (isHere: boolean): WaybillActionType[] => (isHere ? ['cancel'] : [])
  const isEarly = isBeforeLoading(waybill)
  return {
    main: ['delete', 'confirmReceipt'],
    plain: [
      'payFreight',
      ...cancelIf(isEarly),
      'withdrawCancel',
      'resend',
      'locate',
      'signContract',
      'modifyFreight',
      'edit',
    ],
    menu: [...CHANGES, ...cancelIf(!isEarly), 'reverse', 'evaluate', ...CONTRACTS],
    maxVisible: 3,
  }
}

function consignedBar(waybill: WaybillRecord): Bar | undefined {
  const invoiceType = getInvoiceType(waybill)
  // An invoice type that has no word makes the waybill one of unknown kind, which gets no bar; a
  // waybill without any invoice type still gets one.
  if (invoiceType && !InvoiceType.wordOf(invoiceType)) return undefined
  const locate = isSpecialInvoiceWaybill(waybill) ? ['locate' as const] : []
  // Locating is offered for special-invoice waybills alone. It goes behind "更多" when the waybill
  // has an action overflow, and stands among the buttons otherwise.
  const [plain, menu] = hasWaybillActionOverflow(waybill) ? [[], locate] : [locate, []]
  return { main: [], plain: [...plain, 'modifyFreightAsShipper', 'editAsShipper'], menu, maxVisible: 3 }
}

function layoutOf(waybill: WaybillRecord) {
  // Being consigned comes before the business type, so a consigned waybill gets the consignor's
  // bar whatever its type.
  if (isConsigned(waybill)) return consignedBar(waybill)
  if (isMatchOrTmsBizWaybill(waybill)) return matchBar(waybill)
  return isNetworkFreightWaybill(waybill) ? NETWORK_BAR : undefined
}

/** Undefined for a waybill of no known kind. */
export function barOf(waybill: WaybillRecord, viewer: WaybillViewer) {
  const bar = layoutOf(waybill)
  if (!bar) return undefined
  // The layout only proposes. `offeredAmong` narrows it for this waybill and viewer before
  // anything is counted, so actions that are not offered take up no room.
  const wanted = offeredAmong(WAYBILL_ACTIONS, [...bar.main, ...bar.plain], waybill, viewer)
  // As many buttons move as exceed `maxVisible`, picked in menu order. If delete, cancel, locate
  // and edit are offered in the network bar, 4 - 2 = 2 must go: locate and edit, leaving delete
  // and cancel.
  const moved = bar.menu
    .filter(type => wanted.some(action => action.type === type))
    .slice(0, Math.max(0, wanted.length - bar.maxVisible))
  const buttons = wanted.filter(({ type }) => !moved.includes(type))
  // Holds the moved buttons as well as the actions that stand only in the menu. What stayed a
  // button is taken out, so that no action shows twice.
  const menu = offeredAmong(WAYBILL_ACTIONS, bar.menu, waybill, viewer).filter(
    ({ type }) => !buttons.some(one => one.type === type),
  )
  const actions = [
    ...buttons.map(action => ({ ...action, isPlain: !bar.main.includes(action.type) })),
    ...menu.map(action => ({ ...action, pinToMore: true })),
  ]
  return { actions, maxVisible: bar.maxVisible }
}
