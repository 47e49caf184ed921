// A sub-order as a goods card shows it, and what one without a goods source offers.
import type { PermissionItem } from '@/api/account/permissions'
import type { SubOrderRow } from '@/api/orders/sub-orders'
import {
  GOODS_APPOINT_DRIVER_FUNC_ID,
  GOODS_CANCEL_FUNC_ID,
  GOODS_QR_CODE_FUNC_ID,
} from '@/configs/function-ids'
import { grants } from '@/features/account/usePermission'
import { GoodsStatus } from '@/features/goods/codes'
import { findsCarrier, findsDriver, hasStatus, isOnOffer, type Goods } from '@/features/goods/kinds'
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
  { type: 'assignDriver', text: '指定司机', funcId: GOODS_APPOINT_DRIVER_FUNC_ID, when: awaitsDrivers },
  { type: 'viewShareCode', text: '查看分享码', funcId: GOODS_QR_CODE_FUNC_ID, when: awaitsDrivers },
  { type: 'cancelSubOrder', text: '取消', funcId: GOODS_CANCEL_FUNC_ID, when: canBeCancelled, isPlain: true },
] as const

export type SubOrderAction = (typeof ACTIONS)[number]

export const buildSubOrderActions = (row: Goods, permissions: PermissionItem[]): SubOrderAction[] =>
  row.goodsId ? [] : ACTIONS.filter(({ funcId, when }) => when(row) && grants(permissions, funcId, 'either'))
