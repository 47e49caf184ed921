/*
 * Builds the properties of tracking events and sends them. buildGoodsTrackProps describes a goods
 * source together with the user and company, and trackGoodsEvent sends that at once. trackContext
 * serves events of later pages instead: one page saves the properties under a key, and a later one
 * tracks with them.
 */
import type { GoodsRow } from '@/api/goods/goods-source-types'
import { accountRecord } from '@/store/account-record'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { trackEvent } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'

export const TRACK_PAGE_NAMES = {
  WAYBILL_LIST: '舟衡货主_运单列表',
  WAYBILL_DETAIL: '舟衡货主_运单详情页',
  SHIPPER_WAYBILL_LIST: '舟衡货主_托运人运单列表页',
  SHIPPER_WAYBILL_DETAIL: '舟衡货主_托运人运单详情页',
  GOODS_LIST: '舟衡货主_发货货源列表',
  GOODS_DETAIL: '舟衡货主_发货货源详情',
  CONFIRM_QUOTE: '确认报价页',
  ASSIGN_DRIVER: '移动端指定司机页',
  CANCEL_ASSIGN_DRIVER: '移动端取消指定司机页',
  CHANGE_CARGO_INFORMATION: '移动端修改货物信息页',
  CHECKOUT: '收银台页',
  VIEW_TRAJECTORY: '查看轨迹定位页',
  TRAJECTORY_DETAIL: '轨迹详情页',
} as const

export function accountTrackProps() {
  // The user's own level goes before the company's; only null or undefined falls through to the
  // latter.
  const { userModel, companyModel } = useUserStore()
  return {
    employee_type: asText(userModel?.mtLevelType ?? companyModel?.levelType),
    company_name: asText(companyModel?.companyName),
  }
}

/** What a page leaves for the events of the pages that it opens. It serves no other user or company. */
export function trackContext(key: string) {
  const record = accountRecord<EventProperties>(() => key)
  function track(event: string, extra: EventProperties = {}) {
    // Without a saved context the event isn't sent at all, so `save` has to come before `track`.
    // Where names clash, `extra` wins over the context.
    const context = record.read()
    if (context) trackEvent(event, { ...context, ...extra })
  }
  return { save: record.write, read: record.read, track }
}

export const buildGoodsTrackProps = (goods: Partial<GoodsRow> | undefined, pageName: string) => ({
  page_name: pageName,
  shipper_id: asText(useUserStore().userModel?.userBaseId),
  ...accountTrackProps(),
  fsrc_id: asText(goods?.goodsId),
  fsrc_status: asText(goods?.goodsStatus),
  invoice_type: asText(goods?.invoiceType),
  negotiation_method: asText(goods?.enquiryType),
})

/**
 * `extra` is spread last, so a caller can replace a standard property as well as add one.
 */
export const trackGoodsEvent = (
  event: string,
  goods: Partial<GoodsRow> | undefined,
  pageName: string,
  extra: EventProperties = {},
) => trackEvent(event, { ...buildGoodsTrackProps(goods, pageName), ...extra })

/**
 * Both functions are bound to one key, so whatever page saves here sets the context for all
 * callers of trackWithGoodsContext.
 */
export const { save: saveGoodsTrackContext, track: trackWithGoodsContext } =
  trackContext('QT_GOODS_TRACK_CONTEXT')
