import { AccountStatus, queryAccountStatus } from '@/api/account/account'
import { useGlobalMessageStore } from '@/store/global-message'

/** Asks before the number of a deleted account is registered anew. False when the user doesn't want that. */
export async function confirmCancelledAccountLogin(telephone: string): Promise<boolean> {
  const answer = await queryAccountStatus({ telephone }).catch(() => undefined)
  if (answer?.model?.accountStatus !== AccountStatus.CANCELLED) return true
  return useGlobalMessageStore().isConfirmed({
    title: '提示',
    msg: '您的账号已完成注销，登录后会注册为全新账号，请确认是否继续登录。',
    confirmButtonText: '继续登录',
    cancelButtonText: '取消登录',
  })
}
