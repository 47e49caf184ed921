export const HOME_PAGE = '/pages/home/index'
export const LOGIN_PAGE = '/subs/login/login/index'
export const PUBLISH_V2_PAGE = '/subs/shipment/publish-v2/index'
export const GOODS_LIST_PAGE = '/subs/home/history-list/index'
export const GOODS_DETAIL_PAGE = '/subs/home/history-detail/index'
export const ENTRUST_PAYMENT_PAGE = '/subs/home/entrust-payment/index'
export const OLD_SHIPMENT_PAGE = '/subs/home/shipment/index'
/** The user's company and its papers. */
export const PROFILE_PAGE = '/subs/user/profile/index'
export const PROFILE_TAB_PATH = '/pages/profile/index'
export const SELECT_ACCOUNT_PAGE = '/subs/user/select-account/index'
/** Where shippers invite others. */
export const SETTINGS_PAGE = '/subs/settings/index'
export const RECRUIT_PAGE = '/subs/user/recruit/index'
/** Shows the platform's H5 pages. */
export const WEB_VIEW_PAGE = '/subs/common/web-view/index'

/** Storage key: whether the company is on the optimisation white list. */
export const WHITE_LIST_SWITCH = 'WHITE_LIST_SWITCH'
