// Where a goods source's actions stand, the most important first.
import { EntrustType } from '@/configs/trade-codes'
import { offeredAmong } from '@/hooks/command/action'
import { asText } from '@/utils/text'
import { GoodsStatus } from '../codes'
import { asksCarriers, findsCarrier, isFullProcess, type Goods } from '../kinds'
import { BOARD_ACTIONS } from './board'
import type { GoodsScene, GoodsViewer } from './step'
import { GOODS_ACTIONS, type GoodsActionType } from './table'

const { PUBLISHING, PARTIAL_COMPLETED } = GoodsStatus
const OVER: GoodsActionType[] = ['repost', 'delete']
const DEALING: GoodsActionType[] = ['confirmQuote', 'appointDriver', 'entrust']
const CHANGING: GoodsActionType[] = ['changePrice', 'repost', 'cancel']

/**
 * These are candidates; `offeredAmong` still picks from them by the goods and the viewer. The two
 * published statuses are missing here because their lists also depend on `entrustType`.
 */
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

function usualActions(goods: Goods): GoodsActionType[] {
  // Comes before the status, so these goods have the same three candidates at each status.
  if (asksCarriers(goods)) return ['confirmQuote', 'repost', 'cancel']
  const status = asText(goods.goodsStatus)
  // The keys are texts, while the goods may hold numbers, hence `asText`. An unknown status or
  // entrust type gives an empty list.
  return BY_STATUS[status] ?? BY_ENTRUST_TYPE[status]?.[asText(goods.entrustType)] ?? []
}

function candidates(goods: Goods): GoodsActionType[] {
  const usual = usualActions(goods)
  // Returns before the extra actions are added, so cancelling is the most that can be offered.
  if (findsCarrier(goods) && isFullProcess(goods)) return usual.filter(type => type === 'cancel')
  // The set keeps the first place of a repeated action: 'entrust' stays third among the dealings
  // of published goods, and goes behind 'cancel' where the status doesn't list it.
  return [...new Set<GoodsActionType>([...usual, 'entrust', 'viewGoodsQrCode', 'shareGoods'])]
}

export const offeredActions = (goods: Goods, viewer: GoodsViewer) =>
  offeredAmong(GOODS_ACTIONS, candidates(goods), goods, viewer)

/** On an order's board goods can't be published again, and only one button shows the goods code. */
function offeredOnBoard(row: Goods, viewer: GoodsViewer) {
  // A row with a missing or zero type counts as the user's own. Without this, published goods
  // would find no list in `BY_ENTRUST_TYPE`.
  const goods = { ...row, entrustType: Number(row.entrustType) || EntrustType.OWN }
  const offered = offeredAmong(BOARD_ACTIONS, candidates(goods), goods, viewer)
  // Goes by what is offered, not by the candidates: if the code button was refused, the entry is
  // `false`, which matches no type, and 'shareGoods' stays as the one button.
  const hidden = ['repost', 'submit', offered.some(({ type }) => type === 'viewGoodsQrCode') && 'shareGoods']
  return offered.filter(({ type }) => !hidden.includes(type))
}

/** The buttons of a card. */
export const selectGoodsCardActions = (goods: Goods, viewer: GoodsViewer, scene?: GoodsScene) =>
  scene ? offeredOnBoard(goods, viewer) : offeredActions(goods, viewer)
