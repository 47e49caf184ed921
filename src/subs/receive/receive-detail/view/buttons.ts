/*
 * Puts together the footer's buttons and says how many of them may show at once. Receiving actions
 * come first, followed by evaluation and the two contracts, each subject to the user's
 * permissions. Two moves then bring important or long buttons to the front, since a long label
 * lowers the number that stays visible.
 */
import type { PermissionItem } from '@/api/account/permissions'
import type { InboundReceipt } from '@/api/receiving/waybill-info'
import type { WaybillDetail } from '@/api/waybills/waybills'
import type { BarAction } from '@/components/actions/split-actions'
import { buildReceiveActions } from '@/features/receiving/actions/table'
import type { ReceiveAction, ReceiveListKind } from '@/features/receiving/model/kinds'
import { WAYBILL_ACTIONS } from '@/features/waybills/actions/table'
import { offeredAmong } from '@/hooks/command/action'

export type DetailAction = ReceiveAction | 'evaluate' | 'carriageContract' | 'freightContract'
type Button = BarAction & { type: DetailAction }

/** The page has cards of its own for these. */
const ROW_ONLY: ReceiveAction[] = ['appeal', 'appeal-record', 'view-location']
/**
 * A label of five characters still counts as short, one of six as long. Buttons pinned to the
 * "more" menu never count as long.
 */
const LONG_ACTION_LABEL_LENGTH = 5
const MAX_VISIBLE = 6
const MAX_VISIBLE_WITH_LONG_LABEL = 2

const isLong = ({ text, pinToMore }: Button) => !pinToMore && text.length > LONG_ACTION_LABEL_LENGTH

/** Moves a button forward to a place, if it stands behind it. */
function advance(buttons: Button[], isMeant: (button: Button) => boolean, place: number) {
  // A button that isn't there has index -1, which is not behind any place, so nothing moves.
  const index = buttons.findIndex(isMeant)
  // The inner splice removes the button before the outer one inserts it. With a, b, c, d and d
  // meant for place 1, the result is a, d, b, c.
  if (index > place) buttons.splice(place, 0, ...buttons.splice(index, 1))
}

/** The actions of the list that the page was opened from, then those of any waybill. */
export function barOf(
  kind: ReceiveListKind,
  waybill: WaybillDetail,
  receipt: InboundReceipt | undefined,
  permissions: PermissionItem[],
) {
  // The waybill's status is written last, so it wins over one that the receipt might carry.
  const state = { ...receipt, waybillStatus: waybill.waybillStatus }
  const general = (type: Exclude<DetailAction, ReceiveAction>, look?: Partial<BarAction>) =>
    offeredAmong(WAYBILL_ACTIONS, [type], waybill, { permissions }).map(action => ({ ...action, ...look }))
  const actions: Button[] = [
    ...buildReceiveActions(kind, state, permissions).filter(({ type }) => !ROW_ONLY.includes(type)),
    ...general('evaluate'),
    ...general('carriageContract', { text: '下载承运合同', pinToMore: true }),
    ...general('freightContract', { text: '下载托运合同', pinToMore: true }),
  ]
  // The order matters: taking the mark off goes to the very front, and only then does the first
  // long button move to second place. That keeps it among the two that remain visible. A long
  // button already in front stays there.
  advance(actions, ({ type }) => type === 'unmark-problem', 0)
  advance(actions, isLong, 1)
  return { actions, maxVisible: actions.some(isLong) ? MAX_VISIBLE_WITH_LONG_LABEL : MAX_VISIBLE }
}
