/*
 * Turns the messages of the cashier page into navigation. A success completes the trajectory
 * purchase or follows the opener's wishes in the store; a payment still in process, or a refused
 * move to WeChat, opens a new cashier. The saved payment context is dropped on unload, except when
 * the page makes way for that new cashier.
 */
import type { H5Message } from '@/features/h5/view/message'
import { trackWithWaybillContext } from '@/features/waybills/tracking'
import {
  completeTrackPayment,
  dropTrackPaymentContext,
  markTrackPaymentProcessing,
} from '@/features/tracks/trajectory-payment'
import { once } from '@/async/once'
import { navigateBack, navigateTo, onUnload, redirectTo, type Query } from '@/kit/pages'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore, type UserCancelled } from '@/store/global-message'
import { useWebviewTemporaryStore } from '@/features/payments/webview-temporary'

/** Where the cashier's answers lead. */
export function usePayment({ qtTrajectoryCashier, paymentOrderId = '', payableAmount = '' }: Query) {
  const store = useWebviewTemporaryStore()
  /** Only a trajectory has one. */
  const orderId = qtTrajectoryCashier === '1' ? paymentOrderId : ''
  let isReopening = false

  // Other payments send no checkout event from here.
  if (qtTrajectoryCashier === '1')
    trackWithWaybillContext('qhnhz_checkout', {
      page_name: '收银台页',
      payable_amount: payableAmount,
      payment_order_id: orderId,
    })

  onUnload(() => {
    if (!isReopening) dropTrackPaymentContext(orderId)
  })

  const { run: finish } = once(async () => {
    const hasReturned = await completeTrackPayment(orderId)
    if (!hasReturned && store.shouldBack) return navigateBack()
    // Read before clear, which resets the store.
    const next = hasReturned ? undefined : store.backUrl
    store.clear()
    if (next) await navigateTo(next)
  })

  /** The payment isn't through yet; a new cashier page follows it. */
  const { run: reopen } = once(async () => {
    // Without an address nothing can be reopened. isReopening stays false, so leaving drops the
    // context.
    if (!store.payUrl) return navigateBack()
    // Must be set before the redirect, whose unload would otherwise drop the context that the next
    // cashier needs. If the redirect fails it is false again, and a later unload drops the context
    // as usual.
    isReopening = true
    await redirectTo(store.payUrl).catch(() => (isReopening = false))
  })

  async function payInWeChat() {
    // A cancel comes as a rejection; taking its result lets both answers go on as an action.
    const { action } = await useGlobalMessageStore()
      .confirm({ title: '提示', msg: '请在微信中打开支付页面', confirmButtonText: '确认' })
      .catch((cancelled: UserCancelled) => cancelled.result)
    if (action === 'confirm') toast.show('当前环境不支持微信小程序支付')
    else if (action === 'cancel') await reopen()
  }

  return async ({ type, data }: H5Message) => {
    // Other types and statuses change nothing, and the cashier stays open.
    if (type === 'openWXPayment') await payInWeChat()
    else if (type === 'payResultBack' && data.status === 'success') await finish()
    else if (type === 'payResultBack' && data.status === 'processing') {
      markTrackPaymentProcessing(orderId)
      await reopen()
    }
  }
}
