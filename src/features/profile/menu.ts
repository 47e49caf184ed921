/*
 * Describes the menu of the user centre as data: titled groups of entries, each with a name, an
 * icon, an optional right and one destination. Nothing here navigates. openUserMenuEntry takes an
 * entry, has mayEnter check isIdentity and needs, and then picks the way to open it by whether it
 * has a platform, page or h5 key. Where a platform entry takes its right from PlatformPageRights,
 * the same number stands in both places, so the two have to be changed together.
 */
import type { ActivityH5Page } from '@/configs/activity-h5-pages'
import { RECRUIT_PAGE, SETTINGS_PAGE } from '@/configs/routes'
import { CargoRights } from '@/features/cargo/rights'
import { PlatformPageRights } from '@/features/h5/rights'
import { TelDictTag } from '@/features/places/contacts/tel-dict'
import { contactsPage } from '@/features/places/pages'
import { PlaceRights } from '@/features/places/rights'
import { PRE_REVIEW_RIGHT, ReceiveRights } from '@/features/receiving/rights'
import { ShipmentRights } from '@/features/shipment/rights'
import type { PageAddress } from '@/kit/pages'
import * as P from '@/static/remote-pictures'
import type { Right } from '@/store/rights'
import { ProfileRights } from './rights'

/**
 * What mayEnter reads, shared by this menu and the account card, whose entries bring their own
 * open function instead of a Target. Both checks are optional: an entry with neither needs nor
 * isIdentity, such as 设置, asks for a login alone.
 */
export interface Entry {
  /**
   * More than a label: it is passed on as the page title for h5 entries, and tracked as entry_name
   * for the certified entries of the account card, so a new name changes those too.
   */
  name: string
  icon: string
  /**
   * Without it no right is asked for, and whoever passes the other checks may enter.
   */
  needs?: Right
  /** For a company of the minimal edition, its status is asked for first. */
  isIdentity?: boolean
}

/** A page of the app, of the activity site or, by its code, of the settlement platform. */
type Target = { page: PageAddress } | { h5: ActivityH5Page; isConsultation?: boolean } | { platform: number }

/**
 * Since Target is a union, openUserMenuEntry can narrow it with the in operator: platform first,
 * then page, and what is left is h5. A new kind of target needs its own branch before that last
 * step. The page RECRUIT_PAGE is an exception, as its real address is worked out at the tap.
 */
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
    { name: '货源', icon: P.SOURCE_SVG, page: '/subs/home/history-list/index', needs: ShipmentRights.goodsSources, isIdentity: true },
    { name: '托运人运单', icon: P.WAYBILL_SVG, page: '/subs/waybill/shipper-waybill/index', needs: ProfileRights.shipperWaybills, isIdentity: true },
    { name: '运力池', icon: P.CAPACITY_POOL_SVG, page: '/subs/home/capacity-pool/index', needs: CargoRights.capacityPool, openEvent: 'tms_capacity_pool_entry_click', isIdentity: true },
    { name: '异常运单', icon: P.ABNORMAL_WAYBILL_SVG, page: '/subs/receive/abnormal-waybill/index', needs: ReceiveRights.exception.list, isIdentity: true },
  ] },
  { title: '网货管理', entries: [
    { name: '网货预审', icon: P.EXAMINATION_SVG, page: '/subs/online-waybill/waybill-list/index', needs: PRE_REVIEW_RIGHT, isIdentity: true },
    { name: '运单结算', icon: P.WAYBILL_SETTLEMENT_SVG, platform: 30, needs: PlatformPageRights[30], isIdentity: true },
    { name: '司机对账', icon: P.DRIVER_CHECK_SVG, platform: 70, needs: PlatformPageRights[70], isIdentity: true },
    { name: '运单付款', icon: P.CARRIER_WAYBILL_PAYMENT_TAB_SVG, platform: 80, needs: PlatformPageRights[80], isIdentity: true },
    { name: '申请开票', icon: P.INVOICE_APPLICATION_TAB_SVG, platform: 90, needs: PlatformPageRights[90], isIdentity: true },
  ] },
  { title: '财务管理', entries: [
    { name: '押回单管理', icon: P.RECEIPT_MANAGE_SVG, page: '/subs/receive/receipt-manage/index', needs: ReceiveRights.receipt_mgmt.list, isIdentity: true },
  ] },
  { title: '基础数据', entries: [
    { name: '常用货物', icon: P.GOODS_SVG, page: '/subs/user/common-goods/index', needs: CargoRights.goodsNames.view, isIdentity: true },
    { name: '地址簿', icon: P.ADDRESS_SVG, page: '/subs/user/address-book/index', isIdentity: true },
    { name: '货源码管理', icon: P.HYM_ICON_PNG, platform: 71, needs: ProfileRights.goodsCodes, isIdentity: true },
    { name: '联系人', icon: P.CONTACT_PNG, page: contactsPage.address({ tag: TelDictTag.LOAD_UNLOAD }), needs: PlaceRights.contacts.view },
    { name: '收发货单位', icon: P.RECV_SEND_LOC_INST_PNG, page: '/subs/user/recv-send-loc-inst/index', needs: PlaceRights.units.view },
  ] },
  { title: '其他', entries: [
    { name: '奖励明细', icon: P.REWARD_SVG, page: '/subs/user/recruit/reward-detail' },
    { name: '客服中心', icon: P.CUSTOMER_SERVICE_PNG, h5: 'CUSTOMER_SERVICE', isConsultation: true },
    { name: '投诉建议', icon: P.COMPLAINT_SVG, h5: 'COMPLAINT', needs: ProfileRights.complaints, isIdentity: true },
    { name: '黑名单', icon: P.BLACKLIST_SVG, page: '/subs/user/blacklist/index', needs: CargoRights.blacklist.view, isIdentity: true },
    { name: '协议规则', icon: P.AGREEMENT_RULES_PNG, h5: 'AGREEMENT_RULES', isConsultation: true, tapEvent: 'agreement_click' },
    { name: '设置', icon: P.SETTING_SVG, page: SETTINGS_PAGE },
    { name: '租车管理', icon: P.NEW_TOOLS_RENT_CAR_MANAGE_PNG, page: '/subs/car-rent-manage/index', needs: CargoRights.rentals },
    { name: '邀请发货', icon: P.NEW_TOOLS_INVITE_DELIVERY_PNG, page: RECRUIT_PAGE },
  ] },
]
