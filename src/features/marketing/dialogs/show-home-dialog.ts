/*
 * Picks the dialog for the home page, holds it back until the page is free, and opens it at the
 * root for the account it was picked for.
 */
import { until } from '@/async/until'
import { askAtRoot } from '@/components/floating/ask-at-root'
import type { Page } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import AuthDialog from './AuthDialog.vue'
import CouponDialog from './CouponDialog.vue'
import MarketDialog from './MarketDialog.vue'
import { selectHomeDialog } from './select-home-dialog'

const DIALOGS = { urgent: MarketDialog, marketing: MarketDialog, auth: AuthDialog, coupon: CouponDialog }

/** It waits for its page, and lets the app's questions go first. */
export async function showHomeDialog(page: Page) {
  const account = accountKey()
  const dialog = await selectHomeDialog()
  if (!dialog) return
  // A change of account also ends the wait, so the account is compared once more before anything
  // opens.
  await until(() => accountKey() !== account || (page.onTop && !useGlobalMessageStore().message))
  // What is left beside the name becomes the component's props, such as `list` for coupons.
  const { name, ...props } = dialog
  if (accountKey() === account) await askAtRoot(DIALOGS[name], props)
}
