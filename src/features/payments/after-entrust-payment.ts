import { HOME_PAGE, OLD_SHIPMENT_PAGE } from '@/configs/routes'
import { openWebView } from '@/features/h5/open-web-view'
import { navigateTo, switchTab } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { navigateBackOrHome } from '@/utils/page-stack'

/** Where the user goes on after he has paid for publishing goods, by the code that the payment was opened with. */
const WAYS_ON: Record<number, () => Promise<unknown>> = {
  20: () => switchTab(HOME_PAGE),
  30: () => navigateTo('/subs/home/history-list/index?from=home'),
  40: () => openWebView({ url: getActivityH5Url('BENEFIT_CENTER'), isToken: true }),
  50: () => navigateTo(OLD_SHIPMENT_PAGE),
}

/** Back to the page before, for all other codes. */
export async function returnAfterEntrustPayment(pathType = 10) {
  await (WAYS_ON[pathType] ?? navigateBackOrHome)()
}
