/*
 * Builds the two lists of the settings page: entries for the account, which depend on the user
 * store, and fixed entries about the app. Each entry carries its own open function, so whoever
 * shows a list only has to call it. Entries wrapped in forMembers check the login at the moment of
 * that call.
 */
import { computed } from 'vue'
import { AccountType } from '@/configs/business-enums'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { guardCertification } from '@/features/account/guards'
import { SETTINGS_PAGE } from '@/configs/routes'
import { useLoginPrompt } from '@/features/account/login/useLoginPrompt'
import { oldPhonePage, passwordPage } from '@/features/account/pages'
import { PaymentRights } from '@/features/payments/rights'
import { useCommand } from '@/hooks/command/useCommand'
import { navigateTo, type PageAddress } from '@/kit/pages'
import * as P from '@/static/remote-pictures'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'

export interface Setting {
  title: string
  label?: string
  icon: string
  /**
   * Only the account list is filtered by this here; the app list is returned as it is.
   */
  isHidden?: boolean
  open: () => unknown
}

/** Hides the middle of the first eleven digits; a shorter number stays as it is. */
const maskPhone = (phone = '') => phone.replace(/(\d{3})\d{4}(\d{4})/, '$1****$2')

/** What the user can change of their account, and what they can read about the app. */
export function useSettings() {
  const user = useUserStore()
  const { isLoggedIn, navigateToLogin } = useLoginPrompt()

  // Empty without a phone number, which also hides the phone entry; 12345678901 shows as
  // 123****8901.
  const phone = computed(() => maskPhone(user.userModel?.phoneNum))
  // Returns a function, so that building the lists doesn't navigate yet.
  const page = (path: PageAddress) => () => navigateTo(path)
  // The login state is read on the call, not when the list is built, so a login in between counts.
  const forMembers = (open: () => unknown) => () => (isLoggedIn.value ? open() : navigateToLogin())

  async function changePhone() {
    const isConfirmed = await useGlobalMessageStore().isConfirmed({
      title: '更换已绑定的手机号？',
      msg: `当前绑定的手机号码为 ${phone.value}`,
      confirmButtonText: '更换',
      cancelButtonText: '取消',
    })
    if (isConfirmed) await oldPhonePage.open({ path: SETTINGS_PAGE })
  }

  const changePaymentPassword = useCommand({
    needs: PaymentRights.paymentPassword,
    async run(step) {
      // The certification guard is asked before the cashier opens, with the company's
      // authorisation needed and the road permit not.
      await step.ask(guardCertification(undefined, { needCompanyAuth: true, needRoadPermit: false }))
      await openCashierPage(CashierPageCode.PAYMENT_PASSWORD, { webView: '/subs/settings/web-view/index' })
    },
  })

  // Computed, so the phone entry appears once a number is there, and the account password entry
  // only while the account is a company one.
  const account = computed(() =>
    [
      {
        title: '绑定手机号',
        label: `绑定手机号: ${phone.value}`,
        icon: P.SETTINGS_PHONE_24_AT_3X_PNG,
        isHidden: !phone.value,
        open: forMembers(changePhone),
      },
      {
        title: '修改账号密码',
        icon: P.SETTINGS_ICON_PNG,
        isHidden: user.accountType !== AccountType.COMPANY,
        open: forMembers(() => passwordPage.open({ accountType: AccountType.COMPANY })),
      },
      {
        title: '修改支付密码',
        icon: P.SETTINGS_PAYMENT_AT_3X_PNG,
        open: forMembers(changePaymentPassword.run),
      },
      {
        title: '注销账号',
        icon: P.SETTINGS_MINUS_24_AT_3X_PNG,
        open: page('/subs/settings/deregister-account/index'),
      },
    ].filter(({ isHidden }: Setting) => !isHidden),
  )

  const app: Setting[] = [
    { title: '关于我们', icon: P.SETTINGS_ABOUT_3X_PNG, open: page('/subs/settings/about-us/index') },
    {
      title: '隐私设置',
      icon: P.SETTINGS_PRIVACY_POLICY_3X_PNG,
      open: page('/subs/settings/privacy-policy/index'),
    },
    {
      title: '系统权限设置',
      icon: P.SETTINGS_SYSTEM_SETTING_3X_PNG,
      open: page('/subs/settings/system-setting/index'),
    },
  ]

  return { account, app }
}
