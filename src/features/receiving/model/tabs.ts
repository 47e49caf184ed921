/*
 * Lists the tabs of the four receiving lists as pairs of value and label, with the one for
 * everything put in front by `tabs`.
 */
import type { ReceiveListKind } from './kinds'

/**
 * Text keys keep their order of insertion, so 'all' stays first. Codes that look like whole
 * numbers would be sorted ahead of it.
 */
const tabs = (byCode: Record<string, string>) =>
  Object.entries({ all: '全部', ...byCode }).map(([value, label]) => ({ value, label }))

/** Which waybills stand under a tab is the server's business. */
export const RECEIVE_TABS: Record<ReceiveListKind, ReturnType<typeof tabs>> = {
  full_load: tabs({
    waiting_receive: '待收货',
    receiving: '收货中',
    received: '已收货',
    exception_waybill: '异常运单',
  }),
  split: tabs({
    load_confirm: '装车确认',
    load_confirming: '装车确认中',
    unload_confirm: '卸车确认',
    unload_confirming: '卸车确认中',
    received: '已收货',
    exception_waybill: '异常运单',
  }),
  exception: tabs({ pending: '待处理', reviewing: '复审中', audit_rejected: '审核不通过' }),
  receipt_mgmt: tabs({
    receipt_waiting_confirm: '待确认',
    receipt_confirming: '确认中',
    receipt_confirmed: '已确认',
  }),
}
