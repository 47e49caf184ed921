import { post } from '@/service'

export interface PrivacyCall {
  /** A waybill ("M100") or a goods source ("M200"). */
  bizId: string
  bizType: string
  /** Who calls. */
  telA: string
  /** Who is called. */
  telB: string
  /** Usually "AXB". */
  bindType: string
  /** "20": a driver. */
  calledUserType: string
}

/** Without a number, the rest tells why. Flags are 1 for yes. */
export interface PrivacyNumber {
  privacyNumber?: string
  firstTimeUseFlag?: number
  /** An earlier call is still to be paid. */
  billFlag?: number
  /** Minutes that are left. */
  remainQuantity?: number
  couponFlag?: number
  autoInfeeFlag?: number
  balanceFlag?: number
  message?: string
}

/** A number that connects two people without showing either one's own. */
export const findPrivacyNumber = post<PrivacyCall, PrivacyNumber | null>(
  'shipper',
  '/privacy-number/find-privacy-number',
)

export const addPrivacyPolicyConsent = post<{ policyType: number; userType: 10 }, unknown>(
  'shipper',
  '/plf-user-privacy-policy/add',
)

/** The phone number that the company gave with a goods source. */
export const queryCalleeMobile = post<{ goodsId: string }, { startSendPhoneNumber?: string }>(
  'shipper',
  '/privacy-number/query-callee-mobile',
)
