import { GOODS_LIST_PAGE, HOME_PAGE } from './routes.ts'

/** The menu of the installed app's icon, in its order. The web app manifest is made from it. */
export const SHORTCUT_ACTIONS = [
  {
    id: 'waybill',
    title: '我的运单',
    subtitle: '查看运单',
    path: '/pages/waybill/index',
    label: '运单',
    icon: 'bookmark',
  },
  {
    id: 'history-list',
    title: '查看货源',
    subtitle: '查看货源',
    path: GOODS_LIST_PAGE,
    label: '历史货源',
    icon: 'search',
  },
  { id: 'shipment', title: '去发货', subtitle: '快速发货', path: HOME_PAGE, label: '发货', icon: 'clock' },
] as const
