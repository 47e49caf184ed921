import { cancelSubOrder } from '@/api/orders/sub-orders'
import { once } from '@/async/once'
import { whileLoading } from '@/async/while-loading'
import {
  GOODS_APPOINT_DRIVER_FUNC_ID,
  GOODS_CANCEL_APPOINT_DRIVER_FUNC_ID,
  GOODS_CANCEL_FUNC_ID,
  GOODS_CHANGE_PRICE_FUNC_ID,
  GOODS_CONFIRM_QUOTE_FUNC_ID,
  GOODS_DELETE_FUNC_ID,
  GOODS_ENTRUST_FUNC_ID,
  GOODS_QR_CODE_FUNC_ID,
} from '@/configs/function-ids'
import { GOODS_DETAIL_PAGE } from '@/configs/routes'
import { getPermissionList, requirePermission, usePermission } from '@/features/account/usePermission'
import { APPOINT_FRIEND, APPOINT_WAYS } from '@/features/goods/actions/table'
import { useGoodsCards } from '@/features/goods/card/useGoodsCards'
import { openBindDriverPage } from '@/features/goods/drivers/bind-driver-page'
import { findsCarrier } from '@/features/goods/kinds'
import type { Sharable } from '@/features/goods/share/prepare'
import { navigateTo, onShow } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'
import { buildUrlWithQuery } from '@/utils/routes/page-stack'
import { loadSubOrderDetail, prepareShareCode } from './share-code/prepare'
import { buildSubOrderActions, type SubOrder, type SubOrderAction } from './sub-order'

/** On the board a goods source's actions are granted apart from those in the list of goods. */
const BOARD_FUNC_IDS = {
  changePrice: GOODS_CHANGE_PRICE_FUNC_ID,
  entrust: GOODS_ENTRUST_FUNC_ID,
  appointDriver: GOODS_APPOINT_DRIVER_FUNC_ID,
  cancel: GOODS_CANCEL_FUNC_ID,
  delete: GOODS_DELETE_FUNC_ID,
  viewGoodsQrCode: GOODS_QR_CODE_FUNC_ID,
  cancelAppointDriver: GOODS_CANCEL_APPOINT_DRIVER_FUNC_ID,
  confirmQuote: GOODS_CONFIRM_QUOTE_FUNC_ID,
}
const PAGE_NAME = 'qhnhz_tms_find_car_board'

const isAllowed = (funcId: string) => requirePermission(funcId).catch(() => false)

/** What the board's cards do: as goods sources where they are such, else as sub-orders. */
export function useSubOrderActions(onChanged: () => unknown) {
  const { permissionList } = usePermission()
  onShow(() => void getPermissionList(true).catch(() => {}))

  const cards = useGoodsCards({
    pageName: PAGE_NAME,
    sharePageName: PAGE_NAME,
    scene: 'tmsFindCarBoard',
    funcIds: BOARD_FUNC_IDS,
    share: shareAtOnce,
    onChanged,
  })
  const { sharing, choose, changedElsewhere } = cards.actions

  async function shareAtOnce(row: Sharable) {
    if (await isAllowed(GOODS_QR_CODE_FUNC_ID)) sharing.shareOwn(row, 'sheet', () => prepareShareCode(row))
  }

  function viewShareCode(row: SubOrder) {
    if (row.goodsQrCode) sharing.showCode(row, () => loadSubOrderDetail(row.orderId))
    else sharing.shareOwn(row, 'popup', () => prepareShareCode(row))
  }

  async function cancel(row: SubOrder) {
    const msg = findsCarrier(row)
      ? '是否取消子订单？取消后子单剩余数量回退到承运订单'
      : '是否取消子订单？取消后子单将不可再被司机接单，同时剩余数量回退到承运订单'
    if (!(await useGlobalMessageStore().isConfirmed({ title: '提示', msg }))) return
    const request = cancelSubOrder({ orderId: row.orderId })
    const answer = await whileLoading('处理中...', request).catch(() => undefined)
    // The request client has told of the failure, but perhaps only the answer was lost.
    if (!answer) return void onChanged()
    if (!answer.succeed) return toast.error(answer.message || '取消子订单失败')
    toast.success('取消成功')
    onChanged()
  }

  async function assignDriver(row: SubOrder) {
    const way = await choose(APPOINT_WAYS)
    if (way?.name === APPOINT_FRIEND) await shareAtOnce(row)
    else if (way)
      await openBindDriverPage({
        mode: 'tmsSubOrder',
        subOrderId: row.orderId,
        invoiceType: row.invoiceType,
        onAssigned: () => changedElsewhere('指定司机成功'),
      })
  }

  const handlers = { cancelSubOrder: cancel, viewShareCode, assignDriver }
  const { run: act } = once(async ({ type, funcId }: SubOrderAction, row: SubOrder) => {
    if (await isAllowed(funcId)) await handlers[type](row)
  })

  const open = ({ goodsId, goodsStatus }: SubOrder) =>
    goodsId
      ? navigateTo(buildUrlWithQuery(GOODS_DETAIL_PAGE, { goodsId, goodsStatus, type: 'shipment' }))
      : toast.show('暂不可查看详情页')

  return { cards, buttonsOf: (row: SubOrder) => buildSubOrderActions(row, permissionList.value), act, open }
}
