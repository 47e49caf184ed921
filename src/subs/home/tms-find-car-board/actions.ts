// What can be done with a sub-order that has no goods source.
import { cancelSubOrder } from '@/api/orders/sub-orders'
import { APPOINT_FRIEND, APPOINT_WAYS } from '@/features/goods/actions/table'
import { GoodsStatus } from '@/features/goods/codes'
import { openBindDriverPage } from '@/features/goods/drivers/bind-driver-page'
import { findsCarrier, findsDriver, hasStatus, isOnOffer, type Goods } from '@/features/goods/kinds'
import { BoardRights } from '@/features/goods/rights'
import { offeredAmong, type Action, type Viewer } from '@/hooks/command/action'
import type { Step } from '@/hooks/command/step'
import type { SubOrder } from './sub-order'

/**
 * The step that a command gets, widened by what only the board can provide. useSubOrderActions
 * fills these in, so the actions here needn't know the cards or the sharing.
 */
interface SubOrderStep extends Step {
  row: SubOrder
  choose: (names: string[]) => Promise<string>
  share: () => unknown
  showCode: () => unknown
  /** Another page has changed the sub-order: the user is told when they are back. */
  changedElsewhere: (news: string) => unknown
}

const { PENDING_PUBLISH, PENDING_AUDIT, PUBLISHING, COMPLETED } = GoodsStatus
const awaitsDrivers = (row: Goods) => findsDriver(row) && isOnOffer(row)

/**
 * The two kinds are cancellable in different states. Status 50, for instance, offers the cancel
 * button on a row of publishMainBodyType 20 but not on one of type 10.
 */
const canBeCancelled = (row: Goods) =>
  findsDriver(row)
    ? isOnOffer(row) || hasStatus(row, PENDING_PUBLISH, PENDING_AUDIT)
    : findsCarrier(row) && hasStatus(row, PUBLISHING, COMPLETED)

async function assignDriver({ row, choose, share, changedElsewhere }: SubOrderStep) {
  const way = await choose(APPOINT_WAYS)
  // Appointing a friend is nothing but sharing the code. Every other way goes on to the binding
  // page.
  if (way === APPOINT_FRIEND) return share()
  await openBindDriverPage({
    mode: 'tmsSubOrder',
    subOrderId: row.orderId,
    invoiceType: row.invoiceType,
    // Success comes from that other page, so the news is handed to changedElsewhere instead of
    // being shown through done.
    onAssigned: () => changedElsewhere('指定司机成功'),
  })
}

async function cancel({ row, confirm, send, done }: SubOrderStep) {
  const msg = findsCarrier(row)
    ? '是否取消子订单？取消后子单剩余数量回退到承运订单'
    : '是否取消子订单？取消后子单将不可再被司机接单，同时剩余数量回退到承运订单'
  // Each step is awaited, so a rejected confirmation sends no request, and a failed request never
  // reaches the success message.
  await confirm({ title: '提示', msg })
  await send(() => cancelSubOrder({ orderId: row.orderId }), { busy: '处理中...' })
  await done('取消成功')
}

/** The most important first, which the card draws at the right. */
export const SUB_ORDER_ACTIONS = {
  assignDriver: {
    text: '指定司机',
    when: awaitsDrivers,
    needs: BoardRights.appointDriver,
    isHiddenWithout: true,
    run: assignDriver,
  },
  viewShareCode: {
    text: '查看分享码',
    when: awaitsDrivers,
    needs: BoardRights.shareCode,
    isHiddenWithout: true,
    run: ({ showCode }) => showCode(),
  },
  cancelSubOrder: {
    text: '取消',
    when: canBeCancelled,
    needs: BoardRights.cancel,
    isHiddenWithout: true,
    run: cancel,
  },
} satisfies Record<string, Action<Goods, Viewer, SubOrderStep>>

export type SubOrderActionType = keyof typeof SUB_ORDER_ACTIONS

/**
 * Object.keys follows the order in which the table is written, so moving an entry there moves its
 * button.
 */
const TYPES = Object.keys(SUB_ORDER_ACTIONS) as SubOrderActionType[]

/**
 * A row with a goodsId gets an empty list, since the goods cards deal with it. For the others the
 * offered actions are copied, not changed, and only the cancel button is marked plain.
 */
export const buildSubOrderActions = (row: Goods, viewer: Viewer = {}) =>
  row.goodsId
    ? []
    : offeredAmong(SUB_ORDER_ACTIONS, TYPES, row, viewer).map(action => ({
        ...action,
        isPlain: action.type === 'cancelSubOrder',
      }))
