// A sub-order as a goods card shows it, and what one without a goods source offers.
import type { PermissionItem } from '@/api/account/permissions'
import type { SubOrderRow } from '@/api/orders/sub-orders'
import { GoodsStatus } from '@/features/goods/codes'
import { findsCarrier, findsDriver, hasStatus, isOnOffer, type Goods } from '@/features/goods/kinds'
import { BoardRights } from '@/features/goods/rights'
import { may } from '@/store/rights'
import { asText } from '@/utils/text'

export const normalizeSubOrderRow = (row: SubOrderRow) => ({
  ...row,
  goodsId: asText(row.goodsId),
  goodsQrCode: asText(row.goodsSourceCode),
  goodsStatus: asText(row.goodsStatus) || asText(row.orderStatus),
  startSiteShortName: row.startSiteShortName || row.sendAddrShortName,
  endSiteShortName: row.endSiteShortName || row.receiveAddrShortName,
  pricingTotalQuantity: row.totalQuantity,
  exctaxUnitPrice: row.unitPriceNoDiff,
  inctaxUnitPrice: row.unitPriceWithDiff,
})

export type SubOrder = ReturnType<typeof normalizeSubOrderRow>

/** What was handed to carriers is seen to among the goods sources, not on the board. */
export const hasGoodsActions = (row: Goods) => Boolean(row.goodsId) && !findsCarrier(row)

const { PENDING_PUBLISH, PENDING_AUDIT, PUBLISHING, COMPLETED } = GoodsStatus
const awaitsDrivers = (row: Goods) => findsDriver(row) && isOnOffer(row)

const canBeCancelled = (row: Goods) =>
  findsDriver(row)
    ? isOnOffer(row) || hasStatus(row, PENDING_PUBLISH, PENDING_AUDIT)
    : findsCarrier(row) && hasStatus(row, PUBLISHING, COMPLETED)

/** The most important first, which the card draws at the right. */
const ACTIONS = [
  { type: 'assignDriver', text: '指定司机', needs: BoardRights.appointDriver, when: awaitsDrivers },
  { type: 'viewShareCode', text: '查看分享码', needs: BoardRights.shareCode, when: awaitsDrivers },
  { type: 'cancelSubOrder', text: '取消', needs: BoardRights.cancel, when: canBeCancelled, isPlain: true },
] as const

export type SubOrderAction = (typeof ACTIONS)[number]

export const buildSubOrderActions = (row: Goods, permissions?: PermissionItem[]): SubOrderAction[] =>
  row.goodsId ? [] : ACTIONS.filter(({ needs, when }) => when(row) && may(needs, permissions))
