/*
 * Picks the popup for the home page, holds it back until the page is free, and opens it for the
 * account it was picked for.
 */
import { until } from '@/async/until'
import { askInPopup } from '@/components/floating/ask-in-popup'
import type { Page } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import AuthPopup from './AuthPopup.vue'
import CouponPopup from './CouponPopup.vue'
import MarketPopup from './MarketPopup.vue'
import { selectHomePopup } from './select-home-popup'

const POPUPS = { urgent: MarketPopup, marketing: MarketPopup, auth: AuthPopup, coupon: CouponPopup }

/** It waits for its page, and lets the app's questions go first. */
export async function showHomePopup(page: Page) {
  const account = accountKey()
  const popup = await selectHomePopup()
  if (!popup) return
  // A change of account also ends the wait, so that it can't hang on a page the former user left.
  // The check below then drops the popup.
  await until(() => accountKey() !== account || (page.onTop && !useGlobalMessageStore().message))
  // `name` only chooses the component; the rest, such as `resource`, is handed to it as props.
  const { name, ...props } = popup
  if (accountKey() === account) await askInPopup(POPUPS[name], props)
}
