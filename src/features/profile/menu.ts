import type { ActivityH5Page } from '@/configs/activity-h5-pages'
import { RECEIPT_MANAGEMENT_FUNC_ID, RECEIVE_EXCEPTION_FUNC_ID } from '@/configs/function-ids'
import { RECRUIT_PAGE, SELECT_ACCOUNT_PAGE, SETTINGS_PAGE } from '@/configs/routes'
import * as P from '@/static/remote-pictures'

export interface Entry {
  name: string
  icon: string
  /** The function that the user must have been granted. */
  permissionId?: string
}

/** A page of the app, of the activity site or, by its code, of the settlement platform. */
type Target = { page: string } | { h5: ActivityH5Page; isConsultation?: boolean } | { platform: number }

export type UserMenuEntry = Entry &
  Target & {
    /** Tracked at every tap. */
    tapEvent?: string
    /** Tracked when the user may go in. */
    openEvent?: string
  }

// prettier-ignore
export const USER_CENTRE_MENU: { title: string; entries: UserMenuEntry[] }[] = [
  { title: '物流交易', entries: [
    { name: '货源', icon: P.SOURCE_SVG, page: '/subs/home/history-list/index', permissionId: '740817442632848' },
    { name: '托运人运单', icon: P.WAYBILL_SVG, page: '/subs/waybill/shipper-waybill/index', permissionId: '821701059975726' },
    { name: '运力池', icon: P.CAPACITY_POOL_SVG, page: '/subs/home/capacity-pool/index', permissionId: '630707314315106', openEvent: 'tms_capacity_pool_entry_click' },
    { name: '异常运单', icon: P.ABNORMAL_WAYBILL_SVG, page: '/subs/receive/abnormal-waybill/index', permissionId: RECEIVE_EXCEPTION_FUNC_ID },
  ] },
  { title: '网货管理', entries: [
    { name: '网货预审', icon: P.PRE_REVIEW_SVG, page: '/subs/online-waybill/waybill-list/index', permissionId: '1606892266175131' },
    { name: '运单结算', icon: P.WAYBILL_SETTLEMENT_SVG, platform: 30, permissionId: '1606892266175131' },
    { name: '司机对账', icon: P.DRIVER_CHECK_SVG, platform: 70, permissionId: '1606892266175130' },
    { name: '运单付款', icon: P.CARRIER_WAYBILL_PAYMENT_TAB_SVG, platform: 80, permissionId: '1606892266175133' },
    { name: '申请开票', icon: P.INVOICE_APPLICATION_TAB_SVG, platform: 90, permissionId: '1606892266175134' },
  ] },
  { title: '财务管理', entries: [
    { name: '押回单管理', icon: P.RECEIPT_MANAGE_SVG, page: '/subs/receive/receipt-manage/index', permissionId: RECEIPT_MANAGEMENT_FUNC_ID },
  ] },
  { title: '基础数据', entries: [
    { name: '常用货物', icon: P.GOODS_SVG, page: '/subs/user/common-goods/index', permissionId: '756923408661623' },
    { name: '地址簿', icon: P.ADDRESS_SVG, page: '/subs/user/address-book/index' },
    { name: '货源码管理', icon: P.HYM_ICON_PNG, platform: 71, permissionId: '880596939145158' },
    { name: '联系人', icon: P.CONTACT_PNG, page: '/subs/user/tel-dict/index?tag=0', permissionId: '342462220018955' },
    { name: '收发货单位', icon: P.RECV_SEND_LOC_INST_PNG, page: '/subs/user/recv-send-loc-inst/index', permissionId: '342456238686202' },
  ] },
  { title: '其他', entries: [
    { name: '奖励明细', icon: P.REWARD_SVG, page: '/subs/user/recruit/reward-detail' },
    { name: '客服中心', icon: P.CUSTOMER_SERVICE_PNG, h5: 'CUSTOMER_SERVICE', isConsultation: true },
    { name: '投诉建议', icon: P.COMPLAINT_SVG, h5: 'COMPLAINT', permissionId: '876234454267277' },
    { name: '黑名单', icon: P.BLACKLIST_SVG, page: '/subs/user/blacklist/index', permissionId: '868305186905184' },
    { name: '协议规则', icon: P.AGREEMENT_RULES_PNG, h5: 'AGREEMENT_RULES', isConsultation: true, tapEvent: 'agreement_click' },
    { name: '切换公司', icon: P.SWITCH_COMPANY_SVG, page: SELECT_ACCOUNT_PAGE },
    { name: '设置', icon: P.SETTING_SVG, page: SETTINGS_PAGE },
    { name: '租车管理', icon: P.NEW_TOOLS_RENT_CAR_MANAGE_PNG, page: '/subs/car-rent-manage/index', permissionId: '632682638946305' },
    { name: '邀请发货', icon: P.NEW_TOOLS_INVITE_DELIVERY_PNG, page: RECRUIT_PAGE },
  ] },
]
