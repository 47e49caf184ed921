// A person who has just become a small shipper is greeted on the profile page, once.
import { HOME_PAGE } from '@/configs/routes'
import { papersPage } from '@/features/account/pages'
import { redirectTo, switchTab } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { generateUuid } from '@/utils/crypto/uuid'

/**
 * Kept in memory only, so after a restart an address that still carries a token greets nobody.
 */
let pendingToken: string | undefined

export function redirectToProfileWithSmeNotice() {
  // Set before redirecting, since the profile page's token is compared with it. A later call makes
  // the earlier token void.
  pendingToken = generateUuid()
  return redirectTo(papersPage.address({ smeSuccessNotice: pendingToken }))
}

export async function showSmeOnboardingSuccess(token: string | undefined) {
  if (!token || token !== pendingToken) return
  // Cleared before the dialog is awaited, so a second call with the same token returns early even
  // while the dialog is open.
  pendingToken = undefined
  const wantsToShip = await useGlobalMessageStore().isConfirmed({
    title: '恭喜您入驻成功',
    msg: '可体验免费发布货源',
    confirmButtonText: '去发布',
    showCancelButton: false,
    showCloseButton: true,
  })
  if (wantsToShip) await switchTab(HOME_PAGE)
}
