/** The routes of the platform's activity site. Each page gets the login token. */
export const ACTIVITY_H5_PAGES = {
  INVOICE: '/pages/invoice/list/index',
  BENEFIT_CENTER: '/pages/benefit-center/benefit-tab/index',
  PRIVACY_NUMBER_BILL: '/pages/privacy-number-bill/index',
  PRIVACY_NUMBER_FIRST_USE: '/pages/privacy-number/index',
  BUY_FLOW_PACKAGE: '/pages/benefit-center/pay-list/index',
  COMPLAINT: '/pages/complaint/index',
  COUPON_LIST: '/pages/coupon/index',
  SERVICE_FEE_INVOICE: '/pages/invoice/list/index',
  CUSTOMER_SERVICE: '/pages/customer-service/center/index',
  WAYBILL_EVALUATE: '/pages/waybill-evaluate/index',
  AUTHORIZATION_DELEGATION: '/pages/enterprise-auth/index',
  MESSAGE_CENTER: '/pages/message/list/index',
  E_SEAL_CALLBACK: '/pages/e-seal-callback/index',
  LIVE_CERTIFICATION: '/pages/live-certification/index',
  RELATE_H5: '/pages/cargo-owner-related/relate-h5/index',
  AGREEMENT_RULES: '/pages/protocol-rules/index',
  LIVE_MARKET: '/pages/live-market/index',
} as const
/**
 * The names, not the routes: code that takes this type is checked against the keys above, and a
 * new entry there widens it by itself. A route can't always be turned back into its name, since
 * INVOICE and SERVICE_FEE_INVOICE lead to the same page.
 */
export type ActivityH5Page = keyof typeof ACTIVITY_H5_PAGES
