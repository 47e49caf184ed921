/*
 * Gives the campaign's pages what they share: the two identities with their user types and
 * pictures, the link to the success page, the user's phone number and the tracking calls.
 * `trackPremiumLineEvent` adds the identity's label as role and passes the event on to
 * `trackPremiumLine`, which adds the phone number.
 */
import { pageLink } from '@/hooks/page-link'
import {
  PREMIUM_LINE_DRIVER_QRCODE_PNG,
  PREMIUM_LINE_DRIVER_SHARE_PNG,
  PREMIUM_LINE_SHIPPER_QRCODE_PNG,
  PREMIUM_LINE_SHIPPER_SHARE_PNG,
} from '@/static/remote-pictures'
import { useTokenStore } from '@/store/token'
import { useUserStore } from '@/store/user'
import { asText } from '@/utils/text'
import { globalTracker } from '@/utils/track'
import type { EventProperties } from '@/utils/track/properties'

/** Who may sign up. The code leads to their customer service. */
export const IDENTITIES = {
  owner: {
    label: '货主',
    userType: 10,
    shareImage: PREMIUM_LINE_SHIPPER_SHARE_PNG,
    code: PREMIUM_LINE_SHIPPER_QRCODE_PNG,
  },
  driver: {
    label: '司机',
    userType: 20,
    shareImage: PREMIUM_LINE_DRIVER_SHARE_PNG,
    code: PREMIUM_LINE_DRIVER_QRCODE_PNG,
  },
}
export type PremiumLineIdentity = keyof typeof IDENTITIES

/** `routes` is a JSON list of names. */
export const signupSuccessPage = pageLink<{ routes: string; identity: PremiumLineIdentity }>(
  '/subs/activity/premium-line/signup-success',
)

/**
 * Empty while logged out, even if the user store still holds somebody.
 */
export const getPremiumLineUserPhone = () =>
  useTokenStore().isLogin ? asText(useUserStore().userModel?.phoneNum) : ''

/**
 * The phone number comes last and so wins over a property of the same name.
 */
export const trackPremiumLine = (event: string, properties?: EventProperties) =>
  globalTracker.track(event, { ...properties, user_mobile_phone: getPremiumLineUserPhone() })

/**
 * Here `extra` comes last and may replace the role.
 */
export const trackPremiumLineEvent = (
  event: string,
  identity: PremiumLineIdentity,
  extra?: EventProperties,
) => trackPremiumLine(event, { role: IDENTITIES[identity].label, ...extra })
