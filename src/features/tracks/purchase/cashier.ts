// The cashier's page is handed the order. It adds the login itself, and only for a host of the platform.
import type { CashierPage } from '@/api/h5/cashier'
import { until } from '@/async/until'
import { webViewPage } from '@/features/h5/pages'
import { useWebviewTemporaryStore } from '@/features/payments/webview-temporary'
import { navigateTo, topPage } from '@/kit/pages'
import { trackCashierPage } from '../pages'
import { saveTrackPaymentContext } from '../trajectory-payment'

/** Resolves when the user is back: with whether the cashier has reported a payment, which may still be processed. */
export async function payInCashier({ url, preId }: CashierPage) {
  const page = topPage.value
  const store = useWebviewTemporaryStore()
  store.$patch({ shouldBack: true, isPaymentCompleted: false, isPaymentSuccess: false })
  await webViewPage.open({ url, bid: preId })
  await until(() => page?.onTop || page?.stage === 'closed')
  const { isPaymentSuccess } = store
  store.clear()
  return isPaymentSuccess
}

/** For the look-up of one waybill, whose page learns of the payment even when it has been closed meanwhile. */
export async function openTrackCashier(
  { url, preId }: CashierPage,
  { waybillId, queryType, payableAmount }: { waybillId: string; queryType: number; payableAmount: number },
) {
  saveTrackPaymentContext(waybillId, queryType, preId)
  const payUrl = trackCashierPage.address({
    url,
    waybillId,
    qtTrajectoryCashier: '1',
    payableAmount,
    paymentOrderId: preId,
  })
  useWebviewTemporaryStore().$patch({ payUrl, shouldBack: true })
  await navigateTo(payUrl)
}
