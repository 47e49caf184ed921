import { ENTRUST_PAYMENT_PAGE, HOME_PAGE } from '@/configs/routes'
import { openWebView } from '@/features/h5/open-web-view'
import { getPages, navigateBack, navigateTo, switchTab } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { navigateBackOrHome } from '@/utils/page-stack'

/** The form waits below the payment's page, with all that was typed; the cashier may lie above. */
function backToForm() {
  const pages = getPages()
  const payment = pages.map(({ route }) => `/${route}`).lastIndexOf(ENTRUST_PAYMENT_PAGE)
  return payment > 0 ? navigateBack(pages.length - payment) : switchTab(HOME_PAGE)
}

/** Where the user goes on after he has paid for publishing goods, by the code that the payment was opened with. */
const WAYS_ON: Record<number, () => Promise<unknown>> = {
  20: () => switchTab(HOME_PAGE),
  30: () => navigateTo('/subs/home/history-list/index?from=home'),
  40: () => openWebView({ url: getActivityH5Url('BENEFIT_CENTER'), isToken: true }),
  50: backToForm,
}

/** Back to the page before, for all other codes. */
export async function returnAfterEntrustPayment(pathType = 10) {
  await (WAYS_ON[pathType] ?? navigateBackOrHome)()
}
