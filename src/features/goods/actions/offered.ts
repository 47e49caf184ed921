// Which actions a goods source offers, the most important first.
import type { PermissionItem } from '@/api/account/permissions'
import { EntrustType } from '@/configs/trade-codes'
import { resolveCompanyKind } from '@/features/account/company-kind'
import { resolveTmplType } from '@/features/shipment/navigation/open-again'
import { QUICK } from '@/features/shipment/model/templates'
import { may } from '@/store/rights'
import { asText } from '@/utils/text'
import { GoodsStatus, SubentrustStatus } from '../codes'
import {
  findsCarrier,
  findsDriver,
  hasStatus,
  isBargaining,
  isEntrusted,
  isFullProcess,
  isFullProcessAgent,
  isInvoiced,
  isOnOffer,
  type Goods,
} from '../kinds'
import { GoodsRights } from '../rights'

export const GOODS_ACTION_TEXTS = {
  submit: '提交',
  cancel: '取消货源',
  repost: '再发一单',
  delete: '删除',
  view: '查看运单',
  entrust: '委托找车',
  appointDriver: '指定司机',
  changePrice: '修改',
  confirmQuote: '确认报价',
  cancelAppointDriver: '取消指定',
  viewGoodsQrCode: '查看货源码',
  shareGoods: '分享货源',
}
export type GoodsActionType = keyof typeof GOODS_ACTION_TEXTS

export interface Viewer {
  /** Without them "删除" shows to all, and is checked when it is tapped. */
  permissions?: PermissionItem[]
  companyType?: string | number
}

export function deleteRightOf(goods: Goods) {
  if (!findsDriver(goods)) return GoodsRights.deleteForCarriers
  return isInvoiced(goods) ? GoodsRights.deleteInvoiced : GoodsRights.deleteUninvoiced
}

const { PUBLISHING, PARTIAL_COMPLETED } = GoodsStatus
const OVER: GoodsActionType[] = ['repost', 'delete']
const DEALING: GoodsActionType[] = ['confirmQuote', 'appointDriver', 'entrust']
const CHANGING: GoodsActionType[] = ['changePrice', 'repost', 'cancel']

const BY_STATUS: Partial<Record<string, GoodsActionType[]>> = {
  [GoodsStatus.PENDING_PUBLISH]: ['submit', 'cancel'],
  [GoodsStatus.PENDING_AUDIT]: ['cancel'],
  [GoodsStatus.PENDING_EFFECTIVE]: ['appointDriver', ...CHANGING],
  [GoodsStatus.COMPLETED]: ['repost', 'view'],
  [GoodsStatus.AUDIT_FAILED]: OVER,
  [GoodsStatus.EXPIRED]: OVER,
  [GoodsStatus.CANCELLED]: OVER,
}

/** While it is published, by its `entrustType`. */
const BY_ENTRUST_TYPE: Partial<Record<string, Partial<Record<string, GoodsActionType[]>>>> = {
  [PUBLISHING]: {
    [EntrustType.OWN]: [...DEALING, ...CHANGING, 'cancelAppointDriver'],
    [EntrustType.ENTRUSTED]: ['confirmQuote', ...CHANGING],
  },
  [PARTIAL_COMPLETED]: {
    [EntrustType.OWN]: [...DEALING, 'view', ...CHANGING, 'cancelAppointDriver'],
    [EntrustType.ENTRUSTED]: ['confirmQuote', 'view', ...CHANGING],
  },
}

const asksCarriers = (goods: Goods) => findsCarrier(goods) && hasStatus(goods, PUBLISHING)

function usualActions(goods: Goods): GoodsActionType[] {
  if (asksCarriers(goods)) return ['confirmQuote', 'repost', 'cancel']
  const status = asText(goods.goodsStatus)
  return BY_STATUS[status] ?? BY_ENTRUST_TYPE[status]?.[asText(goods.entrustType)] ?? []
}

const isSimple = (goods: Goods) => resolveTmplType(goods) === QUICK
const isOwnTrade = (goods: Goods) => findsCarrier(goods) || !isFullProcessAgent(goods)

/** An action stays only where its condition holds. */
const CONDITIONS: Partial<Record<GoodsActionType, (goods: Goods, viewer: Viewer) => unknown>> = {
  delete: (goods, { permissions }) =>
    !isEntrusted(goods) && (!permissions || may(deleteRightOf(goods), permissions)),
  confirmQuote: goods => (asksCarriers(goods) || isBargaining(goods)) && !isSimple(goods),
  view: goods => !findsCarrier(goods) && !isFullProcessAgent(goods),
  repost: isOwnTrade,
  entrust: (goods, viewer) =>
    isOnOffer(goods) &&
    !findsCarrier(goods) &&
    !isFullProcessAgent(goods) &&
    [SubentrustStatus.ENABLED, SubentrustStatus.PROCESSING].includes(Number(goods.subentrustStatus)) &&
    !(isSimple(goods) && resolveCompanyKind(viewer) === 'personal'),
  appointDriver: goods => !isSimple(goods),
  cancelAppointDriver: goods => !isSimple(goods),
  viewGoodsQrCode: goods => findsDriver(goods) && isOnOffer(goods) && goods.goodsQrCode,
  shareGoods: goods => findsDriver(goods) && isOnOffer(goods),
}

export function offeredActions(goods: Goods, viewer: Viewer): GoodsActionType[] {
  const candidates = new Set<GoodsActionType>([
    ...usualActions(goods),
    'entrust',
    'viewGoodsQrCode',
    'shareGoods',
  ])
  if (findsCarrier(goods) && isFullProcess(goods)) return candidates.has('cancel') ? ['cancel'] : []
  return [...candidates].filter(type => !CONDITIONS[type] || CONDITIONS[type](goods, viewer))
}

export type GoodsScene = 'tmsFindCarBoard'

const BOARD_TEXTS = {
  ...GOODS_ACTION_TEXTS,
  cancel: '取消',
  viewGoodsQrCode: '查看分享码',
  shareGoods: '查看分享码',
}

/** The buttons of a card. On an order's board nothing is published anew, and one button shows the code. */
export function selectGoodsCardActions(goods: Goods, viewer: Viewer, scene?: GoodsScene) {
  if (!scene) return offeredActions(goods, viewer).map(type => ({ type, text: GOODS_ACTION_TEXTS[type] }))

  const offered = offeredActions(
    { ...goods, entrustType: Number(goods.entrustType) || EntrustType.OWN },
    // The board has a right of its own for "删除".
    { ...viewer, permissions: undefined },
  )
  const hidden = ['repost', 'submit', offered.includes('viewGoodsQrCode') && 'shareGoods']
  return offered.filter(type => !hidden.includes(type)).map(type => ({ type, text: BOARD_TEXTS[type] }))
}
