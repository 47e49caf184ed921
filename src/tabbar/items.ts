import type { PermissionItem } from '@/api/account/permissions'
import {
  CARRIER_ORDER_FUNC_ID,
  RECEIVE_FULL_TRUCK_FUNC_ID,
  RECEIVE_SPLIT_FUNC_ID,
  SHIPMENT_ORDER_FUNC_ID,
} from '@/configs/function-ids'
import { grants } from '@/features/account/usePermission'
import * as P from '@/static/remote-pictures'

export interface TabBarItem {
  text: string
  /** With a leading "/". */
  pagePath: string
  icon: string
  iconActive: string
  /** Any one of these functions shows the tab; without them it is for everybody. */
  permissionCode?: string[]
}

export const TAB_BAR_ITEMS: TabBarItem[] = [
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
    permissionCode: [CARRIER_ORDER_FUNC_ID, SHIPMENT_ORDER_FUNC_ID],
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
    permissionCode: [RECEIVE_FULL_TRUCK_FUNC_ID, RECEIVE_SPLIT_FUNC_ID],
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
  TAB_BAR_ITEMS.filter(
    ({ permissionCode }) => !permissionCode || (isLogin && grants(permissions, permissionCode, 'funcId')),
  )
