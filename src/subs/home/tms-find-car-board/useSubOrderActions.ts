import { cancelSubOrder } from '@/api/orders/sub-orders'
import { APPOINT_FRIEND, APPOINT_WAYS } from '@/features/goods/actions/table'
import { useGoodsCards } from '@/features/goods/card/useGoodsCards'
import { openBindDriverPage } from '@/features/goods/drivers/bind-driver-page'
import { findsCarrier } from '@/features/goods/kinds'
import { goodsDetailPage } from '@/features/goods/pages'
import { BoardRights } from '@/features/goods/rights'
import type { Sharable } from '@/features/goods/share/prepare'
import { perform, type ShownStep, type Step } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { demand, loadRights } from '@/store/rights'
import { loadSubOrderDetail, prepareShareCode } from './share-code/prepare'
import { buildSubOrderActions, type SubOrder, type SubOrderAction } from './sub-order'

const PAGE_NAME = 'qhnhz_tms_find_car_board'

/** What the board's cards do: as goods sources where they are such, else as sub-orders. */
export function useSubOrderActions(onChanged: () => unknown) {
  onShow(() => void loadRights({ force: true }).catch(() => {}))

  const cards = useGoodsCards({
    pageName: PAGE_NAME,
    sharePageName: PAGE_NAME,
    scene: 'tmsFindCarBoard',
    share: shareAtOnce,
    onChanged,
  })
  const { sharing, choose, changedElsewhere } = cards.actions

  async function shareAtOnce(row: Sharable) {
    await demand(BoardRights.shareCode)
    sharing.shareOwn(row, 'sheet', () => prepareShareCode(row))
  }

  function viewShareCode(_step: Step, row: SubOrder) {
    if (row.goodsQrCode) sharing.showCode(row, () => loadSubOrderDetail(row.orderId))
    else sharing.shareOwn(row, 'dialog', () => prepareShareCode(row))
  }

  async function cancel(step: ShownStep, row: SubOrder) {
    const msg = findsCarrier(row)
      ? '是否取消子订单？取消后子单剩余数量回退到承运订单'
      : '是否取消子订单？取消后子单将不可再被司机接单，同时剩余数量回退到承运订单'
    await step.confirm({ title: '提示', msg })
    await step.send(() => cancelSubOrder({ orderId: row.orderId }), {
      busy: '处理中...',
    })
    await step.done('取消成功')
  }

  async function assignDriver(step: Step, row: SubOrder) {
    const way = await choose(step, APPOINT_WAYS)
    if (way === APPOINT_FRIEND) await shareAtOnce(row)
    else
      await openBindDriverPage({
        mode: 'tmsSubOrder',
        subOrderId: row.orderId,
        invoiceType: row.invoiceType,
        onAssigned: () => changedElsewhere('指定司机成功'),
      })
  }

  const handlers = { cancelSubOrder: cancel, viewShareCode, assignDriver }
  const { run: act } = useCommand({
    catchUp: onChanged,
    run: (step, { type, needs }: SubOrderAction, row: SubOrder) =>
      perform({ needs, run: handlers[type] }, step, row),
  })

  const open = ({ goodsId, goodsStatus }: SubOrder) =>
    goodsId
      ? goodsDetailPage.open({ goodsId, goodsStatus, type: 'shipment' })
      : toast.show('暂不可查看详情页')

  return { cards, buttonsOf: (row: SubOrder) => buildSubOrderActions(row), act, open }
}
