/*
 * Offers the actions on the user's own account. Changing the phone and deleting the account run as
 * commands, because they must ask the server before a page may open. Changing the password opens
 * its page at once, and switching the company passes a certification guard first.
 */
import { getAccountDeletionTicket } from '@/api/account/account'
import { checkTelephoneIsChanged } from '@/api/account/credentials'
import { AccountType } from '@/configs/business-enums'
import { PROFILE_PAGE, SELECT_ACCOUNT_PAGE } from '@/configs/routes'
import { openAccountDeletionPage } from '@/features/account/deletion'
import { guardCertification } from '@/features/account/guards'
import { oldPhonePage, passwordPage } from '@/features/account/pages'
import { stopWith } from '@/hooks/command/step'
import { useCommand } from '@/hooks/command/useCommand'
import { navigateTo } from '@/kit/pages'
import { isRefusal } from '@/service'
import { useGlobalMessageStore } from '@/store/global-message'
import { logout } from '@/store/session'
import { useUserStore } from '@/store/user'
import { trackChangePasswordClick, trackChangePhoneClick } from './tracking'

const CHANGED_TOO_RECENTLY = 'CU-500'

/**
 * Returns an empty string if the phone may be changed, and the refusal's text if it was changed
 * too recently. Other failures are thrown on, so that they don't pass for an obstacle.
 */
async function findPhoneChangeObstacle() {
  try {
    await checkTelephoneIsChanged(undefined)
    return ''
  } catch (failure) {
    if (isRefusal(failure, CHANGED_TOO_RECENTLY)) return failure.text
    throw failure
  }
}

export function useAccountActions() {
  let phoneChangeBlockedText = ''

  const changePhone = useCommand({
    async run(step) {
      trackChangePhoneClick({ auth_status: '' })
      // A refusal is remembered as long as these actions live and isn't asked for again. An empty
      // text is falsy, so a permitted change is checked anew each time.
      phoneChangeBlockedText ||= await step.wait(findPhoneChangeObstacle())
      if (!phoneChangeBlockedText) return oldPhonePage.open({ path: PROFILE_PAGE })
      useGlobalMessageStore().notify({
        title: '提醒',
        msg: phoneChangeBlockedText,
        confirmButtonText: '我知道了',
      })
    },
  })

  function changePassword() {
    trackChangePasswordClick()
    return passwordPage.open({ accountType: AccountType.PERSON })
  }

  const deletePhone = useCommand({
    async run(step) {
      const loginId = useUserStore().userModel?.loginId ?? stopWith('获取用户信息失败，请重新登录后再试')
      const { model, message } = await step.wait(getAccountDeletionTicket(loginId))
      // An empty ticket counts as missing, too; the server's own message is preferred as the
      // reason.
      const ticket = model?.ticket || stopWith(message || '获取注销凭证失败，请重新登录后再试')
      // Login id and ticket are fetched before this point, while the session still stands. The
      // deletion page then gets by with the ticket it is given.
      logout({ stays: true })
      await openAccountDeletionPage('/account-deletion-apply', ticket)
    },
  })

  async function switchCompany() {
    if (await guardCertification(undefined, { realNameTip: '请先完成实名认证后再查看账号' }))
      await navigateTo(SELECT_ACCOUNT_PAGE)
  }

  return { changePhone: changePhone.run, changePassword, deletePhone: deletePhone.run, switchCompany }
}
