import type { PermissionItem } from '@/api/account/permissions'
import type { PagePath } from '@/configs/pages'
import { OrderRights } from '@/features/orders/rights'
import { ReceiveRights } from '@/features/receiving/rights'
import * as P from '@/static/remote-pictures'
import { anyOf, may, right, type FunctionRight, type Right } from '@/store/rights'

export interface TabBarItem {
  text: string
  /** With a leading "/". */
  pagePath: PagePath
  icon: string
  iconActive: string
  /** Without it the tab is for everybody. */
  needs?: Right
}

/** Any of these lists opens the tab. Only a permission's `funcId` counts, not its own `id`. */
const listed = (...lists: FunctionRight[]) => anyOf(...lists.map(({ id }) => right(id, 'funcId')))

const TAB_BAR_ITEMS: TabBarItem[] = [
  {
    text: '发货',
    pagePath: '/pages/home/index',
    icon: P.TABICON_FAHUO_PNG,
    iconActive: P.TABICON_AFAHUO_PNG,
  },
  {
    text: '订单',
    pagePath: '/pages/carrier-order/index',
    icon: P.TABICON_ZHANGDAN_PNG,
    iconActive: P.TABICON_ADINGDAN_PNG,
    needs: listed(OrderRights.carrierOrders, OrderRights.shipmentOrders),
  },
  {
    text: '运单',
    pagePath: '/pages/waybill/index',
    icon: P.TABICON_YUNDAN_PNG,
    iconActive: P.TABICON_AYUNDAN_PNG,
  },
  {
    text: '收货',
    pagePath: '/pages/receive/index',
    icon: P.TABICON_SHOUHUO_PNG,
    iconActive: P.TABICON_ASHOUHUO_PNG,
    needs: listed(ReceiveRights.full_load.list, ReceiveRights.split.list),
  },
  {
    text: '我的',
    pagePath: '/pages/profile/index',
    icon: P.TABICON_WODE_PNG,
    iconActive: P.TABICON_AWODE_PNG,
  },
]

/** A user who isn't logged in sees the tabs that are for everybody. */
export const filterTabBarItems = (permissions: PermissionItem[], isLogin: boolean) =>
  TAB_BAR_ITEMS.filter(({ needs }) => !needs || (isLogin && may(needs, permissions)))
