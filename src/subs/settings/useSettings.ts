import { computed } from 'vue'
import { AccountType } from '@/configs/business-enums'
import { PAYMENT_PASSWORD_FUNC_ID } from '@/configs/function-ids'
import { CashierPageCode, openCashierPage } from '@/features/h5/cashier'
import { interceptAll } from '@/features/account/guards'
import { once } from '@/async/once'
import { useLoginPrompt } from '@/features/account/login/useLoginPrompt'
import { requirePermission } from '@/features/account/usePermission'
import { navigateTo } from '@/kit/pages'
import * as P from '@/static/remote-pictures'
import { useGlobalMessageStore } from '@/store/global-message'
import { useUserStore } from '@/store/user'

export interface Setting {
  title: string
  label?: string
  icon: string
  isHidden?: boolean
  open: () => unknown
}

/** Hides the middle of the first eleven digits; a shorter number stays as it is. */
const maskPhone = (phone = '') => phone.replace(/(\d{3})\d{4}(\d{4})/, '$1****$2')

/** What the user can change of his account, and what he can read about the app. */
export function useSettings() {
  const user = useUserStore()
  const { isLoggedIn, navigateToLogin } = useLoginPrompt()

  const phone = computed(() => maskPhone(user.userModel?.phoneNum))
  const page = (path: string) => () => navigateTo(`/subs/settings/${path}`)
  const forMembers = (open: () => unknown) => () => (isLoggedIn.value ? open() : navigateToLogin())

  async function changePhone() {
    const isConfirmed = await useGlobalMessageStore().isConfirmed({
      title: '更换已绑定的手机号？',
      msg: `当前绑定的手机号码为 ${phone.value}`,
      confirmButtonText: '更换',
      cancelButtonText: '取消',
    })
    if (isConfirmed) await page('update-phone-number/index?path=/subs/settings/index')()
  }

  const changePaymentPassword = once(async () => {
    await requirePermission(PAYMENT_PASSWORD_FUNC_ID)
    if (await interceptAll(undefined, { needCompanyAuth: true, needRoadPermit: false }))
      await openCashierPage(CashierPageCode.PAYMENT_PASSWORD, { webView: '/subs/settings/web-view/index' })
  })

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
        open: forMembers(page('change-login-password/index?accountType=20')),
      },
      {
        title: '修改支付密码',
        icon: P.SETTINGS_PAYMENT_AT_3X_PNG,
        open: forMembers(changePaymentPassword.run),
      },
      { title: '注销账号', icon: P.SETTINGS_MINUS_24_AT_3X_PNG, open: page('deregister-account/index') },
    ].filter(({ isHidden }: Setting) => !isHidden),
  )

  const app: Setting[] = [
    { title: '关于我们', icon: P.SETTINGS_ABOUT_3X_PNG, open: page('about-us/index') },
    { title: '隐私设置', icon: P.SETTINGS_PRIVACY_POLICY_3X_PNG, open: page('privacy-policy/index') },
    { title: '系统权限设置', icon: P.SETTINGS_SYSTEM_SETTING_3X_PNG, open: page('system-setting/index') },
  ]

  return { account, app }
}
