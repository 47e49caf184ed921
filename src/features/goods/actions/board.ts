import { BoardRights } from '../rights'
import { GOODS_ACTIONS, type GoodsTable } from './table'

const { submit, repost, view } = GOODS_ACTIONS

/**
 * The same actions on an order's board, where they need other rights and some have other words. A new one fails the type
 * check here, until it has a row.
 */
export const BOARD_ACTIONS: GoodsTable = {
  submit,
  repost,
  view,
  cancel: { ...GOODS_ACTIONS.cancel, text: '取消', needs: BoardRights.cancel },
  delete: { ...GOODS_ACTIONS.delete, needs: BoardRights.delete, isHiddenWithout: false },
  entrust: { ...GOODS_ACTIONS.entrust, needs: BoardRights.entrust },
  appointDriver: { ...GOODS_ACTIONS.appointDriver, needs: BoardRights.appointDriver },
  cancelAppointDriver: { ...GOODS_ACTIONS.cancelAppointDriver, needs: BoardRights.cancelAppointDriver },
  changePrice: { ...GOODS_ACTIONS.changePrice, needs: BoardRights.modify },
  confirmQuote: { ...GOODS_ACTIONS.confirmQuote, needs: BoardRights.confirmQuote },
  viewGoodsQrCode: { ...GOODS_ACTIONS.viewGoodsQrCode, text: '查看分享码', needs: BoardRights.shareCode },
  shareGoods: { ...GOODS_ACTIONS.shareGoods, text: '查看分享码' },
}
