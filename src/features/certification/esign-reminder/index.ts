import { computed, ref, watch } from 'vue'
import { until } from '@/async/until'
import { HOME_PAGE, SELECT_ACCOUNT_PAGE } from '@/configs/routes'
import { isCertificationPage } from '@/features/account/company-status'
import { isCheckingQualification } from '@/features/account/company-status/useQualificationCheck'
import { onAppHide } from '@/kit/app'
import { topPage } from '@/kit/pages'
import { accountKey } from '@/store/account-key'
import { useGlobalMessageStore } from '@/store/global-message'
import { findReminder, isCompany, remind, shipmentReminder } from './reminder'

const DELAY = 400

/** Whom the reminder has reached since the app came to the foreground. */
const reminded = ref('')

/** No other dialog is open or about to open. */
const isQuiet = () => !useGlobalMessageStore().message && !isCheckingQualification.value

/**
 * Reminds a company of an e-sign service that runs out: once after a login, a change of account and each
 * return to the app. It waits for other dialogs, and never shows on the certification's pages.
 */
export function useEsignReminder() {
  // True from the choice of an account until the home page shows; an embedded page may come in between.
  const isChoosingAccount = ref(false)
  watch(
    topPage,
    page => {
      const path = `/${page?.route}`
      if (path === SELECT_ACCOUNT_PAGE) isChoosingAccount.value = true
      else if (path === HOME_PAGE) isChoosingAccount.value = false
    },
    { immediate: true },
  )
  onAppHide(() => (reminded.value = ''))
  watch(accountKey, () => (reminded.value = ''))

  /** The account to remind now; '' for none. */
  const due = computed(() => {
    const page = topPage.value
    if (!page?.shown || isChoosingAccount.value || isCertificationPage(page)) return ''
    return isCompany() && reminded.value !== accountKey() && isQuiet() ? accountKey() : ''
  })

  watch(
    due,
    (account, _, onCleanup) => {
      if (!account) return
      const timer = setTimeout(check, DELAY, account)
      onCleanup(() => clearTimeout(timer))
    },
    { immediate: true },
  )

  async function check(account: string) {
    const reminder = await findReminder('login')
    if (due.value !== account) return
    if (reminder) await remind(reminder)
    reminded.value = account
  }
}

/** False when the shipment must stop: the user is being reminded, or has left. */
export async function checkEsignExpiryBeforeShipment(): Promise<boolean> {
  if (!isCompany()) return true
  const account = accountKey()
  const page = topPage.value
  const isStillThere = () => page === topPage.value && Boolean(page?.shown) && account === accountKey()

  const reminder = await shipmentReminder.take()
  if (reminder) await until(isQuiet)
  if (!isStillThere()) return false
  if (!reminder) return true
  await remind(reminder)
  reminded.value = account
  return false
}
