/*
 * Connects the board's cards to what they can do. Rows with a goods source go through
 * useGoodsCards, the others through run, which completes a command's step with the row, the
 * chooser and the sharing functions that SUB_ORDER_ACTIONS expect. Both report to the same
 * onChanged.
 */
import { useGoodsCards } from '@/features/goods/card/useGoodsCards'
import { goodsDetailPage } from '@/features/goods/pages'
import { BoardRights } from '@/features/goods/rights'
import type { Sharable } from '@/features/goods/share/prepare'
import { commandFor } from '@/hooks/command/action'
import { perform } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { demand, loadRights } from '@/store/rights'
import { SUB_ORDER_ACTIONS, type SubOrderActionType } from './actions'
import { loadSubOrderDetail, prepareShareCode } from './share-code/prepare'
import type { SubOrder } from './sub-order'

const PAGE_NAME = 'qhnhz_tms_find_car_board'

/** What the board's cards do: as goods sources where they are such, else as sub-orders. */
export function useSubOrderActions(onChanged: () => unknown) {
  // Rights are fetched anew whenever the page shows. A failure is swallowed here and tells the
  // user nothing.
  onShow(() => void loadRights({ force: true }).catch(() => {}))

  const cards = useGoodsCards({
    pageName: PAGE_NAME,
    sharePageName: PAGE_NAME,
    scene: 'tmsFindCarBoard',
    share: shareAtOnce,
    onChanged,
  })
  const { sharing, choose, changedElsewhere } = cards.actions

  // Handed to useGoodsCards above its declaration, which works because functions are hoisted. It
  // reads sharing only when called, by which time that is set.
  async function shareAtOnce(row: Sharable) {
    await demand(BoardRights.shareCode)
    sharing.shareOwn(row, 'sheet', () => prepareShareCode(row))
  }

  function showCode(row: SubOrder) {
    // A code that came with the row is shown as it is, and only the detail is loaded. Otherwise
    // one is prepared first.
    if (row.goodsQrCode) sharing.showCode(row, () => loadSubOrderDetail(row.orderId))
    else sharing.shareOwn(row, 'dialog', () => prepareShareCode(row))
  }

  const { run } = useCommand({
    catchUp: onChanged,
    run: (step, type: SubOrderActionType, row: SubOrder) =>
      perform(commandFor(SUB_ORDER_ACTIONS[type], row, {}), {
        ...step,
        row,
        choose: names => choose(step, names),
        // Also reached from assignDriver, which asks only for the right to appoint. The demand
        // inside shareAtOnce checks the sharing right.
        share: () => shareAtOnce(row),
        showCode: () => showCode(row),
        changedElsewhere,
      }),
  })

  const open = ({ goodsId, goodsStatus }: SubOrder) =>
    goodsId
      ? goodsDetailPage.open({ goodsId, goodsStatus, type: 'shipment' })
      : toast.show('暂不可查看详情页')

  return { cards, run, open }
}
