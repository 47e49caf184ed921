// Where a waybill's actions stand in its detail. The most important comes first; the last give way first.
import { offeredAmong, type Viewer, type WaybillActionType } from '@/features/waybills/actions/offered'
import { isMatchOrTmsBizWaybill, isNetworkFreightWaybill } from '@/features/waybills/model/kinds'
import type { WaybillRecord } from '@/features/waybills/model/readers'
import { canCancelBeforeLoading } from '@/features/waybills/model/rules'

type Bar = Record<'main' | 'plain' | 'menu', WaybillActionType[]> & { maxVisible: number }

const LOOKING_BACK: WaybillActionType[] = ['evaluate', 'carriageContract', 'freightContract']
const CHANGES: WaybillActionType[] = ['edit', 'modifyFreight', 'resend']

const NETWORK_BAR: Bar = {
  main: ['delete', 'payReconciled', 'settle'],
  plain: ['cancel', 'withdrawCancel', ...CHANGES, 'locate'],
  menu: LOOKING_BACK,
  maxVisible: 2,
}

/** Once the goods are on board, cancelling is kept out of the thumb's way. */
function matchBar(waybill: WaybillRecord): Bar {
  const isEarly = canCancelBeforeLoading(waybill)
  return {
    main: ['delete', 'confirmReceipt'],
    plain: [
      'payFreight',
      ...(isEarly ? ['cancel' as const] : []),
      'withdrawCancel',
      'locate',
      'signContract',
      ...CHANGES,
    ],
    menu: [...(isEarly ? [] : ['cancel' as const]), 'reverse', ...LOOKING_BACK],
    maxVisible: 3,
  }
}

/** Undefined for a waybill of neither kind. */
export function barOf(waybill: WaybillRecord, viewer: Viewer) {
  const bar = isMatchOrTmsBizWaybill(waybill)
    ? matchBar(waybill)
    : isNetworkFreightWaybill(waybill) && NETWORK_BAR
  if (!bar) return undefined
  const actions = offeredAmong([...bar.main, ...bar.plain, ...bar.menu], waybill, viewer).map(action => ({
    ...action,
    isPlain: !bar.main.includes(action.type),
    pinToMore: bar.menu.includes(action.type),
  }))
  return { actions, maxVisible: bar.maxVisible }
}
