/*
 * Holds what the goods cards of one page have in common: the running actions, the dictionaries and
 * the notices that the user has dismissed. A page calls it once and hands the result to its cards,
 * which ask it for their buttons and notices by goods row. Buttons and the quote notice go through
 * `actions.run`, while the other notices act directly.
 */
import { reactive } from 'vue'
import type { GoodsRow } from '@/api/goods/goods-source-types'
import { toast } from '@/kit/toast'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import { openEntrustPayment } from '../actions/entrust'
import { selectGoodsCardActions } from '../actions/offered'
import { GOODS_ACTIONS, type GoodsActionType } from '../actions/table'
import { useGoodsActions, type GoodsActionOptions } from '../actions/useGoodsActions'
import { useGoodsDictionaries } from '../labels'
import { TRACK_PAGE_NAMES } from '../tracking'

const Notice = { QUOTES: 10, HINTS: [30, 40], GOODS_CODE: 50, UNPAID_FEE: 70 } as const

type GoodsNotice = NonNullable<GoodsRow['goodsSourceNoticeList']>[number]

interface GoodsCardOptions extends Omit<GoodsActionOptions, 'pageName' | 'onDeleted' | 'isCard'> {
  /** The page, as the event of "分享货源" names it. */
  pageName: string
}

/** What all goods cards of a page share, so that a card asks for nothing and keeps nothing when it scrolls away. */
export function useGoodsCards({ pageName, ...options }: GoodsCardOptions) {
  const { scene } = options
  const actions = useGoodsActions({ ...options, isCard: true, pageName: TRACK_PAGE_NAMES.GOODS_LIST })

  // The extra event is for goods with an order that are shared outside a board. The `if` covers
  // the event alone, so the action runs in either case.
  function act(type: GoodsActionType, goods: GoodsRow) {
    if (type === 'shareGoods' && goods.orderId && !scene)
      trackEvent('cargo_btn_view_share_code', {
        shipper_id: asText(useUserStore().userModel?.userBaseId),
        page_name: pageName,
        fsrc_id: goods.goodsId,
        invoice_type: asText(goods.invoiceType),
      })
    return actions.run(type, goods)
  }

  // Reactive, so adding a key makes the notice vanish at once. It lives as long as this call's
  // result and isn't stored, so dismissed notices return when the page is set up anew.
  const hidden = reactive(new Set<string>())
  // The text is part of the key: a dismissed notice shows again once its wording changes, and
  // dismissing it on one goods source leaves the others alone.
  const keyOf = ({ goodsId }: GoodsRow, { status, text }: GoodsNotice) => [goodsId, status, text].join('_')
  const hide = {
    text: '不再提示',
    run: (goods: GoodsRow, notice: GoodsNotice) => hidden.add(keyOf(goods, notice)),
  }

  /** By the status of the notice. */
  const noticeActions: Partial<
    Record<number, { text: string; run: (goods: GoodsRow, notice: GoodsNotice) => unknown }>
  > = {
    [Notice.QUOTES]: {
      text: '确认报价',
      // On an order's board, too, this needs the right of the list of goods.
      run: goods => actions.run('confirmQuote', goods, GOODS_ACTIONS),
    },
    ...Object.fromEntries(Notice.HINTS.map(status => [status, hide])),
    [Notice.GOODS_CODE]: { text: '查看货源码', run: goods => actions.sharing.showCode(goods) },
    [Notice.UNPAID_FEE]: {
      text: '去支付',
      // This doesn't pass through `actions.run`, so a failed jump has to be caught and told here.
      run: goods => openEntrustPayment(30, goods.goodsId).catch(() => toast.show('跳转支付页面失败')),
    },
  }

  const noticesOf = (goods: GoodsRow) =>
    (goods.goodsSourceNoticeList ?? [])
      .filter(notice => notice.text && !hidden.has(keyOf(goods, notice)))
      .map(notice => {
        // A status without an entry still shows its text, but has no button text, and its `run`
        // does nothing.
        const action = noticeActions[notice.status]
        return { text: asText(notice.text), action: action?.text, run: () => action?.run(goods, notice) }
      })

  return {
    scene,
    actions,
    dictionaries: useGoodsDictionaries(),
    // Reads the viewer at each call, so buttons drawn in a template follow when the permissions
    // arrive or change.
    buttonsOf: (goods: GoodsRow) => selectGoodsCardActions(goods, actions.viewer.value, scene),
    noticesOf,
    act,
  }
}

export type GoodsCards = ReturnType<typeof useGoodsCards>
