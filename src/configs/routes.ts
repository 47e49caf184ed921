export const HOME_PAGE = '/pages/home/index'
export const LOGIN_PAGE = '/subs/login/login/index'
export const PUBLISH_V2_PAGE = '/subs/shipment/publish-v2/index'
export const OLD_SHIPMENT_PAGE = '/subs/home/shipment/index'

/** Storage key: whether the company is on the optimisation white list. */
export const WHITE_LIST_SWITCH = 'WHITE_LIST_SWITCH'
