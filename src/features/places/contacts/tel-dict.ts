/*
 * Pairs the numeric contact tags with their Chinese labels and sends tracking events under the
 * list page's name and URL. Fields in extra are spread last and so replace the shared ones of the
 * same name.
 */
import { useUserStore } from '@/store/user'
import { trackEvent } from '@/utils/track'

export const TelDictTag = { LOAD_UNLOAD: 0, REPORT: 1 } as const

export const TEL_DICT_TAGS = [
  { tag: TelDictTag.LOAD_UNLOAD, badge: '装卸货', name: '装卸货联系人' },
  { tag: TelDictTag.REPORT, badge: '报号', name: '报号联系人' },
]

const TEL_DICT_PAGE_URL = '/subs/user/tel-dict/index'
const TEL_DICT_PAGE_NAME = '舟衡货主_装卸货联系人列表页'

/** The editor's events count for the list's page, too. */
export const trackTelDictEvent = (event: string, extra: Record<string, string> = {}) =>
  trackEvent(event, {
    page_name: TEL_DICT_PAGE_NAME,
    page_url: TEL_DICT_PAGE_URL,
    shipper_id: useUserStore().userModel?.userBaseId,
    ...extra,
  })
