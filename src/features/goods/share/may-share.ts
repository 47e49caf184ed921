/*
 * Decides at once whether the current user may share, and shows the reason when not. A company
 * account passes whatever its status, and so does a status the switch doesn't list.
 */
import { AccountType, RealNameStatus } from '@/configs/business-enums'
import { navigateTo } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'

async function offerCertification() {
  const isWilling = await useGlobalMessageStore().isConfirmed({
    title: '请先完成实名认证',
    msg: '认证后可分享货源~',
    confirmButtonText: '去认证',
  })
  if (isWilling) await navigateTo('/subs/login/identity/index')
}

/** A person shares goods only under a certified name, and is told so. */
export function mayShare() {
  const { accountType, realNameStatus } = useUserStore().userModel ?? {}
  if (accountType === AccountType.COMPANY) return true
  switch (realNameStatus) {
    case RealNameStatus.UNCERTIFIED:
    case RealNameStatus.AUTH_FAILED:
      // Not awaited: the caller gets false while the dialog is still open, and agreeing there only
      // leads to the certification page.
      void offerCertification()
      return false
    case RealNameStatus.AUDITING:
      useGlobalMessageStore().notify({ title: '经纪人认证审核中', msg: '请耐心等待~' })
      return false
    default:
      return true
  }
}
