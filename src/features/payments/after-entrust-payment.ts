import { ENTRUST_PAYMENT_PAGE, GOODS_LIST_PAGE, HOME_PAGE } from '@/configs/routes'
import { openWebView } from '@/features/h5/open-web-view'
import { getPages, navigateBack, navigateTo, switchTab, topPage } from '@/kit/pages'
import { getActivityH5Url } from '@/service'
import { navigateBackOrHome } from '@/utils/routes/page-stack'

/** Back to the page that opened the payment, past the cashier if that is still open. */
function leavePayment() {
  const pages = getPages()
  const payment = pages.map(({ route }) => `/${route}`).lastIndexOf(ENTRUST_PAYMENT_PAGE)
  return payment > 0 ? navigateBack(pages.length - payment) : switchTab(HOME_PAGE)
}

async function showGoodsList() {
  await leavePayment()
  if (`/${topPage.value?.route}` !== GOODS_LIST_PAGE) await navigateTo(`${GOODS_LIST_PAGE}?from=home`)
}

/** Where the user goes on after they have paid for publishing goods, by the code that the payment was opened with. */
const WAYS_ON: Record<number, () => Promise<unknown>> = {
  20: () => switchTab(HOME_PAGE),
  30: showGoodsList,
  40: () => openWebView({ url: getActivityH5Url('BENEFIT_CENTER'), isToken: true }),
  50: leavePayment,
}

/** Back to the page before, for all other codes. */
export async function returnAfterEntrustPayment(pathType = 10) {
  await (WAYS_ON[pathType] ?? navigateBackOrHome)()
}
