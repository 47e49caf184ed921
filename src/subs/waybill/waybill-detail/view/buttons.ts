// Where a waybill's actions stand in its detail.
import { offeredAmong, type Viewer, type WaybillActionType } from '@/features/waybills/actions/offered'
import { isMatchOrTmsBizWaybill, isNetworkFreightWaybill } from '@/features/waybills/model/kinds'
import type { WaybillRecord } from '@/features/waybills/model/readers'
import { canCancelBeforeLoading } from '@/features/waybills/model/rules'

interface Bar {
  /** From the right to the left; the first of `main` stands out. */
  main: WaybillActionType[]
  plain: WaybillActionType[]
  /** Behind "更多". Those that are buttons, too, move there in this order while the bar is too full. */
  menu: WaybillActionType[]
  maxVisible: number
}

const CHANGES: WaybillActionType[] = ['resend', 'modifyFreight', 'edit']
const CONTRACTS: WaybillActionType[] = ['carriageContract', 'freightContract']

const NETWORK_BAR: Bar = {
  main: ['delete', 'payReconciled', 'settle'],
  plain: ['cancel', 'withdrawCancel', 'resend', 'locate', 'modifyFreight', 'edit'],
  menu: ['locate', 'evaluate', ...CHANGES, ...CONTRACTS],
  maxVisible: 2,
}

/** Once the goods are on board, cancelling is kept out of the thumb's way. */
function matchBar(waybill: WaybillRecord): Bar {
  const cancelIf = (isHere: boolean): WaybillActionType[] => (isHere ? ['cancel'] : [])
  const isEarly = canCancelBeforeLoading(waybill)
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

/** Undefined for a waybill of neither kind. */
export function barOf(waybill: WaybillRecord, viewer: Viewer) {
  const bar = isMatchOrTmsBizWaybill(waybill)
    ? matchBar(waybill)
    : isNetworkFreightWaybill(waybill) && NETWORK_BAR
  if (!bar) return undefined
  const wanted = offeredAmong([...bar.main, ...bar.plain], waybill, viewer)
  const moved = bar.menu
    .filter(type => wanted.some(action => action.type === type))
    .slice(0, Math.max(0, wanted.length - bar.maxVisible))
  const buttons = wanted.filter(({ type }) => !moved.includes(type))
  const menu = offeredAmong(bar.menu, waybill, viewer).filter(
    ({ type }) => !buttons.some(one => one.type === type),
  )
  const actions = [
    ...buttons.map(action => ({ ...action, isPlain: !bar.main.includes(action.type) })),
    ...menu.map(action => ({ ...action, pinToMore: true })),
  ]
  return { actions, maxVisible: bar.maxVisible }
}
