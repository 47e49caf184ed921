import { computed } from 'vue'
import { navigateTo, redirectTo, topPage } from '@/kit/pages'
import { useGlobalMessageStore } from '@/store/global-message'
import { useTokenStore } from '@/store/token'
import { loginPage } from '../pages'

interface LoginPromptOptions {
  message?: string
  /** Where the login leads; back to the current page by default. */
  redirectUrl?: string
}

/** Offers a visitor to log in, and brings them back afterwards. */
export function useLoginPrompt() {
  const token = useTokenStore()

  const showLoginConfirm = (msg = '您尚未登录，是否立即登录？') =>
    useGlobalMessageStore().isConfirmed({
      title: '登录提示',
      msg,
      confirmButtonText: '去登录',
      cancelButtonText: '取消',
    })

  /** The login page replaces the current page, and opens it again afterwards. */
  async function navigateToLogin(redirectUrl?: string) {
    const redirect = redirectUrl ?? topPage.value?.fullPath
    await (redirectUrl ? navigateTo : redirectTo)(loginPage.address({ redirect }))
  }

  /** True when the user is logged in, after `onLoggedIn` has run. */
  async function checkLoginWithConfirm(
    given: string | (LoginPromptOptions & { onLoggedIn?: () => unknown }) = {},
  ) {
    const { message, redirectUrl, onLoggedIn } = typeof given === 'string' ? { message: given } : given
    if (token.isLogin) {
      await onLoggedIn?.()
      return true
    }
    if (await showLoginConfirm(message)) await navigateToLogin(redirectUrl)
    return false
  }

  return {
    isLoggedIn: computed(() => token.isLogin),
    showLoginConfirm,
    navigateToLogin,
    checkLoginWithConfirm,
    withLogin: (action: () => unknown, options: LoginPromptOptions = {}) =>
      checkLoginWithConfirm({ ...options, onLoggedIn: action }),
  }
}
